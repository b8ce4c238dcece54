/*
 * Joins the board and the panel below it, which share one draw record, and passes their requests
 * on. The board's "still" frees the panel's start button.
 */
#include "modules/luckyDraw/LuckyDrawView.h"

#include "ui/controls/Parts.h"

namespace game {

void LuckyDrawView::initialize() {
    Window::initialize();
    put(*this, _luckyDrawInfoCanvas, 25, 510);
    put(*this, _luckyDrawListCanvas, 25, 80);
    _luckyDrawInfoCanvas->addEventListener("startLuckyDraw", this, &LuckyDrawView::start);
    _luckyDrawListCanvas->addEventListener("still", this, [this] { _luckyDrawInfoCanvas->setShuffling(false); });
    _luckyDrawListCanvas->addEventListener("playerLuckyDraw", this, [this](Event&, const Value& pick) {
        dispatchEventWith("playerLuckyDrawRequest", pick);
    });
}

void LuckyDrawView::setData(const Ref<LotteryCardListVO>& draw) {
    _luckyDrawInfoCanvas->setData(draw);
    _luckyDrawListCanvas->setData(draw);
}

// The shuffle begins before the request is sent, so even an immediate answer finds the board
// waiting. In the reverse order, animationCards could set the wait after its end had come.
void LuckyDrawView::start() {
    _luckyDrawInfoCanvas->setShuffling(true);
    _luckyDrawListCanvas->animationCards();
    dispatchEventWith("startLuckyDrawRequest");
}

}
