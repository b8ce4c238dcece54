#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// What one point of experience costs.
struct EvolutionPriceVO : Record {
    double need = 0;
};
BOOST_DESCRIBE_STRUCT(EvolutionPriceVO, (Record), (need))

/// How far a card is on its way to the next stage.
struct EvolutionInfoVO : Record {
    std::int32_t cid;
    std::int32_t exp;
    /// What the next stage takes in all.
    std::int32_t max_exp;
    /// The first price is the one in silver.
    std::vector<Ref<EvolutionPriceVO>> expire;
};
BOOST_DESCRIBE_STRUCT(EvolutionInfoVO, (Record), (cid, exp, max_exp, expire))

}
