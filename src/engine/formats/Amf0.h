#pragma once

#include "engine/base/Value.h"
#include "engine/formats/ByteView.h"

/// The older form of the server's value encoding. It lacks byte arrays, and short names are all it has.
namespace engine::amf0 {

/// Reads one value as `amf3::decode` does; typed objects read as dictionaries. Throws a FormatError.
Value decode(ByteView data);

/// Records are written as typed objects. Throws a FormatError when the value contains itself.
std::vector<std::uint8_t> encode(const Value& value);

}
