#pragma once

#include "data/records/Cards.h"
#include "data/records/Items.h"
#include "data/records/Pets.h"

namespace game {

/// An offer of a shop.
struct TowerShopItemData : Record {
    enum Kind { CARD = 1, ITEM = 2, PET = 3 };
    std::int32_t shop_type;
    std::int32_t item_id;
    /// The price of one, in the shop's currency.
    std::int32_t need_money;
    /// The shop's own mark that the player can pay it.
    bool enable;
    Ref<CardData> cardItemData;
    Ref<ItemData> equipItemData;
    Ref<PetData> petItemData;
    /// The player's level from which it is sold; 0 for none.
    std::int32_t need_lv;
    /// Where offers are unlocked one after another: 0 not yet revealed, 1 for sale, 2 revealed only.
    std::int32_t open;
};
BOOST_DESCRIBE_STRUCT(TowerShopItemData, (Record),
                      (shop_type, item_id, need_money, enable, cardItemData, equipItemData, petItemData, need_lv, open))

}
