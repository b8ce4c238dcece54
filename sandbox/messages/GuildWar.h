#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// The guild war's part of a heartbeat, by which it counts its time: guilds move and take cities, and the player's army
/// is sent into its next fight. It rests while nobody is in the game.
void letWarLive(World& world);
/// Whoever enters the game in the middle of his war is told so. A fight that he has left is gone.
void leadBackToWar(World& world);
/// Puts the player into a guild, if he has none, and has its next war begin soon after he has looked at it.
void callToWar(World& world);

}
