#pragma once

#include <cstddef>
#include <cstdint>

namespace engine {

/// Chance, from one source that a test can fix.
class Random {
public:
    static void seed(std::uint32_t value);
    /// From 0 up to but without 1.
    static double share();
    /// A whole number below `count`; 0 when there is none.
    static std::size_t below(std::size_t count);
};

}
