#pragma once

#include "data/records/Awards.h"

namespace game {

/// Somebody in the race.
struct LevyRankVO : Record {
    std::string nickname;
    /// How often he has mined.
    std::int32_t col_pro;
    /// Percent that his mine yields on top.
    std::int32_t add;
    /// From 1 on, given by the place in the list.
    std::int32_t rank;
};
BOOST_DESCRIBE_STRUCT(LevyRankVO, (Record), (nickname, col_pro, add, rank))

/// So many gift packs for mining so often.
struct LevyTierVO : Record {
    std::int32_t count;
    std::int32_t num;
    /// From 0 on, given by the place in the list.
    std::int32_t lv;
    /// The player has mined that often.
    bool isMyself = false;
};
BOOST_DESCRIBE_STRUCT(LevyTierVO, (Record), (count, num, lv, isMyself))

struct LevyPlayerVO : Record {
    std::int32_t col_pro;
    std::int32_t u_add;
    /// Packs that are still closed.
    std::int32_t package;
};
BOOST_DESCRIBE_STRUCT(LevyPlayerVO, (Record), (col_pro, u_add, package))

struct LevyRaceVO : Record {
    std::vector<Ref<LevyRankVO>> all_rank;
    /// The lowest first.
    std::vector<Ref<LevyTierVO>> coll_pro;
    Ref<LevyPlayerVO> userdata;

    /// The share of the tiers up to the last one that was reached.
    double progress() const {
        const auto reached = std::ranges::find_if(coll_pro.rbegin(), coll_pro.rend(),
                                                  [](const Ref<LevyTierVO>& tier) { return tier->isMyself; });
        return coll_pro.empty() ? 0
                                : static_cast<double>(coll_pro.rend() - reached) / static_cast<double>(coll_pro.size());
    }
};
BOOST_DESCRIBE_STRUCT(LevyRaceVO, (Record), (all_rank, coll_pro, userdata))

struct LevyPacksVO : Record {
    std::vector<Ref<BaseAwardData>> returnItemVO;
};
BOOST_DESCRIBE_STRUCT(LevyPacksVO, (Record), (returnItemVO))

}
