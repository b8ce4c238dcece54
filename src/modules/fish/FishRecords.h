#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A fish in the player's aquarium.
struct FishInfoVO : Record {
    std::int32_t pid;
    /// Its kind.
    std::int32_t fid;
    /// Seconds until it is grown; none are left of a ripe one.
    std::int32_t ctime;
};
BOOST_DESCRIBE_STRUCT(FishInfoVO, (Record), (pid, fid, ctime))

/// A quest of the day: to raise some fish of a kind.
struct FishDayTaskData : Record {
    enum Status { Open = 0, Done = 1, Claimed = 2 };
    std::int32_t fid;
    std::int32_t cur;
    std::int32_t max;
    std::int32_t status;
};
BOOST_DESCRIBE_STRUCT(FishDayTaskData, (Record), (fid, cur, max, status))

/// All quests of the day, and the `Status` of the chest for them.
struct FishDayData : Record {
    std::vector<Ref<FishDayTaskData>> dayFish;
    std::int32_t big_box;
};
BOOST_DESCRIBE_STRUCT(FishDayData, (Record), (dayFish, big_box))

/// The aquarium. What a reply leaves out stays as it was.
struct FishBoxListData : Record {
    /// `BaseFishInfoVO`, the fry that are for sale.
    Value baseFishInfoVO;
    /// `FishInfoVO`, all fish of the player.
    Value fishInfoVO;
    Ref<FishDayData> day;
    /// 1 when the quests have moved.
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(FishBoxListData, (Record), (baseFishInfoVO, fishInfoVO, day, flag))

/// What has happened today.
struct FishRecordData : Record {
    std::int32_t fishNum;
    std::int32_t silver;
    /// So many fish may be raised in a day.
    std::int32_t top_num;
};
BOOST_DESCRIBE_STRUCT(FishRecordData, (Record), (fishNum, silver, top_num))

}
