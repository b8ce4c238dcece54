#pragma once

#include "sandbox/World.h"

/// What the player has done, counted once for everybody who asks: tasks and achievements read the numbers in the state
/// as "deeds", and events pay by post for what he reaches while they run. Those stand in the state as
/// "activities.tallies", by the message that tells of them.
namespace sandbox::deeds {

void add(World& world, const std::string& deed, int times = 1);
/// What events count begins anew each day, or with the event each week.
void renew(World& world);

}
