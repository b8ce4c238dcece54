#pragma once

#include "engine/render/Bitmap.h"

#include <memory>

namespace engine {

/// One font file, with its outlines in every size. A file may hold ready-made pictures instead, as those for emoji do.
class FontFace {
public:
    /// A file that is missing or damaged gives a face without characters.
    explicit FontFace(const std::string& path);
    ~FontFace();
    FontFace(const FontFace&) = delete;
    FontFace& operator=(const FontFace&) = delete;

    /// The glyph of a character; 0 when the face has none.
    std::uint32_t glyphIndex(char32_t character) const;
    /// Distances at size 1. They do not depend on the size, so that lines break alike on every screen.
    double advance(std::uint32_t glyph) const;
    double kerning(std::uint32_t left, std::uint32_t right) const;

    /// Its characters keep their own colours.
    bool isColored() const;

    struct Look {
        /// Thickness added to the strokes, at size 1.
        double embolden = 0;
        bool slanted = false;
    };
    /// A glyph, white unless it has colours, and where its picture lies from the pen on the baseline.
    struct Drawing {
        int left = 0;
        int top = 0;
        Bitmap picture;
    };
    /// `shift` moves the glyph to the right by a part of a pixel.
    Drawing draw(std::uint32_t glyph, double pixelSize, double shift, const Look& look) const;

private:
    Drawing drawOutline(std::uint32_t glyph, double pixelSize, double shift, const Look& look) const;
    Drawing drawPicture(std::uint32_t glyph, double pixelSize, double shift) const;

    struct Handle;
    std::unique_ptr<Handle> _handle;
};

}
