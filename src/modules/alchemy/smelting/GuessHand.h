#pragma once

#include "core/ResourceManager.h"
#include "modules/alchemy/smelting/MeltingVO.h"

namespace game {

/// What a player shows in the guessing game. Each beats the one before it, and scissors beat paper.
enum class GuessHand { Scissors, Rock, Paper };

/// The seller's hand that goes with the player's and with how the game ended.
inline GuessHand sellerHand(GuessHand own, int flag) {
    // What is beaten stands before it, which is two further on.
    const int further = flag == FingerGuessVO::Won ? 2 : flag == FingerGuessVO::Lost ? 1 : 0;
    return static_cast<GuessHand>((static_cast<int>(own) + further) % 3);
}

inline Ref<Texture> pictureOf(GuessHand hand) {
    constexpr const char* names[] = {"caiquan/scissors", "caiquan/rock", "caiquan/paper"};
    return getTexture(names[static_cast<int>(hand)], "modulesUI3");
}

}
