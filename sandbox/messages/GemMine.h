#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Called every few seconds: a hired miner comes back.
void letMinersWork(World& world);

}
