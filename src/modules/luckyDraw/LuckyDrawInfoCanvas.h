#pragma once

#include "modules/luckyDraw/LotteryCardListVO.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// Tells what the player may still draw, and has the button that deals the cards. Event: "startLuckyDraw".
class LuckyDrawInfoCanvas : public Panel {
public:
    LuckyDrawInfoCanvas() { setSize(910, 112); }

    void setData(const Ref<LotteryCardListVO>& draw);
    /// The button is off while the cards are on their way.
    void setShuffling(bool isShuffling);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<LotteryCardListVO> _draw;
    bool _isShuffling = false;
    Ref<CustomLabel> _lblState;
    Ref<CustomLabel> _lblFreeCount;
    Ref<CustomLabel> _lblGoldCount;
    Ref<CustomButton> _btnStart;
};

}
