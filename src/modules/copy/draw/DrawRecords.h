#pragma once

#include "data/records/Cards.h"
#include "data/records/Items.h"

namespace game {

/// One of the rewards that lie under the cards.
struct UnitRollVO : Record {
    std::int32_t id;
    /// 2 a card, 1, 3 and 4 an item.
    std::int32_t type;
    std::int32_t adwardNum;
    std::int32_t resType;
    std::int32_t cardId;
    std::int32_t itemId;
    /// Whose it is; empty for those that are to be had for garnets.
    std::string userName;
};
BOOST_DESCRIBE_STRUCT(UnitRollVO, (Record), (id, type, adwardNum, resType, cardId, itemId, userName))

/// What can be drawn after a victory.
struct CardRollVO : Record {
    /// Seconds.
    std::int32_t openTime;
    std::int32_t freeTimes;
    std::int32_t goldTimes;
    /// The price of one more card.
    std::int32_t openGold;
    std::string awardKey;
    std::vector<Ref<UnitRollVO>> unitRolls;
    /// For fighting as a team.
    std::int32_t silver_extra;
};
BOOST_DESCRIBE_STRUCT(CardRollVO, (Record),
                      (openTime, freeTimes, goldTimes, openGold, awardKey, unitRolls, silver_extra))

/// A drawn card, with who has drawn it.
struct LuckyCardData : CardData {
    std::string userName;
};
BOOST_DESCRIBE_STRUCT(LuckyCardData, (CardData), (userName))

/// The same for an item.
struct LuckyItemData : RoleItemData {
    std::string userName;
};
BOOST_DESCRIBE_STRUCT(LuckyItemData, (RoleItemData), (userName))

}
