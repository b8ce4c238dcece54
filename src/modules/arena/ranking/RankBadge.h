#pragma once

#include "core/Engine.h"

namespace game {

/// The badge of a place in the arena's ranking; null for those too far behind.
Ref<Texture> rankBadge(std::int32_t rank);

}
