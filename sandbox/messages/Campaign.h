#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// The player has beaten this stage of the campaign, or a later one.
bool hasPassed(World& world, int stage);
/// Gives the stamina that has recovered since the last look.
void recoverStamina(World& world);

}
