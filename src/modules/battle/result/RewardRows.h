#pragma once

#include "modules/battle/records/ResultRecords.h"

namespace game {

/// What a battle gave, as tiles of a reward list: an `ItemData` or a `CardItemData` each. Any of the reward records
/// will do, and none gives no tiles.
std::vector<Value> toRewardRows(const Record* reward);

/// Cards of a list of {cid, num}.
std::vector<Value> toCardRows(const Value& cards);

}
