#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// How the player stands in the encounter arena.
struct SportPointVO : Record {
    std::int32_t point1v1;
    std::int32_t point2v2;
    std::int32_t rank1v1;
    std::int32_t rank2v2;
    /// In percent, of all fights.
    std::int32_t winRate;
    std::int32_t weekTimes;
    /// Fights that the week's reward still needs.
    std::int32_t adwardTimes;
    /// The week's reward: garnets and medals.
    std::int32_t adwardGold;
    std::int32_t adwardHui;
    /// Medals held.
    std::int32_t curHui;
    /// When the week ends, in the server's words.
    std::string deadTimeStr;
};
BOOST_DESCRIBE_STRUCT(SportPointVO, (Record),
                      (point1v1, point2v2, rank1v1, rank2v2, winRate, weekTimes, adwardTimes, adwardGold, adwardHui,
                       curHui, deadTimeStr))

}
