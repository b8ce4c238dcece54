#pragma once

#include <stdexcept>

namespace engine {

/// The input is not what its format promises. Every reader of this folder throws it; nothing is half read.
class FormatError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}
