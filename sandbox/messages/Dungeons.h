#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Called every few seconds: rooms fill, fight and empty, the player's partner does what is his part, and now and then
/// somebody invites the player.
void letRoomsLive(World& world);

}
