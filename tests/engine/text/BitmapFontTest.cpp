/*
 * Checks fonts whose characters are cut from a picture, both by measuring a TextView and by
 * looking at its pixels. A font is made from an XML description and a texture, and a format finds
 * it either by its registered face name or by a direct reference. The expected positions follow
 * from the numbers in the description, scaled by the text size over the font's own size of 10.
 */
#include "engine/formats/FormatError.h"
#include "engine/text/TextView.h"
#include "support/Canvas.h"

using namespace engine;

namespace {

/// Two characters: "1" is a red square, "2" a green one, each 8 by 8.
constexpr const char* description = R"(<font><info face="digits" size="-10"/><common lineHeight="12" base="10"/>
    <chars><char id="49" x="0" y="0" width="8" height="8" xoffset="1" yoffset="2" xadvance="10"/>
           <char id="50" x="8" y="0" width="8" height="8" xoffset="0" yoffset="2" xadvance="8"/></chars>
    <kernings><kerning first="49" second="50" amount="-3"/></kernings></font>)";

class BitmapFontTest : public Canvas {
protected:
    /// The picture lies within an atlas of other, blue things.
    static Ref<Texture> texture() {
        // 24 by 16 pixels of blue with the two squares from (4, 4) to (19, 11). Places in the
        // description count from the corner of the region, so any blue in a drawing means that the
        // offset was lost.
        std::vector<std::uint32_t> colors(24 * 16, 0xFF0000FF);
        for (std::size_t y = 4; y < 12; ++y)
            for (std::size_t x = 4; x < 20; ++x)
                colors[y * 24 + x] = x < 12 ? 0xFFFF0000 : 0xFF00FF00;
        return Texture::fromRegion(Texture::fromBitmap(pixels(24, colors)), {4, 4, 16, 8});
    }
    // The registry outlives the test, so the name is cleared for the next one.
    ~BitmapFontTest() override { BitmapFont::add("digits", nullptr); }
};

}

TEST_F(BitmapFontTest, DrawsFromItsRegionAtAnySize) {
    BitmapFont::add("digits", make<BitmapFont>(description, texture()));
    const auto format = make<TextFormat>();
    format->color = 0xFFFFFF;
    format->face = "digits";
    const auto label = make<TextView>("12", format);
    // The width is 10 for "1", less 3 for the kerning, plus 8 for "2", which makes 15.
    EXPECT_EQ(label->measure(), (Point{15, 12}));
    draw(label);
    // The red square covers x from 1 to 8, but the green one starts at 10 - 3 = 7 and hides its
    // last two columns.
    EXPECT_TRUE(shows(0xFF0000, Rectangle{1, 2, 6, 8}));
    EXPECT_TRUE(shows(0x00FF00, Rectangle{7, 2, 8, 8})) << "drawn in order, closer by the kerning";
    EXPECT_TRUE(shows(0, Rectangle{0, 0, 1, 12}));

    const auto large = make<TextFormat>(20, 0x808080);
    large->bitmapFont = BitmapFont::find("digits");
    large->letterSpacing = 5;
    label->setFormat(large);
    // At twice the size the text is 30 wide. The letter spacing is not scaled and adds 5 after
    // each character, which makes 40.
    EXPECT_EQ(label->measure(), (Point{40, 24}));
    draw(label);
    // The square now covers 2 to 18 across and 4 to 20 down. The area checked stays one pixel
    // inside, away from smoothed edges, and the grey text colour halves the red.
    EXPECT_TRUE(shows(0x800000, Rectangle{3, 5, 14, 14}, 3));
}

TEST_F(BitmapFontTest, BorrowsWhatItLacks) {
    const auto format = make<TextFormat>(20, 0x000000);
    format->bitmapFont = make<BitmapFont>(description, nullptr);
    const auto label = make<TextView>("1龙", format);
    // "1" takes 20 from the description and the other character, which the description lacks,
    // takes 20 from another font.
    EXPECT_NEAR(label->measure().x, 40, 0.01);
    draw(label, 0xFFFFFF);
    EXPECT_FALSE(shows(0xFFFFFF, Rectangle{20, 0, 20, 24}));
    EXPECT_TRUE(shows(0xFFFFFF, Rectangle{0, 0, 20, 24})) << "a missing picture draws nothing";
}

TEST(BitmapFont, RefusesADamagedDescription) {
    EXPECT_THROW(make<BitmapFont>("<font><chars>", nullptr), FormatError);
}
