#pragma once

#include "modules/alchemy/smelting/GuessHand.h"
#include "ui/windows/Popup.h"

namespace game {

/// The game itself: two fists shake, then open.
///
/// Event: "JustShowFinggerGuessResult" when it is over. A game that leaves the screen before has no end.
class SmeltFingerGuessing : public Popup {
public:
    SmeltFingerGuessing() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }

    /// Begins, on the screen.
    void play(GuessHand own, int flag);

protected:
    void initialize() override;
    /// Whoever is impatient sees the result at once.
    void onClose() override { dispatchEventWith("JustShowFinggerGuessResult"); }
    void onRemovedFromStage() override;

private:
    /// A hand that lies on its middle, pointing to the other one.
    Ref<Image> addHand(double x, bool isOwn);
    void shake(Image& fist);
    void reveal();
    void showOutcome(bool hasWon);

    /// Its steps run on a time of its own.
    const Ref<Clock> _time = make<Clock>();
    Ref<Image> _ownFigure;
    Ref<Image> _versus;
    Ref<Image> _badge;
    Ref<Image> _ownFist;
    Ref<Image> _sellerFist;
    Ref<Image> _ownHand;
    Ref<Image> _sellerHand;
};

}
