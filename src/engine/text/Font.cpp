/*
 * Picks the font file that draws a character and remembers the choice. glyph() answers from the
 * cache or calls load(), which tries the sources in order and takes glyph index 0 as a miss.
 * Cached glyphs point into _sources, so that list must not change afterwards.
 */
#include "engine/text/Font.h"

#include "engine/text/Utf.h"

namespace engine {

namespace {

/// Control characters, direction marks, what changes the emoji before it, and the like.
bool isInvisible(char32_t c) {
    const bool isAccent = c >= 0x300 && c < 0x370;
    return c < ' ' || (c >= 0x7F && c < 0xA0) || (c >= 0x200B && c <= 0x200F) || (c >= 0x2028 && c <= 0x202E) ||
           (c >= 0x2060 && c <= 0x206F) || c == 0xFEFF || (utf::isAddition(c) && !isAccent);
}

bool isLetterLike(char32_t c) {
    return std::u32string_view(U"0123456789+−×÷=%…—·").find(c) == std::u32string_view::npos;
}

}

const Font::Glyph& Font::glyph(char32_t character) const {
    const auto known = _glyphs.find(character);
    return known != _glyphs.end() ? known->second : _glyphs.emplace(character, load(character)).first->second;
}

Font::Glyph Font::load(char32_t character) const {
    if (isInvisible(character))
        return {};
    for (const Source& source : _sources) {
        const bool isWanted = !source.lettersOnly || isLetterLike(character);
        if (const std::uint32_t index = isWanted ? source.face->glyphIndex(character) : 0)
            return {&source, index, source.face->advance(index)};
    }
    // Index 0 of the last source is its sign for a missing character.
    return _sources.empty() ? Glyph{} : Glyph{&_sources.back(), 0, _sources.back().face->advance(0)};
}

double Font::kerning(const Glyph& left, const Glyph& right) {
    // Glyph indices mean something only within their own face, so pairs across sources get no
    // kerning.
    return left.source && left.source == right.source ? left.source->face->kerning(left.index, right.index) : 0;
}

}
