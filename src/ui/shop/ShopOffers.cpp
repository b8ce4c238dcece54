#include "ui/shop/ShopOffers.h"

#include "data/DataManager.h"

namespace game {

void ShopOffers::fill(const Value& shopList, std::int32_t balance) {
    if (!shopList.asArray())
        return;
    std::vector<Ref<TowerShopItemData>> offers = toRecords<TowerShopItemData>(shopList);
    std::erase_if(offers, [](const Ref<TowerShopItemData>& offer) {
        return offer->shop_type < TowerShopItemData::CARD || offer->shop_type > TowerShopItemData::PET;
    });
    for (const Ref<TowerShopItemData>& offer : offers) {
        if (offer->shop_type == TowerShopItemData::CARD)
            offer->cardItemData = DataManager::getCardByID(offer->item_id);
        else if (offer->shop_type == TowerShopItemData::ITEM)
            offer->equipItemData = DataManager::getItemByID(offer->item_id);
        else
            offer->petItemData = DataManager::getPetByID(offer->item_id);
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
        if (offer->item_id == purchase["item_id"].toInt() && offer->shop_type == purchase["shop_type"].toInt())
            return offer->need_money * purchase["num"].toInt();
    }
    return 0;
}

}
