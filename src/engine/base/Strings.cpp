#include "engine/base/Strings.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace engine {

namespace {

constexpr std::string_view spaces[] = {" ", "\t", "\n", "\r", "\v", "\f", "\u00A0", "\u3000", "\uFEFF"};

/// What belongs in a place, given without its braces: "0" or "0:card|cards". Nothing if it is none.
std::optional<std::string> fillPlace(std::string_view place, const std::vector<Value>& values) {
    std::size_t index = 0;
    const char* const end = place.data() + place.size();
    const auto number = std::from_chars(place.data(), end, index);
    if (number.ec != std::errc() || index >= values.size())
        return std::nullopt;
    const std::string value = values[index].toText();
    const std::string_view forms(number.ptr, end);
    if (forms.empty())
        return value;
    const std::size_t many = forms.find('|');
    if (forms.front() != ':' || many == forms.npos)
        return std::nullopt;
    return std::string(value == "1" ? forms.substr(1, many - 1) : forms.substr(many + 1));
}

}

std::string fillPlaceholders(std::string_view text, const std::vector<Value>& values) {
    std::string result;
    result.reserve(text.size());
    while (!text.empty()) {
        const std::size_t open = std::min(text.find('{'), text.size());
        result += text.substr(0, open);
        text.remove_prefix(open);
        if (const std::size_t close = text.find('}'); close != text.npos)
            if (const auto filled = fillPlace(text.substr(1, close - 1), values)) {
                result += *filled;
                text.remove_prefix(close + 1);
                continue;
            }
        if (!text.empty()) {
            result += text.front();
            text.remove_prefix(1);
        }
    }
    return result;
}

std::string replaceAll(std::string_view text, std::string_view what, std::string_view with) {
    if (what.empty())
        return std::string(text);
    std::string result;
    std::size_t begin = 0;
    for (std::size_t found; (found = text.find(what, begin)) != text.npos; begin = found + what.size()) {
        result += text.substr(begin, found - begin);
        result += with;
    }
    return result += text.substr(begin);
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    std::size_t begin = 0;
    if (!separator.empty())
        for (std::size_t found; (found = text.find(separator, begin)) != text.npos; begin = found + separator.size())
            pieces.emplace_back(text.substr(begin, found - begin));
    pieces.emplace_back(text.substr(begin));
    return pieces;
}

std::string_view trim(std::string_view text) {
    const auto cut = [&text](std::string_view space) {
        if (text.starts_with(space))
            text.remove_prefix(space.size());
        else if (text.ends_with(space))
            text.remove_suffix(space.size());
        else
            return false;
        return true;
    };
    while (std::ranges::any_of(spaces, cut)) {
    }
    return text;
}

std::string toLowerAscii(std::string_view text) {
    std::string result(text);
    for (char& letter : result)
        if (letter >= 'A' && letter <= 'Z')
            letter = static_cast<char>(letter - 'A' + 'a');
    return result;
}

}
