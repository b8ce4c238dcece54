/*
 * Ties the daily chest's view to its model and decides what a tap on the chest leads to.
 */
#pragma once

#include "core/Controller.h"
#include "modules/vipDayReward/VipDayRewardModel.h"
#include "modules/vipDayReward/VipDayRewardView.h"

namespace game {

class VipDayRewardController : public ControllerOf<VipDayRewardView, VipDayRewardModel> {
protected:
    void initialize() override;

private:
    void openChest();
};

}
