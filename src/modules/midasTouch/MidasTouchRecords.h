#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// What so many drops of elixir give.
struct MidasTouchAward : Record {
    enum Flag { Ahead = 0, Waiting = 1, Claimed = 2 };

    std::int32_t gold_num;
    /// Garnets for each day.
    std::int32_t gold_reward;
    std::int32_t card_id;
    std::int32_t card_num;
    std::int32_t flag;
    /// From 0 on, given by the place in the list.
    std::int32_t id;
};
BOOST_DESCRIBE_STRUCT(MidasTouchAward, (Record), (gold_num, gold_reward, card_id, card_num, flag, id))

/// How much elixir the player has, and what it gives.
struct MidasTouchVO : Record {
    std::int32_t gold;
    /// Days on which garnets can be collected.
    std::int32_t day;
    /// 1 while today's garnets wait.
    std::int32_t award_type;
    /// 1 while elixir gathers. Afterwards garnets are collected.
    std::int32_t mtype;
    /// The lowest first.
    std::vector<Ref<MidasTouchAward>> awardList;
};
BOOST_DESCRIBE_STRUCT(MidasTouchVO, (Record), (gold, day, award_type, mtype, awardList))

struct MidasTouchReply : Record {
    Ref<MidasTouchVO> midasTouchVO;
};
BOOST_DESCRIBE_STRUCT(MidasTouchReply, (Record), (midasTouchVO))

}
