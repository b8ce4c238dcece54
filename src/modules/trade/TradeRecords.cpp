#include "modules/trade/TradeRecords.h"

#include "data/ModuleEvents.h"

namespace game {

void TradePointsData::markExchange() const {
    const bool isEnough = !point_consume_list.empty() && trade_score >= rewardPrice();
    ModuleEvents::MARK_ACTIVITY.send(Value::dictionary({{"module", "tradeConversion"}, {"status", isEnough ? 1 : 0}}));
}

ReceivedGoods goodsOf(const TradeAwards& awards) {
    ReceivedGoods received;
    for (const Ref<TradeAwardData>& award : awards) {
        if (award->award_type == TradeAwardData::Silver)
            received.amounts.silver += award->num;
        else if (award->award_type == TradeAwardData::Medal)
            received.amounts.medals += award->num;
        else if (award->award_type == TradeAwardData::Card)
            received.addCard(award->award_id, award->num);
        else if (award->award_type == TradeAwardData::Item)
            received.addItem(award->award_id, award->num);
    }
    return received;
}

}
