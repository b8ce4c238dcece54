/*
 * Registers the services of the sky city and turns their answers into events for the controller.
 * "openSkyCity" has two outcomes: a force under way is shown through "openChallengeWinResult",
 * otherwise the whole list goes out with "openSkyCityResult". The model keeps the current force,
 * the number of free tries and a raid's reward until the raid is answered.
 */
#include "modules/skyCity/SkyCityModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/rewards/ReceivedGoods.h"

namespace game {

namespace {

void showReward(const BattleSkyCityRewardData& reward) {
    ReceivedGoods received{.amounts = {.silver = reward.silver_award, .exp = reward.exp_award}};
    for (std::size_t i = 0; i < reward.ext_award.size(); ++i) {
        const auto kind = static_cast<RewardKind>(reward.ext_award[i]["award_type"].toInt());
        const std::int32_t id = reward.ext_award[i]["award_id"].toInt();
        // Silver among the extras is skipped, so only silver_award counts. For medals the id is
        // the amount: 20 adds 20 medals, while any other kind adds one.
        if (kind != RewardKind::Silver)
            received.add(kind, id, kind == RewardKind::Medals ? id : 1);
    }
    received.show();
}

}

void SkyCityModel::initialize() {
    constexpr Rules pays{.once = "openSkyCity"};
    addService("openSkyCity", SkyCityCmd::OPEN_SKYTOWER, &SkyCityModel::onOpened);
    addService("openForceInfo", SkyCityCmd::OPEN_FORCEINFO, &SkyCityModel::onEntered, pays);
    addService("openFight", SkyCityCmd::OPEN_FIGHT, &SkyCityModel::onFight,
               {.refusal = Refusal::OfFight, .once = ListenerAsks});
    addService("endFight", SkyCityCmd::END_FIGHT, &SkyCityModel::onEnded, pays);
    addService("buyReborn", SkyCityCmd::BUG_REBORN, &SkyCityModel::onRevived, pays);
    addService("raids", SkyCityCmd::RAIDS_PROC, &SkyCityModel::onRaided, pays);
}

void SkyCityModel::onOpened(const Ref<SkyInfoData>& info) {
    // Stands before the early return, so the count is also updated when a force is under way.
    setFreeTime(info->free_time);
    if (info->force_info && info->force_info->isUnderWay())
        return show(info->force_info);
    for (std::size_t i = 0; i < info->army_info.size(); ++i) {
        ArmyInfoData& force = *info->army_info[i];
        // Numbers the forces by their place in the list, from 1. The experience is looked up by id
        // as text: force 3 reads the entry "3".
        force.num_id = static_cast<std::int32_t>(i) + 1;
        force.force_exp = info->all_force_exp[std::to_string(force.id)].toInt();
    }
    dispatchEventWith("openSkyCityResult", info);
}

void SkyCityModel::onEntered(const Ref<SkyForceData>& force) {
    // Entering uses up a free try, counted here without waiting for the next "openSkyCity"; 0
    // stays 0.
    setFreeTime(std::max(0, _freeTime - 1));
    show(force);
}

void SkyCityModel::show(const Ref<SkyForceData>& force) {
    _force = force;
    dispatchEventWith("openChallengeWinResult", force);
}

void SkyCityModel::setFreeTime(std::int32_t freeTime) {
    _freeTime = freeTime;
    // The flag tells only whether tries are left: 3 gives 1, and 0 gives 0.
    DataManager::userData->updateValue("sky_tower_flag", freeTime > 0 ? 1 : 0);
}

void SkyCityModel::onRaided(const Ref<ActionResult>&) {
    // Taking the reward out of the field shows it once. If none has come, nothing is shown, but
    // the state is still asked for.
    if (const Ref<BattleSkyCityRewardData> reward = std::exchange(_reward, nullptr))
        showReward(*reward);
    request("openSkyCity");
}

}
