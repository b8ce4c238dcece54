/*
 * Asks for the chest's state when the view enters the stage and routes taps and replies between
 * view and model.
 */
#include "modules/vipDayReward/VipDayRewardController.h"

#include "core/ResourceManager.h"
#include "engine/base/Strings.h"
#include "ui/shop/Recharge.h"

namespace game {

void VipDayRewardController::initialize() {
    forward("addedToStage", "dayVipInfo");
    view()->addEventListener("getVipDayRewardRequest", this, &VipDayRewardController::openChest);
    model()->addEventListener("getDayVipInfoResult", view(), &VipDayRewardView::setVipDayResultData);
    model()->addEventListener("getVipDayRewardResult", view(), &VipDayRewardView::cannotGetReward);
}

void VipDayRewardController::openChest() {
    // The record exists by now, as the view shows its buttons only after the first reply. Without
    // VIP a tap offers recharging instead of a request.
    if (model()->info()->is_get == VipDayRewardVO::NoVip)
        askToRecharge(*view(), replaceAll(text("vip_noVip"), "\n", ""));
    else
        model()->request("getDayReward");
}

}
