#include "engine/text/StyledText.h"

#include "engine/base/Strings.h"
#include "engine/text/Utf.h"

#include <charconv>

namespace engine {

namespace {

constexpr std::string_view blanks = " \t\r\n";

bool isLetter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

/// One tag: `<name attribute=value …>`.
struct Tag {
    std::string name;
    bool closing = false;
    std::vector<std::pair<std::string, std::string_view>> attributes;
    /// Including the brackets.
    std::size_t length = 0;
};

std::string_view takeUntil(std::string_view& rest, std::string_view ends) {
    const std::string_view taken = rest.substr(0, rest.find_first_of(ends));
    rest.remove_prefix(taken.size());
    return taken;
}

void skip(std::string_view& rest, std::string_view what) {
    rest.remove_prefix(std::min(rest.find_first_not_of(what), rest.size()));
}

/// A quote that is never closed ends with its tag.
std::string_view takeValue(std::string_view& rest) {
    if (rest.empty() || (rest.front() != '\'' && rest.front() != '"'))
        return takeUntil(rest, " \t\r\n>");
    const char quote = rest.front();
    rest.remove_prefix(1);
    const std::string_view value = takeUntil(rest, quote == '"' ? "\">" : "'>");
    if (rest.starts_with(quote))
        rest.remove_prefix(1);
    return value;
}

/// Reads the tag at the start of `source`; nothing when there is none.
std::optional<Tag> readTag(std::string_view source) {
    std::string_view rest = source.substr(1);
    Tag tag;
    tag.closing = rest.starts_with('/');
    if (tag.closing)
        rest.remove_prefix(1);
    if (rest.empty() || !isLetter(rest.front()))
        return {};
    tag.name = toLowerAscii(takeUntil(rest, " \t\r\n/>"));
    while (skip(rest, " \t\r\n/"), !rest.empty() && rest.front() != '>') {
        const std::string name = toLowerAscii(takeUntil(rest, " \t\r\n=/>"));
        skip(rest, blanks);
        if (!rest.starts_with('=')) {
            // A stray quote or the like must not hold up the reading.
            if (name.empty())
                rest.remove_prefix(1);
            continue;
        }
        rest.remove_prefix(1);
        skip(rest, blanks);
        tag.attributes.emplace_back(name, takeValue(rest));
    }
    if (rest.empty())
        return {};
    tag.length = source.size() - rest.size() + 1;
    return tag;
}

/// Adds the character that an entity at the start of `source` stands for, and gives the entity's length; 0 when there
/// is none.
std::size_t readEntity(std::string_view source, std::string& text) {
    constexpr std::size_t longest = 10;
    const std::size_t end = source.substr(0, longest).find(';');
    if (end == source.npos)
        return 0;
    std::string_view name = source.substr(1, end - 1);
    constexpr std::pair<std::string_view, std::string_view> named[] = {
        {"lt", "<"}, {"gt", ">"}, {"amp", "&"}, {"quot", "\""}, {"apos", "'"}, {"nbsp", "\u00A0"}};
    for (const auto& [known, character] : named) {
        if (name == known) {
            text += character;
            return end + 1;
        }
    }
    if (!name.starts_with('#'))
        return 0;
    name.remove_prefix(1);
    const bool isHex = name.starts_with('x') || name.starts_with('X');
    if (isHex)
        name.remove_prefix(1);
    std::uint32_t code = 0;
    const auto [stop, error] = std::from_chars(name.data(), name.data() + name.size(), code, isHex ? 16 : 10);
    if (error != std::errc() || stop != name.data() + name.size())
        return 0;
    utf::append(text, code);
    return end + 1;
}

/// The digits are one number, however many there are: "#c0ff" is 0x00C0FF.
void readColor(std::string_view text, std::uint32_t& color) {
    if (text.starts_with('#'))
        text.remove_prefix(1);
    else if (text.starts_with("0x") || text.starts_with("0X"))
        text.remove_prefix(2);
    std::uint32_t value = 0;
    if (std::from_chars(text.data(), text.data() + text.size(), value, 16).ec == std::errc())
        color = value & 0xFFFFFF;
}

void readSize(std::string_view text, double& size) {
    double value = 0;
    if (std::from_chars(text.data(), text.data() + text.size(), value).ec == std::errc() && value >= 1 && value <= 500)
        size = value;
}

void apply(const Tag& tag, TextStyle& style) {
    style.bold |= tag.name == "b";
    style.italic |= tag.name == "i";
    style.underline |= tag.name == "u";
    for (const auto& [name, value] : tag.attributes) {
        if (tag.name == "a" && name == "href")
            style.link = value;
        else if (tag.name == "font" && name == "color")
            readColor(value, style.color);
        else if (tag.name == "font" && name == "size")
            readSize(value, style.size);
    }
}

}

TextStyle::TextStyle(const TextFormat* format) {
    static const Ref<TextFormat> unset = make<TextFormat>();
    const TextFormat& given = format ? *format : *unset;
    face = given.face;
    bitmapFont = given.bitmapFont ? given.bitmapFont : BitmapFont::find(face);
    size = given.size.value_or(bitmapFont ? bitmapFont->naturalSize() : TextFormat::defaultSize);
    color = given.color.value_or(TextFormat::defaultColor);
    bold = given.bold.value_or(false);
    italic = given.italic.value_or(false);
    underline = given.underline.value_or(false);
    letterSpacing = given.letterSpacing.value_or(0);
}

StyledText StyledText::plain(std::string text, const TextFormat* format) {
    return {std::move(text), {{0, TextStyle(format)}}};
}

StyledText StyledText::markup(std::string_view source, const TextFormat* format) {
    StyledText result = plain({}, format);
    const TextStyle base = result.runs.front().style;
    std::vector<Tag> open;
    const auto restyle = [&] {
        TextStyle style = base;
        for (const Tag& tag : open)
            apply(tag, style);
        if (result.runs.back().begin == result.text.size())
            result.runs.back().style = std::move(style);
        else if (result.runs.back().style != style)
            result.runs.push_back({result.text.size(), std::move(style)});
    };
    while (!source.empty()) {
        const std::size_t special = std::min(source.find_first_of("<&"), source.size());
        result.text += source.substr(0, special);
        source.remove_prefix(special);
        if (source.empty())
            break;
        if (source.front() == '&') {
            if (const std::size_t length = readEntity(source, result.text)) {
                source.remove_prefix(length);
                continue;
            }
        } else if (std::optional<Tag> tag = readTag(source)) {
            source.remove_prefix(tag->length);
            if (tag->name == "br") {
                result.text += '\n';
            } else if (!tag->closing) {
                open.push_back(std::move(*tag));
                restyle();
            } else if (const auto last = std::ranges::find(open.rbegin(), open.rend(), tag->name, &Tag::name);
                       last != open.rend()) {
                open.erase(std::next(last).base());
                restyle();
            }
            continue;
        }
        result.text += source.front();
        source.remove_prefix(1);
    }
    if (result.runs.size() > 1 && result.runs.back().begin == result.text.size())
        result.runs.pop_back();
    return result;
}

}
