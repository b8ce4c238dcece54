#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A leaderboard's name and the titles of its four columns.
struct WorldRankingVO : Record {
    /// These lay out their columns in ways of their own.
    enum Special { Levels = 1, LongTexts = 7, Records = 8 };
    std::int32_t item_id;
    std::string item_name;
    std::vector<std::string> item_type;
};
BOOST_DESCRIBE_STRUCT(WorldRankingVO, (Record), (item_id, item_name, item_type))

/// What stands in a leaderboard.
struct RankingDataVO : Record {
    /// Of its `WorldRankingVO`.
    std::int32_t item_id;
    /// Rows of up to five values: see `RankRowVO`.
    std::vector<Value> world_data;
    /// The player's own place, 0 for none, and own values of the last two columns.
    Value user_data;
};
BOOST_DESCRIBE_STRUCT(RankingDataVO, (Record), (item_id, world_data, user_data))

/// All leaderboards. Two entries at the same place belong together.
struct WorldRankInfoVO : Record {
    std::vector<Ref<WorldRankingVO>> item_list;
    std::vector<Ref<RankingDataVO>> rank_list;
};
BOOST_DESCRIBE_STRUCT(WorldRankInfoVO, (Record), (item_list, rank_list))

/// A row as its cell gets it.
struct RankRowVO : Record {
    /// By place: the rank or a text instead, the player's class, his name, then the values of the last two columns, or
    /// class and name of a second player.
    Value values;
    /// The leaderboard's `item_id`.
    std::int32_t item_id;

    /// The last column, in which most leaderboards show percentages.
    static std::string formatLast(const Value& value, std::int32_t item_id);
};
BOOST_DESCRIBE_STRUCT(RankRowVO, (Record), (values, item_id))

}
