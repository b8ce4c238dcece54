#pragma once

#include "modules/luckyDraw/LuckyDrawInfoCanvas.h"
#include "modules/luckyDraw/LuckyDrawListCanvas.h"
#include "ui/windows/Window.h"

namespace game {

/// The board of ten cards over what the player may still draw.
///
/// Events: "startLuckyDrawRequest" when the cards are to be dealt; "playerLuckyDrawRequest" with {pos}.
class LuckyDrawView : public Window {
public:
    LuckyDrawView() : Window("luck-draw", WINDOW2) {}

    void setData(const Ref<LotteryCardListVO>& draw);
    /// The server has answered whether it deals, or never will.
    void endWaiting() { _luckyDrawListCanvas->endWaiting(); }

protected:
    void initialize() override;

private:
    void start();

    const Ref<LuckyDrawListCanvas> _luckyDrawListCanvas = make<LuckyDrawListCanvas>();
    const Ref<LuckyDrawInfoCanvas> _luckyDrawInfoCanvas = make<LuckyDrawInfoCanvas>();
};

}
