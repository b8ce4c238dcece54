#pragma once

#include "core/Module.h"
#include "modules/goddessRock/GoddessRockController.h"

namespace game {

/// The ranking of those who spend the most, with rewards at fixed hours.
class GoddessRockModule : public ModuleOf<GoddessRockModel, GoddessRockView, GoddessRockController> {
public:
    static constexpr const char* NAME = "goddessRock";
};

}
