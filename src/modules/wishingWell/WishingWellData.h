#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// How the well stands, or what a wish has brought.
struct WishingWellData : Record {
    /// Seconds until the event ends.
    std::int32_t act_left_time;
    /// "S" silver or "G" garnets, for what is thrown in and for what comes back.
    std::string wish_consume_type;
    std::int32_t wish_consume;
    std::string wish_get_type;
    /// The most that can come back; after a wish, what has.
    std::int32_t wish_get;
    /// The newest first. May carry tags.
    std::vector<std::string> announce_list;
    /// Wishes that are left.
    std::int32_t wish_time;
};
BOOST_DESCRIBE_STRUCT(WishingWellData, (Record),
                      (act_left_time, wish_consume_type, wish_consume, wish_get_type, wish_get, announce_list,
                       wish_time))

}
