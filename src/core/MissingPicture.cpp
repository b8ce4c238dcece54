/*
 * Draws a square tile with the given name on it, pixel by pixel in memory, and turns it into a
 * texture. The text layout gives the places of the characters, and each glyph is drawn by its font
 * face and blended in.
 */
#include "core/MissingPicture.h"

#include "engine/text/TextLayout.h"

namespace game {

namespace {

constexpr int side = 70;
constexpr double fontSize = 11;

// Glyphs are clipped at the tile's edges: with left at -3 the columns start at x = 3, which lands
// on column 0.
void blend(Bitmap& tile, const Bitmap& glyph, int left, int top) {
    for (int y = std::max(0, -top); y < glyph.height && top + y < side; ++y)
        for (int x = std::max(0, -left); x < glyph.width && left + x < side; ++x)
            for (int channel = 0; channel < 4; ++channel) {
                std::uint8_t& below = tile.at(left + x, top + y)[channel];
                // The glyph's colours count as already multiplied by its alpha. A value of 128
                // with alpha 128 over 176 gives 128 + 87 = 215.
                const int light = glyph.at(x, y)[channel] + below * (255 - glyph.at(x, y)[3]) / 255;
                below = static_cast<std::uint8_t>(std::min(255, light));
            }
}

}

Ref<Texture> drawMissingPicture(const std::string& name) {
    Bitmap tile(side, side);
    for (std::size_t i = 0; i < tile.pixels.size(); i += 4)
        std::ranges::copy(std::array<std::uint8_t, 4>{0xB0, 0x00, 0x70, 0xFF}, tile.pixels.begin() + std::ptrdiff_t(i));
    const auto format = make<TextFormat>(fontSize, 0xFFFFFF);
    // Lines are 66 wide, which with the offset of 2 below leaves a margin of 2 on either side.
    const TextLayout text(StyledText::plain(name, format.get()), side - 4, TextAlign::Left, 0);
    for (const TextLayout::Line& line : text.lines())
        for (std::size_t i = line.begin; i < line.end; ++i) {
            const TextLayout::Character& character = text.characters()[i];
            if (!character.glyph || !character.glyph->source)
                continue;
            const Font::Source& source = *character.glyph->source;
            const auto drawing = source.face->draw(character.glyph->index, fontSize, 0, source.look);
            blend(tile, drawing.picture, 2 + static_cast<int>(character.x) + drawing.left,
                  2 + static_cast<int>(line.baseline) + drawing.top);
        }
    return Texture::fromBitmap(std::move(tile));
}

}
