#pragma once

#include "core/Module.h"
#include "modules/armyGroupWar/ArmyGroupWarController.h"

namespace game {

/// The war of the guilds, which is built on the guild: players sign up in the guild's window.
class ArmyGroupWarModule : public ModuleOf<ArmyGroupWarModel, ArmyGroupWarView, ArmyGroupWarController> {
public:
    static constexpr const char* NAME = "ArmyGroupWar";
};

}
