#pragma once

#include "engine/formats/ByteView.h"

#include <string>

namespace engine {

/// The digest in lower-case hexadecimal, as servers expect it. It protects nothing: MD5 is broken.
std::string md5(ByteView data);

}
