/*
 * Text helpers that work on the bytes of the views they are given and keep no state between calls.
 * Most build new strings; `trim` instead returns a view into the caller's storage, so that storage
 * must outlive the result. Placeholder filling relies on `Value::toText` for the inserted text.
 */
#include "engine/base/Strings.h"

#include <algorithm>
#include <charconv>

namespace engine {

namespace {

// Strings rather than single characters, because the last three take several bytes each in UTF-8.
constexpr std::string_view spaces[] = {" ", "\t", "\n", "\r", "\v", "\f", "\u00A0", "\u3000", "\uFEFF"};

}

std::string fillPlaceholders(std::string_view text, const std::vector<Value>& values) {
    std::string result;
    result.reserve(text.size());
    while (!text.empty()) {
        const std::size_t open = text.find('{');
        result += text.substr(0, open);
        if (open == text.npos)
            break;
        // From here the text begins with the brace, so the number is expected one byte further on.
        text.remove_prefix(open);
        std::size_t index = 0;
        const char* const end = text.data() + text.size();
        const auto [rest, error] = std::from_chars(text.data() + 1, end, index);
        // With one value, "{0}" is replaced, while for "{7}" just the brace is copied and the next
        // round carries on with "7}".
        const bool isPlace = error == std::errc() && rest != end && *rest == '}' && index < values.size();
        result += isPlace ? values[index].toText() : "{";
        text.remove_prefix(isPlace ? static_cast<std::size_t>(rest + 1 - text.data()) : 1);
    }
    return result;
}

std::string replaceAll(std::string_view text, std::string_view what, std::string_view with) {
    // An empty text is found everywhere without moving the search forward, so the loop below would
    // not end.
    if (what.empty())
        return std::string(text);
    std::string result;
    std::size_t begin = 0;
    // The search goes on behind the match in the source, so inserted text is not searched again:
    // "a" can become "aa".
    for (std::size_t found; (found = text.find(what, begin)) != text.npos; begin = found + what.size()) {
        result += text.substr(begin, found - begin);
        result += with;
    }
    return result += text.substr(begin);
}

std::string joinWords(std::initializer_list<std::string_view> parts) {
    std::string sentence;
    for (const std::string_view part : parts) {
        if (!sentence.empty() && !part.empty() && sentence.back() != ' ' && part.front() != ' ')
            sentence += ' ';
        sentence += part;
    }
    return sentence;
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    std::size_t begin = 0;
    if (!separator.empty())
        for (std::size_t found; (found = text.find(separator, begin)) != text.npos; begin = found + separator.size())
            pieces.emplace_back(text.substr(begin, found - begin));
    // The rest behind the last separator counts even when empty: "a," gives "a" and "".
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
    // One successful cut shortens one end by one space; the list is then tried afresh, so mixed
    // kinds of space go too.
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
