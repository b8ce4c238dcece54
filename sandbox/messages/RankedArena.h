#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Called every few seconds: honour comes in, and now and then a rival comes for the player's place.
void letLadderLive(World& world);

}
