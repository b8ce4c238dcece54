#pragma once

#include "engine/base/Value.h"

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Puts the values where the text names them by number: "{0} of {1}". A place without a value stays as it is, and what
/// a value contains is never taken for a place.
std::string fillPlaceholders(std::string_view text, const std::vector<Value>& values);

std::string replaceAll(std::string_view text, std::string_view what, std::string_view with);

/// Puts the parts of a sentence side by side, with a blank wherever neither of two neighbours brings one along.
std::string joinWords(std::initializer_list<std::string_view> parts);

/// The pieces between the separators; an empty text is one empty piece.
std::vector<std::string> split(std::string_view text, std::string_view separator);

/// Without white space at both ends, the wide space of Chinese keyboards included.
std::string_view trim(std::string_view text);

/// Changes the letters A to Z only, whatever the language of the device.
std::string toLowerAscii(std::string_view text);

}
