#pragma once

#include "modules/vipDayReward/VipDayRewardVO.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "dayVipInfo", and "getDayReward" for today's chest.
///
/// Events: "getDayVipInfoResult" with what there is, "getVipDayRewardResult" when the chest is the player's.
class VipDayRewardModel : public ServerModel {
public:
    void initialize() override;
    /// Null before the first reply.
    const Ref<VipDayRewardVO>& info() const { return _info; }

private:
    void onInfo(const Ref<VipDayRewardVO>& info);
    void onRewarded(const Ref<ActionResult>& reply);

    Ref<VipDayRewardVO> _info;
};

}
