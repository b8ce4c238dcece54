#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Called every few seconds: lights the city's badge when the player has done what a task asks for.
void announceTasks(World& world);
/// The client has forgotten which badges were lit.
void announceTasksAgain(World& world);

}
