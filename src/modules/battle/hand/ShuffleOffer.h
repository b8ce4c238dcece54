#pragma once

#include "modules/battle/hand/BattleShuffleCardConfirm.h"

namespace game {

/// Lets the player shuffle the first hand, again and again, until the time for it is over.
///
/// Events: "UserShuffle" {a1, a2} with the participant and the answer, "CompleteShuffle" {a1} at the end.
class ShuffleOffer : public EventDispatcher {
public:
    /// The question is asked on this screen.
    ShuffleOffer(Container& screen, std::int32_t ownerID);
    ~ShuffleOffer() override { close(); }

    void show(const Ref<BattleUserShuffle>& offer);
    /// The hand has been shuffled, and may be once more.
    void showAgain(const Ref<BattleUserShuffle>& offer);
    void close();

private:
    void answer(bool isShuffling);

    Container& _screen;
    const std::int32_t _ownerID;
    Ref<BattleShuffleCardConfirm> _confirm = make<BattleShuffleCardConfirm>();
};

}
