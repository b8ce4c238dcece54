#pragma once

#include "modules/shop/tearPackage/DrawnCards.h"
#include "ui/cards/BiggerCard.h"

namespace game {

/// The cards of one pack, which fly in one after another. A tap on one shows its tip.
///
/// Event: "FinishShowCard", which bubbles, when the last one has landed. A moment later the player is asked to tell
/// friends about a rare one.
class TearPackageOutputNewCanvas : public Control {
public:
    static constexpr std::size_t CARDS = 3;

    TearPackageOutputNewCanvas() { setSize(900, 390); }
    void createCardsByEffect(const drawnCards::Cards& cards);
    /// Stops the flight, and the question after it.
    void reset();

protected:
    void initialize() override;

private:
    void fly(std::size_t index, bool isLast);
    void onLanded();
    void offerToShare();

    std::array<Ref<BiggerCard>, CARDS> _allBiggerCard;
    std::array<Ref<Tween>, CARDS> _flights;
    Ref<DelayedCall> _prompt;
    std::string _shareCardName;
};

}
