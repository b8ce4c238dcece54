/*
 * Turns the server's list into offers that a shop can show, each joined with the record of its
 * card, item or pet. `fill` replaces the whole collection at the end, and `priceOf` later searches
 * it for the price of a purchase.
 */
#include "ui/shop/ShopOffers.h"

#include "data/DataManager.h"

#include <cmath>

namespace game {

std::int32_t roundPriceUp(double price) {
    // A hundred at 0.55 is a little more than 55 in binary.
    constexpr double noise = 1e-6;
    // 100 * 0.55 comes out slightly above 55, and `ceil` alone would make it 56. Less the noise it
    // stays 55, while a real fraction such as 55.2 still becomes 56.
    return numberToInt(std::ceil(price - noise));
}

void ShopOffers::fill(const Value& shopList, std::int32_t balance) {
    const Array* const list = shopList.asArray();
    if (!list)
        return;
    std::vector<Ref<TowerShopItemData>> offers;
    for (const Value& entry : list->items) {
        const auto offer = toRecord<TowerShopItemData>(entry);
        // The range check relies on the kinds being consecutive, from `CARD` to `PET`.
        if (!offer || offer->shop_type < TowerShopItemData::CARD || offer->shop_type > TowerShopItemData::PET)
            continue;
        offers.push_back(offer);
        if (offer->shop_type == TowerShopItemData::CARD) {
            offer->cardItemData = DataManager::getCardByID(offer->item_id);
        } else if (offer->shop_type == TowerShopItemData::ITEM) {
            offer->equipItemData = DataManager::getItemByID(offer->item_id);
            // Read again from the raw entry, because the field holds whole numbers only: 12.5 must
            // become 13.
            offer->need_money = roundPriceUp(entry["need_money"].toNumber());
        } else {
            offer->petItemData = DataManager::getPetByID(offer->item_id);
        }
        // Only items are made for some level.
        if (offer->shop_type != TowerShopItemData::ITEM)
            offer->need_lv = 0;
        offer->enable = offer->need_money < balance;
    }
    setItems(offers);
}

std::int32_t ShopOffers::priceOf(const Value& purchase) const {
    for (const Value& item : items()) {
        const auto offer = item.as<TowerShopItemData>();
        // An id is unique only together with its kind, so both must match. Without a match the
        // price is 0.
        if (offer->item_id == purchase["item_id"].toInt() && offer->shop_type == purchase["shop_type"].toInt())
            return offer->need_money * purchase["num"].toInt();
    }
    return 0;
}

}
