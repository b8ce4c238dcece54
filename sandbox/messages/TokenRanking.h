#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// At midnight tokens turn into silver. What is spent from then on brings new ones.
void beginTokenDay(World& world);

}
