#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A player as lists of friends, applicants and guild members show them.
struct FriendShipFriendVO : Record {
    static constexpr int ONLINE = 1;
    static constexpr int OFFLINE = 2;

    std::int32_t user_id;
    std::string nick_name;
    std::int32_t career_id;
    std::int32_t level;
    /// Battle rating.
    std::int32_t fight_var;
    std::int32_t online_state;
    std::int32_t sex;
    /// 1 for a suggestion that the player has already asked.
    std::int32_t have_seen;
};
BOOST_DESCRIBE_STRUCT(FriendShipFriendVO, (Record),
                      (user_id, nick_name, career_id, level, fight_var, online_state, sex, have_seen))

/// How many friends the player has, and how many there can be.
struct FriendShipNumVO : Record {
    std::int32_t cur_num;
    std::int32_t tol_num;
};
BOOST_DESCRIBE_STRUCT(FriendShipNumVO, (Record), (cur_num, tol_num))

}
