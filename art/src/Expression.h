#pragma once

#include "IconSet.h"
#include "Value.h"

#include <string>
#include <string_view>

namespace art {

/** Evaluates one expression, such as  dark(color, 0.3)  or  w > 60 ? 8 : 5. */
Value evaluate(std::string_view expression, const Scope& scope, const IconSet& icons);

/** Replaces every {expression} in a line by its value. */
std::string interpolate(std::string_view line, const Scope& scope, const IconSet& icons);

}
