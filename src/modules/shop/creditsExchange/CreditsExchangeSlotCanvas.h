#pragma once

#include "core/Engine.h"

namespace game {

/// The reel: cards that run past a window of one card's size.
///
/// Event: "EndSolt" when it has stopped at the card that was drawn.
class CreditsExchangeSlotCanvas : public Control {
public:
    static constexpr double WIDTH = 104;
    static constexpr double STEP = 145;

    CreditsExchangeSlotCanvas();
    /// Each of the cards passes once, in any order. The last one is the card drawn.
    void fillCardData(std::vector<int> cards, int drawn);
    void startSolt();
    /// Stops and empties it.
    void resetAllCard();

private:
    void addCard(int id);

    const Ref<Container> _strip = make<Container>();
    Ref<Tween> _run;
};

}
