#pragma once

#include "engine/render/Texture.h"

#include <string_view>
#include <unordered_map>

namespace engine {

/// Characters as ready-made pictures, such as the golden digits of a prize. The description is a BMFont file in its XML
/// form; its positions count from the corner of the texture, which may itself be a part of an atlas.
class BitmapFont : public RefCounted {
public:
    /// Throws a FormatError when the description is damaged.
    BitmapFont(std::string_view description, Ref<Texture> texture);

    /// Makes the font known by a name, as which text formats can ask for it; null takes the name away.
    static void add(const std::string& name, Ref<BitmapFont> font);
    static Ref<BitmapFont> find(std::string_view name);

    const Ref<Texture>& texture() const { return _texture; }
    /// The size at which a pixel of the pictures is one unit. All other measures belong to it.
    double size() const { return _size; }
    /// The size at which the pictures are shown as large as their texture says.
    double naturalSize() const { return _texture ? _size / _texture->scale() : _size; }
    double lineHeight() const { return _lineHeight; }
    double baseline() const { return _baseline; }

    struct Glyph {
        Rectangle source;
        /// From the pen at the top of the line.
        Point offset;
        double advance = 0;
    };
    /// Null when the font lacks the character.
    const Glyph* glyph(char32_t character) const;
    double kerning(char32_t left, char32_t right) const;

private:
    Ref<Texture> _texture;
    double _size;
    double _lineHeight;
    double _baseline;
    std::unordered_map<char32_t, Glyph> _glyphs;
    std::unordered_map<std::uint64_t, double> _kernings;
};

}
