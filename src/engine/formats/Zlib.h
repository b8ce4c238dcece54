#pragma once

#include "engine/formats/ByteView.h"

/// Compressed data in the zlib format (RFC 1950).
namespace engine::zlib {

/// Throws a FormatError when the data is damaged or cut off, or would grow beyond the limit.
std::vector<std::uint8_t> inflate(ByteView data, std::size_t limit = 64 << 20);

std::vector<std::uint8_t> deflate(ByteView data);

}
