#pragma once

#include "core/Module.h"
#include "modules/astrology/AstrologyController.h"

namespace game {

/// Divination: the player pays the stars for silver, cards and chips. The chips buy further cards.
class AstrologyModule : public ModuleOf<AstrologyModel, AstrologyView, AstrologyController> {
public:
    static constexpr const char* NAME = "astrology";
};

}
