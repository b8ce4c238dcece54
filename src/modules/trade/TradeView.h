#pragma once

#include "modules/trade/parts/TradeWin.h"
#include "ui/windows/Window.h"

namespace game {

/// The window of the caravans. Until it is opened for the first time it only watches over their arrival.
///
/// Events: "openTradeRequest" when all caravans should have arrived, and those that bubble from `TradeWin`.
class TradeView : public Window {
public:
    /// Null before the window was first shown.
    TradeWin* tradeWin() const { return _tradeWin.get(); }

    void setMotorcadeWinData(const Ref<TradeStateData>& state);
    /// The state after another caravan was asked for.
    void setTradeRefreshData(const Ref<TradeStateData>& state);
    /// The rewards that were collected, a list of `TradeAwardData`.
    void getAward(const Value& awards);
    void onRequestFailed();

protected:
    void initialize() override;

private:
    void askForArrivals() { dispatchEventWith("openTradeRequest"); }

    Ref<TradeWin> _tradeWin;
    const Ref<Timer> _arrival = make<Timer>(Callback<>(this, &TradeView::askForArrivals), 1000, 1);
};

}
