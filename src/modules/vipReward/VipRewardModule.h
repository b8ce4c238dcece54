#pragma once

#include "core/Module.h"
#include "modules/vipReward/VipRewardController.h"

namespace game {

/// The rewards of the VIP levels, a page each.
class VipRewardModule : public ModuleOf<VipRewardModel, VipRewardView, VipRewardController> {
public:
    static constexpr const char* NAME = "vipReward";
};

}
