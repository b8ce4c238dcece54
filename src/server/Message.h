#pragma once

#include "core/Engine.h"

namespace game {

/// One message to the server.
struct Request {
    std::int32_t dest = 0;
    std::int32_t cmd = 0;
    /// Numbers the request, so that the reply finds what was asked.
    std::int32_t sn = 0;
    /// Seconds since 1970.
    std::uint32_t time = 0;
    Value value;
};

/// One message from the server: a reply, or news that nobody asked for.
struct Response {
    enum Status { ERROR = -1, SUCCEED = 0, NO_RESULTED = 1, RESOLVE_ERROR = 2, NO_RIGHT = 3 };

    std::int32_t dest = 0;
    std::int32_t cmd = 0;
    std::int32_t sn = 0;
    std::int32_t timeA = 0;
    std::uint32_t timeB = 0;
    std::int32_t status = -2;
    /// Absent when the server refused or had nothing to say.
    Value value;

    double time() const { return static_cast<double>(timeA) + timeB; }
    std::string statusString() const;
};

}
