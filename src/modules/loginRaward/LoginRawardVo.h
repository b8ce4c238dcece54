#pragma once

#include "data/records/Awards.h"

#include <array>

namespace game {

/// One reward of one day, as the server sends it.
struct LoginRawardVo : Record {
    /// "2" a card, "3" an item, else a letter of the shared rewards.
    std::string type;
    /// Of a card or an item; others have theirs in `id`.
    std::int32_t item_id;
    std::int32_t id;
    std::int32_t item_num;
    std::int32_t day;
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(LoginRawardVo, (Record), (type, item_id, id, item_num, day, flag))

struct LoginDay {
    enum Flag { Collected = 1, Waiting = 2, Missed = 3, Ahead = 4 };
    std::int32_t flag = Ahead;
    /// `BaseAwardData`.
    std::vector<Value> rewards;
};

struct LoginWeek {
    std::array<LoginDay, 7> days;
    /// From 0 on.
    std::int32_t today = 0;
    /// The player's first week, which ends in a treat.
    bool isFirst = false;
};

}
