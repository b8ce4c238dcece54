/*
 * Keeps the last chest reply and passes it on; a granted reward is read from that record, not from
 * the answer.
 */
#include "modules/vipDayReward/VipDayRewardModel.h"

#include "data/ModuleEvents.h"
#include "server/MessageTypes.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

void VipDayRewardModel::initialize() {
    addService("dayVipInfo", VipCmd::DAY_VIP_INFO, &VipDayRewardModel::onInfo);
    addService("getDayReward", VipCmd::GET_DAY_REWARD, &VipDayRewardModel::onRewarded, {.once = "dayVipInfo"});
}

void VipDayRewardModel::onInfo(const Ref<VipDayRewardVO>& info) {
    _info = info;
    dispatchEventWith("getDayVipInfoResult", info);
}

void VipDayRewardModel::onRewarded(const Ref<ActionResult>&) {
    // There may be no row for the player's level. The tip is skipped then, but the events below
    // are still sent.
    if (const Ref<VipDayRewardRow> today = _info->today())
        RewardListTip::show(today->awards());
    dispatchEventWith("getVipDayRewardResult");
    ModuleEvents::MARK_ACTIVITY.send(Value::dictionary({{"module", "vipDayReward"}, {"status", 0}}));
}

}
