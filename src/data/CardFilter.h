#pragma once

#include "data/records/Cards.h"

namespace game {

/// Which of the player's cards a list offers.
struct CardFilter {
    enum class Kind { Regular, Exp, Awakened, Hero, Elite };
    /// A race or class; 0 for all races, 50 for all classes.
    int career = 0;
    /// Stars; 0 for all.
    int quality = 0;
    Kind kind = Kind::Regular;

    bool accepts(const CardItemData& card) const;
    bool operator==(const CardFilter&) const = default;
};

/// The ids from this one on are those of EXP cards, which are made to be fed to others.
inline constexpr int FIRST_EXP_CARD = 20001;

}
