/*
 * Turns the server's list of items into offers with a final price, and sends purchases. Each list
 * replaces the last one.
 */
#include "modules/shop/itemShop/ItemShopModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/shop/ActCardItemData.h"

namespace game {

void ItemShopModel::initialize() {
    addService("open", SmithyCmd::GET_ITEM_LIST, &ItemShopModel::onOffers);
    addService("buy", SmithyCmd::BUY_ITEM, &ItemShopModel::onBought, {.once = "open"});
}

void ItemShopModel::buy(const Value& purchase) {
    // Only the item and the number are sent; the purchase's shop_type is left out.
    request("buy", Value::dictionary({{"item_id", purchase["item_id"]}, {"num", purchase["num"]}}));
}

void ItemShopModel::onOffers(const Ref<ItemShopVO>& reply) {
    // Without a list the offers stay as they were.
    if (!reply->stoneListVO)
        return;
    std::vector<Ref<ActCardItemData>> offers;
    for (const Value& entry : reply->stoneListVO->items) {
        const auto offer = toRecord<ActCardItemData>(entry);
        offer->shop_type = TowerShopItemData::ITEM;
        // The discount is a factor: a price of 200 at 0.8 gives 160.
        offer->need_money = roundPriceUp(entry["price"].toNumber() * entry["discount"].toNumber());
        // Looks up the item by the item_id that the record took from the entry.
        offer->equipItemData = DataManager::getItemByID(offer->item_id);
        offers.push_back(offer);
    }
    allShopItemCollection()->setItems(offers);
}

}
