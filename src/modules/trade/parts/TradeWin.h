#pragma once

#include "modules/trade/parts/CaravanRoad.h"
#include "modules/trade/parts/CaravanSlot.h"
#include "modules/trade/parts/TradeHelperPopup.h"
#include "ui/shop/TradePopup.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// The caravan on offer, and those that travel. What needs to know them is off until the server has told.
///
/// Events: "closeEvent"; "ShowTradePopup" when the player is asked whether to send the caravan. Bubbling, and named
/// after what they ask for: "openTradeRequest", "refreshQualityRequest", "callCarRequest", "addTradeRequest",
/// "beginTradeRequest", "speedUpRequest", "getAwardRequest".
class TradeWin : public Popup {
public:
    TradeWin() : Popup(POPUP_TWO) {}

    void setData(const Ref<TradeStateData>& state);
    /// A light runs over the caravans until it stops at the new one.
    void setRefreshData(const Ref<TradeStateData>& state);
    void getAwardMsg(const ReceivedGoods& rewards);
    /// What waited for a state goes on with the one that is known.
    void enableButtons() { invalidate(Invalid::Data); }

    CustomButton* btnStart() const { return _btnStart.get(); }
    TradePopup* tradePopup() const { return _tradePopup.get(); }

protected:
    void initialize() override;
    void draw() override;
    void onClose() override { dispatchEventWith("closeEvent"); }
    void onRemovedFromStage() override;

private:
    void addHead();
    void addOffer();
    void addJourney();
    void ask(TradePopup::Question question);
    void askForStart();
    void refresh();

    void showOffer();
    void showJourney();
    void showWaiting();
    void passLight();

    Ref<TradeStateData> _state;
    /// It shows when the light has come to its caravan.
    Ref<TradeStateData> _refreshed;
    /// Runs while the light is on its way.
    const Ref<Timer> _light = make<Timer>(Callback<>(this, &TradeWin::passLight), 75);
    int _litSlot = 0;
    bool _hasPassedAll = false;

    const Ref<TradePopup> _tradePopup = make<TradePopup>();
    const Ref<TradeHelperPopup> _help = make<TradeHelperPopup>();
    Ref<CustomLabel> _points;
    Ref<CustomLabel> _attempts;
    Ref<CustomButton> _btnAdd;
    Ref<CustomButton> _btnCall;
    std::array<Ref<CaravanSlot>, TradeStateData::BEST_QUALITY> _slots;
    Ref<CustomLabel> _details;
    Ref<CustomButton> _btnRefresh;
    Ref<AddImageLabel> _refreshPrice;
    Ref<CaravanRoad> _road;
    /// The caravan that is offered, as long as none is on the road.
    const Ref<Image> _waiting = make<Image>();
    Ref<CustomButton> _btnStart;
    Ref<CustomLabel> _travelling;
    Ref<CustomLabel> _lblSpeedUp;
    Ref<CustomButton> _btnSpeedUp;
};

}
