#pragma once

#include <cstddef>
#include <string>
#include <string_view>

/// UTF-8 text by characters. Limits of the game ("at most 10 characters") count in 16-bit units, as the server does: a
/// character outside the basic plane, such as an emoji, counts as two.
namespace engine::utf {

/// What a broken sequence is read as.
inline constexpr char32_t replacement = 0xFFFD;

/// Reads the character at `position` and moves on to the next one; `position` must lie inside the text.
char32_t next(std::string_view text, std::size_t& position);
/// Where the character before `position` begins.
std::size_t previous(std::string_view text, std::size_t position);
/// Belongs to the character before it, as an accent or the skin tone of an emoji does.
bool isAddition(char32_t character);
void append(std::string& text, char32_t character);

inline std::size_t units(char32_t character) {
    return character > 0xFFFF ? 2 : 1;
}
std::size_t length16(std::string_view text);
/// Up to `count` units from unit `from` on, like a substring; a character is never cut in half.
std::string_view substring16(std::string_view text, std::size_t from, std::size_t count = std::string_view::npos);

}
