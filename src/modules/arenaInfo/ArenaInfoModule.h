#pragma once

#include "core/Module.h"
#include "modules/arenaInfo/ArenaInfoController.h"

namespace game {

/// How the player stands in the encounter arena, and what the week will bring him.
class ArenaInfoModule : public ModuleOf<ArenaInfoModel, ArenaInfoView, ArenaInfoController> {
public:
    static constexpr const char* NAME = "arenaInfo";
};

}
