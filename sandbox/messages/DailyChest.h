#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Whether a chest waits for the player today, as most players with a VIP level find it.
void markDailyChest(World& world);

}
