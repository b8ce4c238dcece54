/*
 * Gives tests a real window to paint in and checks the colours that come out. Each draw paints one
 * frame, from a function or a display object, and keeps the captured result, which the colour
 * checks then read. Helpers make small bitmaps and textures with known pixels as input.
 */
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/render/DrawList.h"
#include "engine/render/Painter.h"
#include "engine/render/Window.h"

#include <iomanip>

#include <gtest/gtest.h>

namespace engine {

/// A small black window that is drawn into for real, and the picture that it shows then.
class Canvas : public testing::Test {
protected:
    static constexpr int width = 64;
    static constexpr int height = 48;

    const Bitmap& draw(const Painter::Drawing& drawing, std::uint32_t background = 0) {
        painter.begin(width, height, {0, 0, width, height}, background);
        // As on a graphics chip, whatever runs the tests.
        DrawList::texturesPerBatch = DrawList::units;
        drawing(painter);
        painter.end();
        // The reference is to the fixture's own picture, so the next draw replaces what it shows.
        return picture = painter.capture();
    }
    const Bitmap& draw(const Ref<DisplayObject>& object, std::uint32_t background = 0) {
        return draw([&](Painter& target) { object->paint(target); }, background);
    }

    /// Whether the last picture has this colour there, 0xRRGGBB, give or take what rounding does.
    testing::AssertionResult shows(std::uint32_t color, int x, int y, int tolerance = 2) const {
        const std::uint8_t* pixel = picture.at(x, y);
        const std::uint32_t found = std::uint32_t(pixel[0]) << 16 | std::uint32_t(pixel[1]) << 8 | pixel[2];
        // Each channel is compared by itself: with a tolerance of 2, an expected 0x80 accepts 0x7E
        // to 0x82.
        for (const int shift : {0, 8, 16})
            if (std::abs(int(color >> shift & 0xFF) - int(found >> shift & 0xFF)) > tolerance)
                return testing::AssertionFailure() << x << "," << y << " shows " << std::hex << std::setfill('0')
                                                   << std::setw(6) << found << " instead of " << std::setw(6) << color;
        return testing::AssertionSuccess();
    }
    testing::AssertionResult shows(std::uint32_t color, const Rectangle& area, int tolerance = 2) const {
        // The right and bottom edges are exclusive, and the first wrong pixel ends the search. An
        // empty area passes.
        for (int y = int(area.y); y < area.bottom(); ++y)
            for (int x = int(area.x); x < area.right(); ++x)
                if (auto result = shows(color, x, y, tolerance); !result)
                    return result;
        return testing::AssertionSuccess();
    }

    /// One pixel for each colour, 0xAARRGGBB, not yet multiplied by alpha.
    static Bitmap pixels(int columns, const std::vector<std::uint32_t>& colors) {
        // The number of colours must be a multiple of the columns, because the division drops the
        // rest.
        Bitmap bitmap(columns, int(colors.size()) / columns);
        for (std::size_t i = 0; i < colors.size(); ++i) {
            const std::uint32_t alpha = colors[i] >> 24;
            // Stores the colour multiplied by alpha: 0x80FF0000 has alpha 128, so its red becomes
            // 255 * 128 / 255 = 128.
            for (const std::size_t channel : {0, 1, 2})
                bitmap.pixels[i * 4 + channel] = std::uint8_t((colors[i] >> (16 - channel * 8) & 0xFF) * alpha / 255);
            bitmap.pixels[i * 4 + 3] = std::uint8_t(alpha);
        }
        return bitmap;
    }
    // The texture is opaque, whatever alpha the colour brings along.
    static Ref<Texture> plain(std::uint32_t color, int columns = 8, int rows = 8) {
        return Texture::fromBitmap(pixels(columns, std::vector(std::size_t(columns * rows), 0xFF000000 | color)));
    }

    // The window is created before the painter and outlives it.
    Window window{"test", width, height};
    Painter painter;
    Bitmap picture;
};

}
