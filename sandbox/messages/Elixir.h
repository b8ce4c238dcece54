#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// A week in which garnets are paid out follows each in which drops are gathered.
void beginElixirWeek(World& world);

}
