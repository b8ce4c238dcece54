#pragma once

#include <compare>
#include <cstdint>

namespace game {

/// What a message to or from the server is about: the group it goes to and the command there. A reply comes back under
/// the type of its request.
struct MessageType {
    std::int32_t dest;
    std::int32_t cmd;
    auto operator<=>(const MessageType&) const = default;
};

}
