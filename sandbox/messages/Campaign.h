#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// The player has beaten this stage of the campaign, or a later one.
bool hasPassed(World& world, int stage);

}
