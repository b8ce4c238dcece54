#pragma once

#include "modules/battle/records/ResultRecords.h"
#include "modules/skyCity/SkyCityRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The forces of the sky city and the one that is under way.
///
/// Services: "openSkyCity"; "openForceInfo" enters the force {force_id}; "openFight" with a floor {id}; "endFight"
/// leaves the force; "buyReborn" and "raids" with {force_id}.
///
/// Events: "openSkyCityResult" with a `SkyInfoData` while no force is under way, else "openChallengeWinResult" with a
/// `SkyForceData`; "buyRebornResult".
class SkyCityModel : public ServerModel {
public:
    void initialize() override;

    /// A raid begins: its reward comes before its reply.
    void expectRaidReward() { _reward = nullptr; }
    void raidsFinishCallback(const Value& reward) { _reward = toRecord<BattleSkyCityRewardData>(reward); }

    /// The force that the player is in or was in last.
    std::int32_t forceid() const { return _force ? _force->force_id : 0; }
    bool isTopFloor(std::int32_t floor) const {
        return _force && !_force->force_list.empty() && _force->force_list.back()->id == floor;
    }

private:
    void onOpened(const Ref<SkyInfoData>& info);
    void onEntered(const Ref<SkyForceData>& force);
    void show(const Ref<SkyForceData>& force);
    void setFreeTime(std::int32_t freeTime);
    void onFight(const Ref<ActionResult>&) {}
    void onEnded(const Ref<ActionResult>&) { request("openSkyCity"); }
    void onRevived(const Ref<ActionResult>&) { dispatchEventWith("buyRebornResult"); }
    void onRaided(const Ref<ActionResult>& reply);

    Ref<SkyForceData> _force;
    std::int32_t _freeTime = 0;
    /// Of the raid under way.
    Ref<BattleSkyCityRewardData> _reward;
};

}
