#pragma once

#include "sandbox/World.h"

/// What waits for the player behind the entries of the adventure window.
namespace sandbox::adventures {

bool hasCaravanNews(World& world);
bool hasSkyCityTries(World& world);
bool hasStarResults(World& world);
bool hasFishNews(World& world);

/// Lights the badges of those that the player has reached.
void mark(World& world);

}
