#pragma once

#include "core/Module.h"
#include "modules/cardSet/CardSetController.h"

namespace game {

/// The deck editor. Its model is there as long as the city, for all who read or change decks.
class CardSetModule : public ModuleOf<CardSetModel, CardSetView, CardSetController> {
public:
    static constexpr const char* NAME = "CardSet";
};

}
