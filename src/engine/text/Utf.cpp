/*
 * Walks UTF-8 text character by character and counts it in 16-bit units. Reading goes through
 * `next`, which takes a broken byte as one replacement character and moves on by one byte, so a
 * walk ends whatever the input holds. Lengths and offsets add up `units` over such a walk, so
 * their cost grows with the text.
 */
#include "engine/text/Utf.h"

namespace engine::utf {

namespace {

bool isContinuation(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

/// Where the character begins that holds or follows this many units.
std::size_t offsetOf(std::string_view text, std::size_t count) {
    // Stops before a character that no longer fits: with a count of 1 and an emoji in front, the
    // offset stays 0. A count beyond the text gives its end.
    std::size_t position = 0;
    while (position < text.size()) {
        std::size_t after = position;
        const std::size_t size = units(next(text, after));
        if (size > count)
            break;
        count -= size;
        position = after;
    }
    return position;
}

}

char32_t next(std::string_view text, std::size_t& position) {
    const auto first = static_cast<unsigned char>(text[position++]);
    if (first < 0x80)
        return first;
    const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    // A continuation byte, or a lead byte that could only begin an overlong or too large
    // character. `position` is already past it, so the next read starts right behind.
    if (first < 0xC2 || first > 0xF4)
        return replacement;
    // The mask keeps the payload of the lead byte: for E2 82 AC `more` is 2 and the mask 0x0F, and
    // the 2 grows to 0x82 and then to 0x20AC.
    char32_t character = first & (0x3F >> more);
    std::size_t end = position;
    for (int i = 0; i < more; ++i, ++end) {
        if (end >= text.size() || !isContinuation(text[end]))
            return replacement;
        character = character << 6 | (static_cast<unsigned char>(text[end]) & 0x3F);
    }
    // Forms longer than needed are refused: E0 80 80 would give 0, below the 0x800 at which three
    // bytes begin.
    constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
    const bool isSurrogate = character >= 0xD800 && character < 0xE000;
    if (character < smallest[more] || character > 0x10FFFF || isSurrogate)
        return replacement;
    position = end;
    return character;
}

std::size_t previous(std::string_view text, std::size_t position) {
    // A broken sequence is read byte by byte, so only a start from which reading ends here is the right one.
    for (std::size_t back = 4; back > 1; --back) {
        if (back > position)
            continue;
        std::size_t end = position - back;
        next(text, end);
        if (end == position)
            return position - back;
    }
    return position > 0 ? position - 1 : 0;
}

// The joiner U+200D counts as an addition, but the character it joins on does not.
bool isAddition(char32_t c) {
    return (c >= 0x300 && c < 0x370) || c == 0x200D || c == 0x20E3 || (c >= 0xFE00 && c <= 0xFE0F) ||
           (c >= 0x1F3FB && c <= 0x1F3FF) || (c >= 0xE0000 && c < 0xE1000);
}

void append(std::string& text, char32_t character) {
    if (character > 0x10FFFF || (character >= 0xD800 && character < 0xE000))
        character = replacement;
    const auto put = [&text](char32_t byte) { text += static_cast<char>(byte); };
    const auto tail = [&](int shift) { put(0x80 | (character >> shift & 0x3F)); };
    if (character < 0x80)
        return put(character);
    if (character < 0x800) {
        put(0xC0 | character >> 6);
        return tail(0);
    }
    if (character < 0x10000) {
        put(0xE0 | character >> 12);
    } else {
        put(0xF0 | character >> 18);
        tail(12);
    }
    tail(6);
    tail(0);
}

std::size_t length16(std::string_view text) {
    std::size_t length = 0;
    for (std::size_t position = 0; position < text.size();)
        length += units(next(text, position));
    return length;
}

std::string_view substring16(std::string_view text, std::size_t from, std::size_t count) {
    // A `from` in the middle of a two-unit character moves back to its beginning, and `count` runs
    // from there.
    text.remove_prefix(offsetOf(text, from));
    return text.substr(0, offsetOf(text, count));
}

}
