/*
 * Asks for the event's cards, turns the reply into offers and sends purchases. A new list replaces
 * the old one, and the event that follows lets the controller switch the view between offers and
 * the notice that all is sold.
 */
#include "modules/shop/activityCard/ActivityCardModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/shop/ActCardItemData.h"

namespace game {

namespace {

constexpr int packageType = 1200;
constexpr int garnets = 2;

}

void ActivityCardModel::initialize() {
    addService("open", CardSetCmd::ACTIVITY_CARD_SHOP, &ActivityCardModel::onOffers);
    addService("buy", CardSetCmd::ACTIVITY_CARD_BUY, &ActivityCardModel::onBought, {.once = "open"});
}

void ActivityCardModel::open() {
    request("open", Value::dictionary({{"m_type", packageType}}));
}

void ActivityCardModel::buy(const Value& purchase) {
    request(
        "buy",
        Value::dictionary(
            {{"p_type", packageType}, {"p_id", purchase["item_id"]}, {"b_type", garnets}, {"num", purchase["num"]}}));
}

void ActivityCardModel::onOffers(const Ref<ActivityCardsVO>& reply) {
    // A reply without a list changes nothing and raises no event; an empty list does both.
    if (!reply->shopPackageListVO)
        return;
    std::vector<Ref<ActCardItemData>> offers;
    for (const Value& entry : reply->shopPackageListVO->items) {
        const auto offer = make<ActCardItemData>();
        offer->shop_type = TowerShopItemData::CARD;
        offer->item_id = entry["id"].toInt();
        // The price is taken from gold alone. The discount is only passed on as text, whereas
        // ItemShopModel multiplies by it.
        offer->need_money = roundPriceUp(entry["gold"].toNumber());
        offer->discount = entry["discount"].toText();
        offer->cardItemData = DataManager::getCardByID(offer->item_id);
        offers.push_back(offer);
    }
    // Filled before the event, because the controller's listener reads this list at once.
    allShopItemCollection()->setItems(offers);
    dispatchEventWith("actCardShopResult");
}

}
