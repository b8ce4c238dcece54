#pragma once

#include "core/Module.h"
#include "modules/alchemy/AlchemyController.h"

namespace game {

/// Card improvement. Its models follow the player's cards from the first opening on.
class AlchemyModule : public ModuleOf<AlchemyModel, AlchemyView, AlchemyController> {
public:
    static constexpr const char* NAME = "alchemy";
};

}
