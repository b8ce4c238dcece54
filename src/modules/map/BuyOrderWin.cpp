/*
 * Offers stamina and keeps the buy button off until the price is known. open shows the window
 * without a price and asks for the number of purchases; setData turns the answer into a price, and
 * both redraw through ask.
 */
#include "modules/map/BuyOrderWin.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"

namespace game {

namespace {

constexpr int staminaPerPurchase = 20;
/// In garnets. The last one stays.
constexpr std::int32_t prices[] = {59, 149, 299, 449, 599};

void request(const char* service, Value data = {}) {
    // Without the campaign's model the request is dropped.
    if (Model* const campaign = ModuleManager::getModelByName("map"))
        campaign->request(service, std::move(data));
}

}

void BuyOrderWin::open(Reason reason) {
    _reason = reason;
    // A window that is already open keeps its price and only changes its reason.
    if (!isOnStage()) {
        _price.clear();
        CustomPopUpManager::addDimmed(this, LayerManager::window());
        request("openBuyOrder");
    }
    ask();
}

void BuyOrderWin::setData(std::int32_t purchases) {
    // No purchase yet costs 59, four cost 599; five or more, and also a negative number, get the
    // last price.
    const bool isListed = purchases >= 0 && purchases < static_cast<std::int32_t>(std::size(prices));
    _price = std::to_string(isListed ? prices[purchases] : prices[std::size(prices) - 1]);
    ask();
}

void BuyOrderWin::ask() {
    show({.desc = text("map_buyOrder" + std::to_string(static_cast<int>(_reason))),
          .price = _price.empty() ? "" : text("map_cost") + "：" + _price,
          .confirm = text("map_confirmBuy"),
          .btnLabel = text("map_buy"),
          .event = {},
          .hasIcon = !_price.empty(),
          .priceType = "G"});
}

void BuyOrderWin::draw() {
    TradePopup::draw();
    buyBtn()->setEnabled(!_price.empty());
}

void BuyOrderWin::buy() {
    request("buyOrder", Value::dictionary({{"num", staminaPerPurchase}}));
}

}
