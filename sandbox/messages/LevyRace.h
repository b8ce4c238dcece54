#pragma once

#include "sandbox/World.h"

/// The race of all who mine silver: who mines most often, and gift packs for certain numbers.
namespace sandbox::levyRace {

/// Percent that the mine yields on top, more for whoever has gone down more often.
int bonus(World& world);
/// The player has mined so many times.
void count(World& world, int times);

}
