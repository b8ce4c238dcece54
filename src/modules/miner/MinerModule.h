#pragma once

#include "core/Module.h"
#include "modules/miner/MinerController.h"

namespace game {

/// Miners for hire, who bring up more than they cost.
class MinerModule : public ModuleOf<MinerModel, MinerView, MinerController> {
public:
    static constexpr const char* NAME = "miner";
};

}
