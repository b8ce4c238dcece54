#pragma once

#include "engine/base/Value.h"

namespace engine::json {

/// Throws a FormatError when the text is malformed.
Value parse(std::string_view text);

/// Records are written as objects. Absent, not-a-number, infinity, bytes and other objects have no form of their own
/// and become null. Throws a FormatError when the value contains itself.
std::string write(const Value& value);

}
