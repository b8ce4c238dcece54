#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Called every few seconds: on Monday morning the encounter arena pays for the week.
void letArenaPay(World& world);

}
