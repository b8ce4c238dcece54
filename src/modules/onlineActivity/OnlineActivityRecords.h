#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A player's sapphires in the race.
struct BlueUserData : Record {
    std::string userName;
    std::int32_t bluePoint;
};
BOOST_DESCRIBE_STRUCT(BlueUserData, (Record), (userName, bluePoint))

struct BlueLogData : Record {
    std::string logStr;
};
BOOST_DESCRIBE_STRUCT(BlueLogData, (Record), (logStr))

/// Where the race stands for the player.
struct BlueViewData : Record {
    /// Sapphires in the cache that the next dig brings up.
    std::int32_t bulePoint;
    /// Seconds that a dig takes.
    std::int32_t readyTime;
    /// Digs that are left.
    std::int32_t leftTimes;
    /// The richest first.
    std::vector<Ref<BlueUserData>> blueUsers;
    /// The newest first.
    std::vector<Ref<BlueLogData>> blueLogs;

    bool isOver() const { return bulePoint == 0 && leftTimes == 0 && readyTime == 0; }
};
BOOST_DESCRIBE_STRUCT(BlueViewData, (Record), (bulePoint, readyTime, leftTimes, blueUsers, blueLogs))

/// The next race.
struct OnlineActNotice : Record {
    /// Seconds until it begins; 0 or less when that is not known.
    std::int32_t left_time;
    /// The time of day, in the server's words.
    std::string time;
    /// `RoleItemData`.
    std::vector<Value> award;
};
BOOST_DESCRIBE_STRUCT(OnlineActNotice, (Record), (left_time, time, award))

}
