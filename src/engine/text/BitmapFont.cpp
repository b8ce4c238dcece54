/*
 * Turns a BMFont description in XML into lookup tables and keeps finished fonts in a registry by
 * name. The constructor reads the size, line measures, glyph rectangles and kerning pairs once;
 * glyph() and kerning() then only look them up. The registry holds a reference to each font until
 * add() replaces or removes it.
 */
#include "engine/text/BitmapFont.h"

#include "engine/formats/Xml.h"

#include <map>

namespace engine {

namespace {

std::map<std::string, Ref<BitmapFont>, std::less<>>& registry() {
    // Allocated and never freed, so fonts still registered at exit do not release their textures
    // during static destruction.
    static auto& fonts = *new std::map<std::string, Ref<BitmapFont>, std::less<>>;
    return fonts;
}

/// Absent and unreadable numbers count as 0.
double number(const XmlElement& element, const char* attribute) {
    const double value = element.real(attribute);
    return std::isfinite(value) ? value : 0;
}

char32_t character(const XmlElement& element, const char* attribute) {
    return static_cast<char32_t>(element.leadingInt(attribute));
}

// Order counts: the left character fills the upper 32 bits, so "AV" (65, 86) and "VA" get
// different keys.
std::uint64_t pair(char32_t left, char32_t right) {
    return std::uint64_t{left} << 32 | right;
}

}

BitmapFont::BitmapFont(std::string_view description, Ref<Texture> texture) : _texture(std::move(texture)) {
    const XmlElement root = XmlElement::parse(description);
    const XmlElement common = root.child("common");
    // Some tools write a negative size for one that was matched to the height of the letters.
    _size = std::abs(number(root.child("info"), "size"));
    _lineHeight = number(common, "lineHeight");
    // Without a usable size the line height stands in, or 1 where that is not positive either, so
    // _size never stays 0.
    if (_size == 0)
        _size = _lineHeight > 0 ? _lineHeight : 1;
    _baseline = number(common, "base");
    for (const XmlElement& entry : root.child("chars").children("char")) {
        const Rectangle source{number(entry, "x"), number(entry, "y"), number(entry, "width"), number(entry, "height")};
        const Point offset{number(entry, "xoffset"), number(entry, "yoffset")};
        // An id that occurs twice keeps its last entry.
        _glyphs[character(entry, "id")] = {source, offset, number(entry, "xadvance")};
    }
    for (const XmlElement& entry : root.child("kernings").children("kerning"))
        _kernings[pair(character(entry, "first"), character(entry, "second"))] = number(entry, "amount");
}

void BitmapFont::add(const std::string& name, Ref<BitmapFont> font) {
    if (font)
        registry()[name] = std::move(font);
    else
        registry().erase(name);
}

Ref<BitmapFont> BitmapFont::find(std::string_view name) {
    const auto found = registry().find(name);
    return found != registry().end() ? found->second : nullptr;
}

const BitmapFont::Glyph* BitmapFont::glyph(char32_t character) const {
    const auto found = _glyphs.find(character);
    return found != _glyphs.end() ? &found->second : nullptr;
}

double BitmapFont::kerning(char32_t left, char32_t right) const {
    if (_kernings.empty())
        return 0;
    const auto found = _kernings.find(pair(left, right));
    return found != _kernings.end() ? found->second : 0;
}

}
