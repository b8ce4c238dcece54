#pragma once

#include "sandbox/World.h"

/// What events count: each adds up one thing that the player does, and pays by post for what he reaches. They stand in
/// the state as "activities.tallies", by the message that tells of them.
namespace sandbox::tallies {

/// A daily one begins anew each day.
void renew(World& world);
/// The player has done something that events count: "recharged", "spent", "ladder" or "arena", which are victories.
void add(World& world, std::string_view what, int amount);
/// The player has cleared a dungeon.
void addClear(World& world, int dungeon);

}
