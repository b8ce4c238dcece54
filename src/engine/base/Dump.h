#pragma once

#include "engine/base/Value.h"

namespace engine {

/// The value written out for developers, with all that is inside it, one thing a line. What was written before is only
/// named again, so values that contain themselves come to an end.
std::string dump(const Value& value, std::string_view title = {}, int maxDepth = 255);

}
