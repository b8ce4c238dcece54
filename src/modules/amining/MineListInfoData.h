#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// What mining costs and yields at present, once and ten times.
struct MineListInfoData : Record {
    double silver = NAN;
    double gold = NAN;
    std::int32_t count;
    /// Percent that come on top.
    std::int32_t add;
    std::int32_t star;
    std::int32_t ten_gold;
    std::int32_t ten_silver;
};
BOOST_DESCRIBE_STRUCT(MineListInfoData, (Record), (silver, gold, count, add, star, ten_gold, ten_silver))

/// What came out of the mine.
struct MinedData : Record {
    std::int32_t silver;
    std::int32_t star;
};
BOOST_DESCRIBE_STRUCT(MinedData, (Record), (silver, star))

}
