#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Called every few seconds: honour comes in, and now and then a rival comes for the player's place.
void letLadderLive(World& world);

/// The leaderboard of those at the top, with so many rows.
engine::Value ladderLeaderboard(World& world, int rows);

}
