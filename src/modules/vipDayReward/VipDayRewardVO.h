#pragma once

#include "data/records/Awards.h"

namespace game {

/// What a VIP level gives each day: silver first, then an item.
struct VipDayRewardRow : Record {
    std::int32_t vip_lv;
    std::vector<Ref<BaseAwardData>> reward;

    std::int32_t silver() const { return reward.empty() ? 0 : reward.front()->num; }
    /// The same rewards by their kinds: what comes first is silver, whatever its type says.
    std::vector<Ref<BaseAwardData>> awards() const;
    /// Its name and count; empty without an item.
    std::string item() const;
};
BOOST_DESCRIBE_STRUCT(VipDayRewardRow, (Record), (vip_lv, reward))

struct VipDayRewardVO : Record {
    enum State { NoVip = 0, Waiting = 1, Collected = 2 };

    std::vector<Ref<VipDayRewardRow>> listVip;
    std::int32_t is_get;
    /// The player's own.
    std::int32_t vip_lv;

    /// What the player gets today; null for nothing.
    Ref<VipDayRewardRow> today() const;
};
BOOST_DESCRIBE_STRUCT(VipDayRewardVO, (Record), (listVip, is_get, vip_lv))

}
