#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Size of everything that a client can download, in megabytes.
double resourceMegabytes(const World& world);

}
