#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Called every few seconds: races begin and end, digs are finished or ambushed, and people do things worth telling.
void letSapphireRaceRun(World& world);

}
