#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// Where the player stands on the ladder.
struct AthleticsVO : Record {
    /// His place.
    std::int32_t order_num;
    /// The honour that it brings every ten minutes.
    std::int32_t score;
    /// Challenges used today, and how many there are.
    std::int32_t cur_fight_count;
    std::int32_t max_fight_count;
    /// The price of another one, in garnets.
    std::int32_t buy_gold;
    /// How many reports are new.
    std::int32_t battlefield;
};
BOOST_DESCRIBE_STRUCT(AthleticsVO, (Record),
                      (order_num, score, cur_fight_count, max_fight_count, buy_gold, battlefield))

/// A player on the ladder.
struct DefianterInfoVO : Record {
    std::int32_t userid;
    /// His place; 0 in the record that parts the best from those who can be challenged.
    std::int32_t order_num;
    std::string nickname;
    std::int32_t career_id;
    std::int32_t battle_num;
    /// In percent.
    std::int32_t win_rate;
    std::int32_t score;
    /// 1 for the best: their deck can be seen, but they cannot be challenged.
    std::int32_t top_flag;
    /// Counts the rows of each part, for their shading.
    std::int32_t count;
    bool is_user;
};
BOOST_DESCRIBE_STRUCT(DefianterInfoVO, (Record),
                      (userid, order_num, nickname, career_id, battle_num, win_rate, score, top_flag, count, is_user))

}
