#pragma once

#include "sandbox/battle/Battle.h"

namespace sandbox {

/// The signed-in player as he meets whoever challenges him on the ladder: with the deck for it, the boosts that he has
/// bought and the soldiers whom he has placed.
Participant defendingFighter(World& world);

}
