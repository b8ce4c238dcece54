#pragma once

#include "engine/text/FontFace.h"

#include <string_view>
#include <unordered_map>

namespace engine {

/// A named face in one look. Each character comes from the first of its font files that has it, so that Latin and
/// Chinese stand together in one line.
class Font {
public:
    struct Source {
        const FontFace* face = nullptr;
        FontFace::Look look;
        /// Leaves digits, signs and the marks of Chinese texts to the next source.
        bool lettersOnly = false;
    };
    explicit Font(std::vector<Source> sources) : _sources(std::move(sources)) {}

    /// The same for every face, at size 1: mixed lines stay in step, and text stands in the middle of its line.
    static constexpr double ascent = 0.94;
    static constexpr double lineHeight = 1.2;

    struct Glyph {
        /// Null when there is nothing to draw.
        const Source* source = nullptr;
        std::uint32_t index = 0;
        /// At size 1.
        double advance = 0;
    };
    /// A character that no file has is shown as an empty box.
    const Glyph& glyph(char32_t character) const;
    /// What to add to the distance between two neighbours, at size 1.
    static double kerning(const Glyph& left, const Glyph& right);

private:
    Glyph load(char32_t character) const;

    std::vector<Source> _sources;
    mutable std::unordered_map<char32_t, Glyph> _glyphs;
};

}
