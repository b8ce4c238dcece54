#pragma once

#include "server/MessageType.h"

#include <ostream>

namespace game {

/// So that a failed comparison tells "13-4" instead of bytes.
inline std::ostream& operator<<(std::ostream& out, MessageType type) {
    return out << type.text();
}

}
