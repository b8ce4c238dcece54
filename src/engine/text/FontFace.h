#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

/// One font file, with its outlines in every size.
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

    struct Look {
        /// Thickness added to the strokes, at size 1.
        double embolden = 0;
        bool slanted = false;
    };
    /// How much of each pixel a glyph covers, and where the picture lies from the pen on the baseline.
    struct Coverage {
        int left = 0;
        int top = 0;
        int width = 0;
        int height = 0;
        std::vector<std::uint8_t> pixels;
    };
    /// `shift` moves the glyph to the right by a part of a pixel.
    Coverage draw(std::uint32_t glyph, double pixelSize, double shift, const Look& look) const;

private:
    struct Handle;
    std::unique_ptr<Handle> _handle;
};

}
