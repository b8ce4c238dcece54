#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// On a new day another reward waits, and the city tells of it.
void beginLoginDay(World& world);

}
