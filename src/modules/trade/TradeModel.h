#pragma once

#include "modules/trade/TradeRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The player's caravans. The server decides what each costs and brings.
///
/// Services: "OPEN_TRADE"; "REFRESH_QUALITY" for another caravan on offer, "CALL_CAR" for the best; "BEGIN_TRADE" sends
/// it; "ADD_TRADE" buys one more; "SPEED_UP" lets all arrive.
///
/// Events: "openTradeResult" and, for another caravan on offer, "refreshQualityResult" with a `TradeStateData`;
/// "getAwardResult" and "pushAwardResult" with rewards, a list of `TradeAwardData`.
class TradeModel : public ServerModel {
public:
    void initialize() override;
    /// Takes the rewards of all caravans that had arrived by the latest state.
    void collectAwards();

private:
    void onState(const Ref<TradeStateData>& state) { announce("openTradeResult", state); }
    void onQuality(const Ref<TradeStateData>& state) { announce("refreshQualityResult", state); }
    void announce(const char* event, const Ref<TradeStateData>& state);
    void onCollected(const Ref<ActionResult>& reply, const Value& sent);
    void onAward(const Ref<TradeAwardData>& award);

    /// What the next collection will bring.
    std::vector<Value> _awards;
};

}
