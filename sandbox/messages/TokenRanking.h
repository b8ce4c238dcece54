#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// At the hours of the tallies the player's tokens are counted, and at midnight they turn into silver. To be called
/// before what a message has spent is added, so that nobody leads who was late.
void countTokens(World& world);

}
