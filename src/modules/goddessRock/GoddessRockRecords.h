#pragma once

#include "data/records/Awards.h"

namespace game {

/// What can be done about a tally's reward.
enum class ClaimState : std::int32_t { Waiting = 0, Claimed = 1, Nothing = 2 };

/// One tally, made at a fixed hour of the day.
struct NvShenAwardListVO : Record {
    /// A `ClaimState`.
    std::int32_t flag;
    /// The hour.
    std::int32_t curTime;
    /// The player's rank in it; 0 or less for none.
    std::int32_t num;
    /// What there is to win.
    std::vector<Ref<BaseAwardData>> reward_data;
};
BOOST_DESCRIBE_STRUCT(NvShenAwardListVO, (Record), (flag, curTime, num, reward_data))

struct NvShenDescVO : Record {
    /// When the event runs, in the server's words.
    std::string time_str;
};
BOOST_DESCRIBE_STRUCT(NvShenDescVO, (Record), (time_str))

struct GoddessRockVO : Record {
    Ref<NvShenDescVO> nvShenDescVO;
    std::vector<Ref<NvShenAwardListVO>> nvShenAwardListVO;
};
BOOST_DESCRIBE_STRUCT(GoddessRockVO, (Record), (nvShenDescVO, nvShenAwardListVO))

struct GodRockAwardData : Record {
    std::string type;
    std::int32_t id;
    /// Of garnets this is a share of what was spent: 0.5 is half of it.
    double num = NAN;
};
BOOST_DESCRIBE_STRUCT(GodRockAwardData, (Record), (type, id, num))

/// What a rank gives in a tally.
struct RewardListVO : Record {
    std::int32_t order;
    std::vector<Ref<GodRockAwardData>> reward;
    /// A `ClaimState`, for the player's own rank.
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(RewardListVO, (Record), (order, reward, flag))

struct GodRockRuleVO : Record {
    /// The fewest tokens that count.
    std::int32_t limit;
    /// From the first rank on.
    std::vector<Ref<RewardListVO>> rewardListVO;
};
BOOST_DESCRIBE_STRUCT(GodRockRuleVO, (Record), (limit, rewardListVO))

/// Somebody in the ranking.
struct NvShenNameListVO : Record {
    std::string order;
    std::string user_name;
    /// His tokens.
    std::int32_t total_gold;
};
BOOST_DESCRIBE_STRUCT(NvShenNameListVO, (Record), (order, user_name, total_gold))

struct GodRockRankingVO : Record {
    /// The player himself.
    Ref<NvShenNameListVO> nvShenOurOrderVO;
    std::vector<Ref<NvShenNameListVO>> nvShenNameListVO;
};
BOOST_DESCRIBE_STRUCT(GodRockRankingVO, (Record), (nvShenOurOrderVO, nvShenNameListVO))

}
