#pragma once

#include "data/records/Cards.h"

namespace game {

/// A card that the luck shop offers.
struct MeltingVO : Record {
    std::int32_t cid;
    /// Its place in the shop, from 0.
    std::int32_t pos;
    std::int32_t price;
    /// 0 silver, else garnets.
    std::int32_t btype;

    bool isForGarnets() const { return btype != 0; }
    /// The currency's picture within texts.
    std::string currencyMark() const { return isForGarnets() ? "#!G#" : "#!S#"; }
};
BOOST_DESCRIBE_STRUCT(MeltingVO, (Record), (cid, pos, price, btype))

struct MeltingCardInfoVO : Record {
    /// Seconds until there are new refreshes.
    std::int32_t etime;
    /// The refreshes left.
    std::int32_t count_time;
    std::vector<Ref<MeltingVO>> list;
};
BOOST_DESCRIBE_STRUCT(MeltingCardInfoVO, (Record), (etime, count_time, list))

/// The whole shop.
struct SmeltingVO : Record {
    Ref<MeltingCardInfoVO> meltingCardInfo;
    /// The player's materials, the Gambler's Scroll first.
    std::vector<Ref<ItemMeltingVO>> itemMeltingVO;
};
BOOST_DESCRIBE_STRUCT(SmeltingVO, (Record), (meltingCardInfo, itemMeltingVO))

/// How a haggle ended.
struct FingerGuessVO : Record {
    enum Flag { Won, Drawn, Lost };
    std::int32_t flag;
    /// What is offered in place of the card from now on.
    Ref<MeltingVO> meltingVO;
    std::vector<Ref<ItemMeltingVO>> itemMeltingVO;
};
BOOST_DESCRIBE_STRUCT(FingerGuessVO, (Record), (flag, meltingVO, itemMeltingVO))

}
