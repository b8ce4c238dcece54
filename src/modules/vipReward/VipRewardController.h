/*
 * Asks for the VIP data whenever the view comes onto the stage and hands the model's "InitView"
 * answer straight to the view.
 */
#pragma once

#include "core/Controller.h"
#include "modules/vipReward/VipRewardModel.h"
#include "modules/vipReward/VipRewardView.h"

namespace game {

class VipRewardController : public ControllerOf<VipRewardView, VipRewardModel> {
protected:
    void initialize() override {
        forward("addedToStage", "openVip");
        model()->addEventListener("InitView", view(), &VipRewardView::setVipData);
    }
};

}
