#pragma once

#include "core/Engine.h"

namespace game {

/// Wraps and unwraps the markup that labels understand.
namespace HtmlTranslator {
/// A size of 0 leaves the size as it is.
std::string toFormat(const std::string& input, std::uint32_t color, int size = 0);
std::string toUnderline(const std::string& input);
/// Makes what players have written safe to stand between tags: it shows as it was typed.
std::string escape(const std::string& input);
/// The text without tags and without lone angle brackets.
std::string deleteHtmlCode(const std::string& input);
}

/// Writes seconds as a countdown.
namespace StringTranslator {
/// "01:02:05"; the hours may have more digits.
std::string formatTime(double seconds);
/// With the words of the player's language.
std::string formatChinaTime(double seconds);
}

namespace ObjectTranslator {
/// What a value holds, for the developers' log; empty where nobody reads it.
std::string toString(const Value& value);
}

}
