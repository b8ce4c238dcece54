/*
 * Hands trade states and rewards to the window once it exists. Before that, a timer asks for a new
 * state when the caravans should be back.
 */
#include "modules/trade/TradeView.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void TradeView::initialize() {
    Window::initialize();
    background()->setVisible(false);
    closeButton()->setVisible(false);
    // The window takes over here: with _tradeWin set, setMotorcadeWinData() no longer reaches the
    // timer.
    _arrival->stop();
    _tradeWin = put(*this, make<TradeWin>(), 0, 0);
    centerIn(*_tradeWin, {0, 0, width(), height()});
    _tradeWin->addEventListener("closeEvent", this, &TradeView::onClose);
}

void TradeView::setMotorcadeWinData(const Ref<TradeStateData>& state) {
    if (_tradeWin) {
        state->markExchange();
        return _tradeWin->setData(state);
    }
    _arrival->reset();
    if (state->status != 1 || state->left_time <= 0)
        return;
    // One second is added so that the request doesn't come before the last arrival: 59 seconds
    // left wait 60000 ms.
    _arrival->setDelay((state->left_time + 1) * 1000.0);
    _arrival->start();
}

void TradeView::setTradeRefreshData(const Ref<TradeStateData>& state) {
    if (_tradeWin)
        _tradeWin->setRefreshData(state);
}

void TradeView::getAward(const Value& awards) {
    if (_tradeWin)
        _tradeWin->getAwardMsg(goodsOf(toRecords<TradeAwardData>(awards)));
}

void TradeView::onRequestFailed() {
    if (_tradeWin)
        _tradeWin->enableButtons();
}

}
