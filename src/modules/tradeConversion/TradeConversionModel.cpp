/*
 * Fetches the points for the view and the hub's mark, and trades them for rewards.
 */
#include "modules/tradeConversion/TradeConversionModel.h"

#include "server/MessageTypes.h"

namespace game {

void TradeConversionModel::initialize() {
    addService("OPEN_TRADECONVERSION", MotorcadeCmd::OPEN_TRADECONVERSION, &TradeConversionModel::onOpened,
               {.success = Success::AnyResult, .refusal = Refusal::Logged});
    addService("GET_POINT_AWARD", MotorcadeCmd::GET_POINT_AWARD, &TradeConversionModel::onTraded,
               {.once = "OPEN_TRADECONVERSION"});
}

void TradeConversionModel::onOpened(const Ref<TradeConversionData>& points) {
    dispatchEventWith("openTradeConversionResult", points);
    points->markExchange();
}

void TradeConversionModel::onTraded(const Value& reply) {
    if (!isAgreed(reply, Success::AnyResult))
        return;
    goodsOf(toRecords<TradeAwardData>(reply["point_award_list"])).show();
    // The reply is read just for its rewards, so the points are asked for again; onOpened() then
    // renews both the view and the mark.
    request("OPEN_TRADECONVERSION");
}

}
