#pragma once

#include "data/records/Awards.h"

namespace game {

/// A reward as the server lists it for a tier: what it is stands under a name of its own kind.
struct TierAwardData : BaseAwardData {
    std::int32_t cid;
    std::int32_t pet_id;
    std::int32_t item_id;

    /// Which of them counts: the one that the type names, or whichever is there. Of several a pet comes first, then a
    /// card.
    enum class IdRule { ByType, Given };
    void identify(IdRule rule) {
        if (rule == IdRule::Given)
            id = pet_id > 0 ? pet_id : cid > 0 ? cid : std::max(item_id, 0);
        else
            id = type == "card" ? cid : isPet() ? pet_id : item_id;
    }
};
BOOST_DESCRIBE_STRUCT(TierAwardData, (BaseAwardData), (cid, pet_id, item_id))

/// What an activity gives for something.
struct TierData : Record {
    /// 1 when the rewards have been sent.
    std::int32_t status;
    std::vector<Ref<TierAwardData>> listinfo;

    std::vector<Ref<BaseAwardData>> awards() const { return {listinfo.begin(), listinfo.end()}; }
};
BOOST_DESCRIBE_STRUCT(TierData, (Record), (status, listinfo))

/// For so many garnets.
struct DayAcclumateRewardVO : TierData {
    std::int32_t gold;
};
BOOST_DESCRIBE_STRUCT(DayAcclumateRewardVO, (TierData), (gold))

/// For the first recharge of a day.
struct DayGiftData : DayAcclumateRewardVO {
    /// From 1 on.
    std::int32_t day;
};
BOOST_DESCRIBE_STRUCT(DayGiftData, (DayAcclumateRewardVO), (day))

/// For so many victories.
struct WinsGiftData : TierData {
    std::int32_t need;
};
BOOST_DESCRIBE_STRUCT(WinsGiftData, (TierData), (need))

/// For clearing a dungeon.
struct DayAcclumateRewardData : TierData {
    std::int32_t fuben_id;
};
BOOST_DESCRIBE_STRUCT(DayAcclumateRewardData, (TierData), (fuben_id))

/// How an activity stands for the player.
struct ActivityState : Record {
    /// When it runs, in the server's words.
    std::string stime;
    std::string etime;
    /// What it is about; may carry tags.
    std::string detail;
};
BOOST_DESCRIBE_STRUCT(ActivityState, (Record), (stime, etime, detail))

/// One that counts garnets, recharged or spent.
struct DayAcclumateVO : ActivityState {
    std::int32_t pay_gold;
    /// The lowest first.
    std::vector<Ref<DayAcclumateRewardVO>> reward;
};
BOOST_DESCRIBE_STRUCT(DayAcclumateVO, (ActivityState), (pay_gold, reward))

struct FirstPayState : ActivityState {
    /// From 1 on.
    std::int32_t cur_day;
    /// In the order of the days.
    std::vector<Ref<DayGiftData>> reward;
};
BOOST_DESCRIBE_STRUCT(FirstPayState, (ActivityState), (cur_day, reward))

struct ArenaWinsState : ActivityState {
    std::int32_t daywin;
    /// The day's target.
    std::int32_t max;
    std::vector<Ref<WinsGiftData>> reward;
};
BOOST_DESCRIBE_STRUCT(ArenaWinsState, (ActivityState), (daywin, max, reward))

struct DungeonClearState : ActivityState {
    std::vector<Ref<DayAcclumateRewardData>> reward;
};
BOOST_DESCRIBE_STRUCT(DungeonClearState, (ActivityState), (reward))

}
