#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Called every few seconds: now and then somebody says something, and whoever was spoken to answers.
void letPeopleTalk(World& world);

}
