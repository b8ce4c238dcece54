#pragma once

#include "engine/lists/Collection.h"
#include "ui/shop/TowerShopItemData.h"

namespace game {

/// A price after discounts is a whole number, and never less than what is left.
std::int32_t roundPriceUp(double price);

/// What a shop has for sale, as `TowerShopItemData`.
class ShopOffers : public Collection {
public:
    /// Takes the server's list, and marks what the player can pay from this balance. Without a list all stays.
    /// What is no card, item or pet is left out.
    void fill(const Value& shopList, std::int32_t balance);
    /// What a purchase {item_id, num, shop_type} costs.
    std::int32_t priceOf(const Value& purchase) const;
};

}
