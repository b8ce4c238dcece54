#include "engine/text/FontFace.h"

#include "engine/base/Log.h"

#include <cmath>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

namespace engine {

namespace {

/// Never closed: fonts may be in use until the very end of the program.
FT_Library freeType() {
    static FT_Library library = [] {
        FT_Library created = nullptr;
        if (FT_Init_FreeType(&created) != 0)
            log("FreeType does not start; there will be no text");
        return created;
    }();
    return library;
}

FT_Pos fixed26(double value) {
    return std::lround(value * 64);
}

}

struct FontFace::Handle {
    FT_Face face = nullptr;
    ~Handle() {
        if (face)
            FT_Done_Face(face);
    }
};

FontFace::FontFace(const std::string& path) : _handle(std::make_unique<Handle>()) {
    if (!freeType() || FT_New_Face(freeType(), path.c_str(), 0, &_handle->face) != 0 ||
        !FT_IS_SCALABLE(_handle->face)) {
        log("No font at " + path);
        _handle = std::make_unique<Handle>();
    }
}

FontFace::~FontFace() = default;

std::uint32_t FontFace::glyphIndex(char32_t character) const {
    return _handle->face ? FT_Get_Char_Index(_handle->face, character) : 0;
}

double FontFace::advance(std::uint32_t glyph) const {
    FT_Fixed units = 0;
    if (!_handle->face || FT_Get_Advance(_handle->face, glyph, FT_LOAD_NO_SCALE, &units) != 0)
        return 0;
    return static_cast<double>(units) / _handle->face->units_per_EM;
}

double FontFace::kerning(std::uint32_t left, std::uint32_t right) const {
    FT_Vector units{};
    if (!_handle->face || FT_Get_Kerning(_handle->face, left, right, FT_KERNING_UNSCALED, &units) != 0)
        return 0;
    return static_cast<double>(units.x) / _handle->face->units_per_EM;
}

FontFace::Coverage FontFace::draw(std::uint32_t glyph, double pixelSize, double shift, const Look& look) const {
    const FT_Face face = _handle->face;
    if (!face || FT_Set_Char_Size(face, 0, fixed26(pixelSize), 72, 72) != 0 ||
        FT_Load_Glyph(face, glyph, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0 ||
        face->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
        return {};

    FT_Outline& outline = face->glyph->outline;
    if (const FT_Pos strength = fixed26(look.embolden * pixelSize)) {
        FT_Outline_Embolden(&outline, strength);
        FT_Outline_Translate(&outline, -strength / 2, -strength / 2);
    }
    if (look.slanted) {
        const FT_Matrix slant{0x10000, 0x3800, 0, 0x10000};
        FT_Outline_Transform(&outline, &slant);
    }
    FT_Outline_Translate(&outline, fixed26(shift), 0);
    if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL) != 0)
        return {};

    const FT_Bitmap& bitmap = face->glyph->bitmap;
    Coverage coverage{face->glyph->bitmap_left,
                      -face->glyph->bitmap_top,
                      static_cast<int>(bitmap.width),
                      static_cast<int>(bitmap.rows),
                      {}};
    coverage.pixels.reserve(std::size_t{bitmap.width} * bitmap.rows);
    for (int row = 0; row < coverage.height; ++row) {
        const std::uint8_t* pixels = bitmap.buffer + row * bitmap.pitch;
        coverage.pixels.insert(coverage.pixels.end(), pixels, pixels + bitmap.width);
    }
    return coverage;
}

}
