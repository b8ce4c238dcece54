#pragma once

#include "core/Module.h"
#include "modules/cardsManual/CardsManualController.h"

namespace game {

/// All cards of the game by race and class, and which of them the player has.
class CardsManualModule : public ModuleOf<CardsManualModel, CardsManualView, CardsManualController> {
public:
    static constexpr const char* NAME = "cardsmanual";
};

}
