#pragma once

#include "core/Module.h"
#include "modules/vipDayReward/VipDayRewardController.h"

namespace game {

/// A chest for every day, the fuller the higher the player's VIP level is.
class VipDayRewardModule : public ModuleOf<VipDayRewardModel, VipDayRewardView, VipDayRewardController> {
public:
    static constexpr const char* NAME = "vipDayReward";
};

}
