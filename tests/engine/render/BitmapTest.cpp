/*
 * Checks that a Bitmap written as PNG decodes to the same pixels, and that GIF can be read too.
 * Broken, empty and oversized input has to yield no bitmap, and writing has to report failure.
 */
#include "engine/render/Bitmap.h"

#include "support/TemporaryDirectory.h"

#include <fstream>

#include <gtest/gtest.h>

namespace engine {
namespace {

std::vector<std::uint8_t> read(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

}

TEST(Bitmap, ComesBackFromAFile) {
    Bitmap bitmap(2, 1);
    // Four bytes a pixel, so 2 by 1 takes eight. The second pixel is half transparent and has to
    // come back without rounding.
    bitmap.pixels = {255, 0, 0, 255, 10, 20, 64, 128};
    const TemporaryDirectory folder;
    const std::string path = folder.path() / "picture.png";
    ASSERT_TRUE(bitmap.writePng(path));
    const auto again = Bitmap::decode(read(path));
    ASSERT_TRUE(again);
    EXPECT_EQ(again->width, 2);
    EXPECT_EQ(again->pixels, bitmap.pixels);
    EXPECT_FALSE(bitmap.writePng(folder.path() / "missing" / "picture.png"));
    EXPECT_FALSE(Bitmap().writePng(path));

    const auto file = read(path);
    // A PNG's signature and header chunk take 33 bytes, so at 40 the size is known but the picture
    // is missing.
    EXPECT_FALSE(Bitmap::decode(std::span(file).first(40))) << "cut off";
}

TEST(Bitmap, RefusesWhatIsNoPictureOrFarTooLarge) {
    const std::vector<std::uint8_t> cases[]{
        {},
        {'t', 'e', 'x', 't'},
        // 8000 by 8000 pixels, promised by a few bytes.
        {'G', 'I', 'F', '8', '9', 'a', 0x40, 0x1F, 0x40, 0x1F, 0x80, 0, 0, 0,    0, 0, 255, 255,
         255, ',', 0,   0,   0,   0,   0x40, 0x1F, 0x40, 0x1F, 0,    2, 2, 0x44, 1, 0, ';'},
    };
    for (const auto& file : cases)
        EXPECT_FALSE(Bitmap::decode(file));
}

TEST(Bitmap, ReadsGif) {
    const std::vector<std::uint8_t> file{'G', 'I',  'F',  '8',  '9', 'a', 1,   0,    1, 0, 0x80, 0,
                                         0,   0x12, 0x34, 0x56, 255, 255, 255, ',',  0, 0, 0,    0,
                                         1,   0,    1,    0,    0,   2,   2,   0x44, 1, 0, ';'};
    const auto bitmap = Bitmap::decode(file);
    ASSERT_TRUE(bitmap);
    // The file gives three bytes of colour; decoding adds the opaque alpha.
    EXPECT_EQ(bitmap->pixels, (std::vector<std::uint8_t>{0x12, 0x34, 0x56, 255}));
}

}
