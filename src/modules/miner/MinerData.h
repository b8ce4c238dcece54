#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// How the mine stands for the player.
struct MinerData : Record {
    /// Seconds until the event ends.
    std::int32_t act_left_time;
    /// "S" silver or "G" garnets, for the price of a miner and for what he brings.
    std::string lord_consume_type;
    std::int32_t lord_consume;
    std::string lord_get_type;
    std::int32_t lord_get;
    /// The newest first. May carry tags.
    std::vector<std::string> announce_list;
    /// Miners that can still be hired.
    std::int32_t lord_time;
    /// Not 0 when the miner is back.
    std::int32_t flag;
    /// Not 0 from the hire until his find is collected.
    std::int32_t status;
    /// What he has found, in the currency of his price.
    std::int32_t give_gold;
};
BOOST_DESCRIBE_STRUCT(MinerData, (Record),
                      (act_left_time, lord_consume_type, lord_consume, lord_get_type, lord_get, announce_list,
                       lord_time, flag, status, give_gold))

}
