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
    // "+2" would mean larger by two, which nobody writes.
    const double value = text.starts_with('+') ? 0 : leadingNumber(text);
    // Other players write texts, too, and a letter full of huge glyphs would fill the memory.
    constexpr double largest = 60;
    if (value >= 1 && value <= largest)
        size = value;
}

/// The tags that are open, and what they make of a text. One that closes ends the last of its name, so it is enough to
/// know what each of them added to those of its own name.
class OpenTags {
public:
    explicit OpenTags(const TextStyle& base) : _base(base), _fonts{{base.color, base.size}}, _links{base.link} {}

    void open(const Tag& tag) {
        if (int* const count = counterOf(tag.name)) {
            ++*count;
        } else if (tag.name == "font") {
            _fonts.push_back(_fonts.back());
            for (const auto& [name, value] : tag.attributes) {
                if (name == "color")
                    readColor(value, _fonts.back().color);
                else if (name == "size")
                    readSize(value, _fonts.back().size);
            }
        } else if (tag.name == "a") {
            _links.push_back(_links.back());
            for (const auto& [name, value] : tag.attributes)
                if (name == "href")
                    _links.back() = value;
        }
    }

    void close(const std::string& name) {
        if (int* const count = counterOf(name))
            *count = std::max(*count - 1, 0);
        else if (name == "font" && _fonts.size() > 1)
            _fonts.pop_back();
        else if (name == "a" && _links.size() > 1)
            _links.pop_back();
    }

    TextStyle style() const {
        TextStyle style = _base;
        style.bold |= _bold > 0;
        style.italic |= _italic > 0;
        style.underline |= _underline > 0;
        style.color = _fonts.back().color;
        style.size = _fonts.back().size;
        style.link = _links.back();
        return style;
    }

private:
    struct Font {
        std::uint32_t color;
        double size;
    };

    int* counterOf(std::string_view name) {
        return name == "b" ? &_bold : name == "i" ? &_italic : name == "u" ? &_underline : nullptr;
    }

    const TextStyle _base;
    int _bold = 0;
    int _italic = 0;
    int _underline = 0;
    /// Never empty: the first is the text's own.
    std::vector<Font> _fonts;
    std::vector<Text> _links;
};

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
    OpenTags tags(result.runs.front().style);
    const auto restyle = [&] {
        TextStyle style = tags.style();
        if (result.runs.back().begin == result.text.size())
            result.runs.back().style = std::move(style);
        else if (result.runs.back().style != style)
            result.runs.push_back({result.text.size(), std::move(style)});
    };
    // Behind the last bracket no tag can end, so none is looked for.
    const std::size_t tail = source.size() - (source.rfind('>') + 1);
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
        } else if (const std::optional<Tag> tag = source.size() > tail ? readTag(source) : std::nullopt) {
            source.remove_prefix(tag->length);
            if (tag->name == "br") {
                result.text += '\n';
                continue;
            }
            if (tag->closing)
                tags.close(tag->name);
            else
                tags.open(*tag);
            restyle();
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
