#pragma once

#include "data/records/Cards.h"

namespace game {

/// A card that the player has drawn, and the board's place at which he drew it.
struct LotteryCardVO : Record {
    std::int32_t cid;
    std::int32_t pos;
};
BOOST_DESCRIBE_STRUCT(LotteryCardVO, (Record), (cid, pos))

/// Where the day's draw stands.
struct LotteryCardListVO : Record {
    /// The prizes by the board's places, as ids.
    std::vector<std::int32_t> init_card_list;
    std::vector<Ref<LotteryCardVO>> user_card_list;
    /// Draws that are left, free ones and paid ones.
    std::int32_t free_time;
    std::int32_t gold_time;
    /// 1 while the prizes lie open and nothing has been dealt.
    std::int32_t proc_flag;
    /// 1 plain, 2 elite, else special.
    std::int32_t lottery_type;
    /// Garnets for a paid draw.
    std::int32_t gold_consume;

    bool isDealt() const { return proc_flag != 1; }
};
BOOST_DESCRIBE_STRUCT(LotteryCardListVO, (Record),
                      (init_card_list, user_card_list, free_time, gold_time, proc_flag, lottery_type, gold_consume))

}
