#pragma once

#include "modules/luckyDraw/LotteryCardListVO.h"
#include "modules/luckyDraw/LuckyDrawCardItemRenderer.h"

namespace game {

/// The board. Prizes lie open, are gathered in the middle, and are dealt out again face down for the player to draw
/// from.
///
/// Events: "playerLuckyDraw" with {pos} when a face-down card is tapped; "still" when the cards have come to rest and
/// lie as the server has them.
class LuckyDrawListCanvas : public Control {
public:
    LuckyDrawListCanvas();

    void setData(const Ref<LotteryCardListVO>& draw);
    /// Gathers and deals the cards, while the server is asked to do the same.
    void animationCards();
    /// The server has answered whether it deals, or never will.
    void endWaiting();

protected:
    void initialize() override;
    void draw() override;

private:
    using Slot = LuckyDrawCardItemRenderer;
    bool isShuffling() const { return _isMoving || _isWaiting; }
    void showCard(Slot& slot) const;
    void gather(const Ref<Slot>& slot);
    void deal();
    void animationEnd();
    void announceRest();
    void onTap(const Slot& slot);

    Ref<LotteryCardListVO> _draw;
    std::vector<Ref<Slot>> _slots;
    /// How many of them, from the first on, already lie face down in the pile.
    int _gathered = 0;
    bool _isMoving = false;
    bool _isWaiting = false;
};

}
