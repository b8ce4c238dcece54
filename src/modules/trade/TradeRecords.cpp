/*
 * Tells the activities hub whether the points suffice for an exchange, and gathers reward records
 * into goods that can be shown.
 */
#include "modules/trade/TradeRecords.h"

#include "data/ModuleEvents.h"

namespace game {

void TradePointsData::markExchange() const {
    const bool isEnough = !point_consume_list.empty() && trade_score >= rewardPrice();
    ModuleEvents::MARK_ACTIVITY.send(Value::dictionary({{"module", "tradeConversion"}, {"status", isEnough ? 1 : 0}}));
}

ReceivedGoods goodsOf(const TradeAwards& awards) {
    ReceivedGoods received;
    for (const Ref<TradeAwardData>& award : awards)
        received.add(award->kind(), award->award_id, award->num);
    return received;
}

}
