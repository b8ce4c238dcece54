/*
 * Connects the caravan view with its model in both directions: the view's events become services,
 * and the model's results go directly to the view's methods. Pushed awards are shown from here,
 * without the view.
 */
#include "modules/trade/TradeController.h"

namespace game {

void TradeController::initialize() {
    forward("addedToStage", "OPEN_TRADE");
    forward("openTradeRequest", "OPEN_TRADE");
    forward("refreshQualityRequest", "REFRESH_QUALITY");
    forward("beginTradeRequest", "BEGIN_TRADE");
    forward("speedUpRequest", "SPEED_UP");
    forward("addTradeRequest", "ADD_TRADE");
    forward("callCarRequest", "CALL_CAR");
    // Collecting is not simply forwarded, because the model has to attach the awards to the
    // request.
    view()->addEventListener("getAwardRequest", model(), &TradeModel::collectAwards);

    model()->addEventListener("openTradeResult", view(), &TradeView::setMotorcadeWinData);
    model()->addEventListener("refreshQualityResult", view(), &TradeView::setTradeRefreshData);
    model()->addEventListener("getAwardResult", view(), &TradeView::getAward);
    model()->addEventListener(ServerModel::REQUEST_FAILED, view(), &TradeView::onRequestFailed);
    model()->addEventListener("pushAwardResult", this,
                              [](Event&, const Value& awards) { goodsOf(toRecords<TradeAwardData>(awards)).show(); });
    model()->request("OPEN_TRADE");
}

}
