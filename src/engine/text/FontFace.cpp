/*
 * Opens font files with FreeType, measures their glyphs at size 1 and draws them into bitmaps.
 * draw() takes one of two paths: coloured faces have their ready-made picture resampled, others
 * have their outline thickened, slanted, shifted and rendered. A FreeType face holds one current
 * size and one glyph slot, which the methods share, so each sets the size it needs before loading
 * and copies the result out before the next load. A face that failed to open stays null, and the
 * measuring methods then answer 0.
 */
#include "engine/text/FontFace.h"

#include "engine/base/Log.h"
#include "engine/display/Geometry.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

namespace engine {

namespace {

/// Never closed: fonts may be in use until the very end of the program.
FT_Library freeType() {
    // Started once, on first use. A failed start leaves null for good, and the constructor checks
    // for that.
    static FT_Library library = [] {
        FT_Library created = nullptr;
        if (FT_Init_FreeType(&created) != 0)
            log("FreeType does not start; there will be no text");
        return created;
    }();
    return library;
}

// FreeType counts in 64ths of a pixel: 1.5 becomes 96.
FT_Pos fixed26(double value) {
    return std::lround(value * 64);
}

double fromFixed26(FT_Pos value) {
    return static_cast<double>(value) / 64;
}

/// The only size in which a face of pictures has them.
double pictureSize(FT_Face face) {
    return fromFixed26(face->available_sizes[0].y_ppem);
}

/// What an area of a picture looks like from afar; beyond its edges it is empty.
std::array<std::uint8_t, 4> meanColor(const FT_Bitmap& picture, const Rectangle& area) {
    const Rectangle covered = area.intersection({0, 0, double(picture.width), double(picture.rows)});
    if (covered.isEmpty())
        return {};
    // Each pixel weighs as much as the part of it inside the area. An area from x = 1.5 to 3.5
    // takes half of pixel 1, all of pixel 2 and half of pixel 3.
    std::array<double, 4> sum{};
    for (int y = int(covered.y); y < covered.bottom(); ++y) {
        for (int x = int(covered.x); x < covered.right(); ++x) {
            const Rectangle part = covered.intersection({double(x), double(y), 1, 1});
            const std::uint8_t* const color = picture.buffer + y * picture.pitch + x * 4;
            for (std::size_t channel = 0; channel < 4; ++channel)
                sum[channel] += color[channel] * part.width * part.height;
        }
    }
    const auto mean = [&](std::size_t channel) {
        // Divided by the whole area, not just the covered part, so pixels that reach past the
        // picture's edge fade out. FreeType's colours are already multiplied by alpha, which lets
        // the channels be averaged separately.
        return static_cast<std::uint8_t>(std::lround(sum[channel] / (area.width * area.height)));
    };
    // FreeType has blue first.
    return {mean(2), mean(1), mean(0), mean(3)};
}

/// Draws a picture smaller or larger with its corner at `corner`, which may lie between pixels.
FontFace::Drawing resize(const FT_Bitmap& source, double scale, Point corner) {
    // The bitmap starts on a whole pixel and keeps the fraction inside. With a corner at x = 2.3,
    // a width of 10 and a scale of 0.5, it starts at 2 and is ceil(7.3 - 2) = 6 pixels wide; its
    // first pixel covers -0.6 to 1.4 of the source.
    const Point start{std::floor(corner.x), std::floor(corner.y)};
    const double right = corner.x + source.width * scale;
    const double bottom = corner.y + source.rows * scale;
    FontFace::Drawing drawing{int(start.x), int(start.y),
                              Bitmap(int(std::ceil(right - start.x)), int(std::ceil(bottom - start.y)))};
    const double step = 1 / scale;
    for (int y = 0; y < drawing.picture.height; ++y)
        for (int x = 0; x < drawing.picture.width; ++x)
            std::ranges::copy(
                meanColor(source, {(start.x + x - corner.x) * step, (start.y + y - corner.y) * step, step, step}),
                drawing.picture.at(x, y));
    return drawing;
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
    // The checks run in this order because the last two read the face that FT_New_Face opens. A
    // face with neither outlines nor coloured pictures is turned down as well.
    if (!freeType() || FT_New_Face(freeType(), path.c_str(), 0, &_handle->face) != 0 ||
        (!FT_IS_SCALABLE(_handle->face) && !isColored())) {
        log("No font at " + path);
        // Replacing the handle closes a face that was opened but turned down, and leaves a null
        // one.
        _handle = std::make_unique<Handle>();
    }
}

// Defined here because the unique_ptr can only delete Handle where that type is complete.
FontFace::~FontFace() = default;

bool FontFace::isColored() const {
    const FT_Face face = _handle->face;
    // The fixed sizes are required too, as pictureSize() reads the first of them.
    return face && FT_HAS_COLOR(face) && FT_HAS_FIXED_SIZES(face);
}

std::uint32_t FontFace::glyphIndex(char32_t character) const {
    return _handle->face ? FT_Get_Char_Index(_handle->face, character) : 0;
}

double FontFace::advance(std::uint32_t glyph) const {
    const FT_Face face = _handle->face;
    if (isColored()) {
        // Picture metrics come in pixels of the selected size, so they are divided by it: 50
        // pixels at a size of 40 give 1.25.
        const bool isKnown = FT_Select_Size(face, 0) == 0 &&
                             FT_Load_Glyph(face, glyph, FT_LOAD_COLOR | FT_LOAD_BITMAP_METRICS_ONLY) == 0;
        return isKnown ? fromFixed26(face->glyph->metrics.horiAdvance) / pictureSize(face) : 0;
    }
    FT_Fixed units = 0;
    if (!face || FT_Get_Advance(face, glyph, FT_LOAD_NO_SCALE, &units) != 0)
        return 0;
    // Unscaled advances are in font units: 500 of 1000 units per em give 0.5.
    return static_cast<double>(units) / face->units_per_EM;
}

double FontFace::kerning(std::uint32_t left, std::uint32_t right) const {
    FT_Vector units{};
    if (!_handle->face || isColored() || FT_Get_Kerning(_handle->face, left, right, FT_KERNING_UNSCALED, &units) != 0)
        return 0;
    return static_cast<double>(units.x) / _handle->face->units_per_EM;
}

FontFace::Drawing FontFace::draw(std::uint32_t glyph, double pixelSize, double shift, const Look& look) const {
    return isColored() ? drawPicture(glyph, pixelSize, shift) : drawOutline(glyph, pixelSize, shift, look);
}

FontFace::Drawing FontFace::drawPicture(std::uint32_t glyph, double pixelSize, double shift) const {
    const FT_Face face = _handle->face;
    // Only BGRA pictures go on, since resize() reads four bytes per pixel.
    if (FT_Select_Size(face, 0) != 0 || FT_Load_Glyph(face, glyph, FT_LOAD_COLOR) != 0 ||
        face->glyph->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA)
        return {};
    const double scale = pixelSize / pictureSize(face);
    // FreeType measures the top upwards from the baseline, while a Drawing counts downwards, hence
    // the minus sign.
    return resize(face->glyph->bitmap, scale,
                  {face->glyph->bitmap_left * scale + shift, -face->glyph->bitmap_top * scale});
}

FontFace::Drawing FontFace::drawOutline(std::uint32_t glyph, double pixelSize, double shift, const Look& look) const {
    const FT_Face face = _handle->face;
    // At 72 dots per inch a point is a pixel, so pixelSize can be passed as the character size.
    // Embedded bitmaps are skipped because the steps below need an outline.
    if (!face || FT_Set_Char_Size(face, 0, fixed26(pixelSize), 72, 72) != 0 ||
        FT_Load_Glyph(face, glyph, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0 ||
        face->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
        return {};

    FT_Outline& outline = face->glyph->outline;
    // Thickening extends the outline to the right and upwards; moving it back by half keeps it
    // centred. An embolden of 0.014 at 100 pixels is 1.4 pixels, or 90 units, moved back by 45.
    if (const FT_Pos strength = fixed26(look.embolden * pixelSize)) {
        FT_Outline_Embolden(&outline, strength);
        FT_Outline_Translate(&outline, -strength / 2, -strength / 2);
    }
    if (look.slanted) {
        // In 16.16 fixed point 0x3800 is 0.21875: a point 16 pixels above the baseline moves 3.5
        // pixels to the right, and one on the baseline stays.
        const FT_Matrix slant{0x10000, 0x3800, 0, 0x10000};
        FT_Outline_Transform(&outline, &slant);
    }
    // The shift must come before rendering, as only the outline can move by parts of a pixel: 0.25
    // is 16 units.
    FT_Outline_Translate(&outline, fixed26(shift), 0);
    if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL) != 0)
        return {};

    const FT_Bitmap& bitmap = face->glyph->bitmap;
    Drawing drawing{face->glyph->bitmap_left, -face->glyph->bitmap_top,
                    Bitmap(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows))};
    // Coverage goes into all four channels, which makes white with its colour already multiplied
    // by alpha.
    for (int y = 0; y < drawing.picture.height; ++y)
        for (int x = 0; x < drawing.picture.width; ++x)
            std::fill_n(drawing.picture.at(x, y), 4, bitmap.buffer[y * bitmap.pitch + x]);
    return drawing;
}

}
