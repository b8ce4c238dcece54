#pragma once

#include "core/Module.h"
#include "modules/payReward/PayRewardController.h"

namespace game {

/// The gift for the first recharge.
class PayRewardModule : public ModuleOf<PayRewardModel, PayRewardView, PayRewardController> {
public:
    static constexpr const char* NAME = "payReward";
};

}
