/*
 * Formats the value in the last column of a leaderboard.
 */
#include "modules/rank/RankRecords.h"

namespace game {

std::string RankRowVO::formatLast(const Value& value, std::int32_t item_id) {
    if (item_id == WorldRankingVO::Levels)
        return value.toText();
    // Zero and null show nothing; 85 becomes "85%".
    return value.toNumber() == 0 || value.isNull() ? "" : value.toText() + "%";
}

}
