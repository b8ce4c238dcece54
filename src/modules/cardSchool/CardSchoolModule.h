#pragma once

#include "core/Module.h"
#include "modules/cardSchool/CardSchoolController.h"

namespace game {

/// The card academy: series of cards that go well together, and ready-made decks.
class CardSchoolModule : public ModuleOf<CardSchoolModel, CardSchoolView, CardSchoolController> {
public:
    static constexpr const char* NAME = "cardSchool";
};

}
