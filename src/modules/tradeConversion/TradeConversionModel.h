#pragma once

#include "modules/trade/TradeRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The points, and from which level on the player may earn some.
struct TradeConversionData : TradePointsData {
    std::int32_t lv_limit;
};
BOOST_DESCRIBE_STRUCT(TradeConversionData, (TradePointsData), (lv_limit))

/// Services: "OPEN_TRADECONVERSION"; "GET_POINT_AWARD" trades the points. Event: "openTradeConversionResult" with a
/// `TradeConversionData`.
class TradeConversionModel : public ServerModel {
public:
    void initialize() override;

private:
    void onOpened(const Ref<TradeConversionData>& points);
    void onTraded(const Value& reply);
};

}
