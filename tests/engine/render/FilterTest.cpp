/*
 * Draws small scenes with filters attached and checks single pixels or areas of the resulting
 * picture. Several tests change a filter or swap it and draw again, so they also cover whether the
 * change reaches the next picture. Blurred results are compared by brightness with some tolerance,
 * sharp ones by exact places.
 */
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/render/ColorMatrixFilter.h"
#include "engine/render/GlowFilter.h"
#include "engine/render/OutlineFilter.h"
#include "support/Canvas.h"

namespace engine {

class Filters : public Canvas {
protected:
    template <class T>
    static Ref<T> at(Ref<T> object, double x, double y) {
        object->setPosition(x, y);
        return object;
    }
    // The first byte is red, which suits the red glow and the white quad measured with it.
    int brightness(int x, int y) const { return picture.at(x, y)[0]; }
};

TEST_F(Filters, ColourMatrixRecoloursWholeControlsWithoutTouchingTheirAlpha) {
    const auto group = make<Container>();
    group->addChild(make<Quad>(20, 20, 0x00FF00));
    group->addChild(at(make<Image>(Texture::fromBitmap(pixels(1, {0x80FF0000}))), 0, 0))->setSize(10, 20);
    // Rows of five, one for each resulting channel. Three equal rows whose weights add up to 1
    // make grey, and the last row passes alpha through.
    const auto grey = make<ColorMatrixFilter>(std::array<float, 20>{
        0.3086f, 0.6094f, 0.082f, 0, 0, 0.3086f, 0.6094f, 0.082f, 0, 0, 0.3086f, 0.6094f, 0.082f, 0, 0, 0, 0, 0, 1, 0});
    group->setFilter(grey);
    group->setAlpha(0.5);
    draw(group);
    // Green weighs 0.6094, and 0.6094 * 255 * 0.5 is about 78, or 0x4E.
    EXPECT_TRUE(shows(0x4E4E4E, 15, 5));
    // The group's alpha goes to each child: red covers 0.5 * 0.5 = 0.25, and the remaining 0.75
    // shows green at half strength, which makes 77. Flattening the group before fading it would
    // give about 58.
    const int overlay = int((0.25 * 0.3086 + 0.75 * 0.5 * 0.6094) * 255);
    EXPECT_TRUE(shows(std::uint32_t(overlay * 0x10101), 5, 5, 3)) << "half of half of a grey red over the rest";

    group->setAlpha(1);
    group->setFilter(nullptr);
    draw(group);
    EXPECT_TRUE(shows(0x00FF00, 15, 5));

    const auto faded = make<ColorMatrixFilter>();
    faded->adjustSaturation(-0.8);
    group->setFilter(faded);
    draw(group);
    EXPECT_TRUE(shows(0x78AB78, 15, 5));
    // Both children still fit into one draw call, so recolouring must not need a pass of its own.
    EXPECT_EQ(painter.drawCount(), 1);
}

TEST_F(Filters, GlowSurroundsTheObjectAndLeavesItSharp) {
    const auto quad = at(make<Quad>(16, 16, 0x0000FF), 24, 16);
    const auto glow = make<GlowFilter>(0xFF0000, 2, 1, 0.8);
    quad->setFilter(glow);
    draw(quad);
    EXPECT_TRUE(shows(0x0000FF, {24, 16, 16, 16}));
    EXPECT_TRUE(shows(0, 18, 24));

    // Changed on the filter while the quad holds it; the next draw has to show it without another
    // `setFilter`.
    glow->setBlurX(8);
    draw(quad);
    EXPECT_GT(brightness(23, 24), 150);
    EXPECT_GT(brightness(20, 24), brightness(17, 24));
    EXPECT_GT(brightness(18, 24), 20);
    // The quad covers x 24 to 39, so 20 and 43 both lie four pixels outside it.
    EXPECT_NEAR(brightness(20, 24), brightness(43, 24), 12) << "the same on both sides";
    EXPECT_TRUE(shows(0, 32, 11)) << "only sideways";

    const int full = brightness(21, 24);
    quad->setAlpha(0.5);
    draw(quad);
    EXPECT_NEAR(brightness(21, 24), full / 2, 4);
}

TEST_F(Filters, OutlineIsAnEdgeOnAnyGround) {
    const auto quad = at(make<Quad>(16, 16, 0xFF0000), 24, 16);
    quad->setFilter(make<OutlineFilter>(2));
    // On a coloured ground, as a black outline would be invisible on black.
    draw([&](Painter& target) { quad->paint(target); }, 0x8000FF);
    EXPECT_TRUE(shows(0xFF0000, {24, 16, 16, 16}));
    // The quad ends at 39 and 31, so two pixels of outline reach from 22 to 41 across and from 14
    // to 33 down. The last point is a corner, and 21 and 34 below are ground again.
    for (const Point edge : {Point{22, 24}, Point{41, 24}, Point{32, 14}, Point{32, 33}, Point{23, 15}})
        EXPECT_TRUE(shows(0, int(edge.x), int(edge.y)));
    EXPECT_TRUE(shows(0x8000FF, 21, 24));
    EXPECT_TRUE(shows(0x8000FF, 32, 34));

    quad->setFilter(make<OutlineFilter>(2, 0xFFE0C0));
    draw([&](Painter& target) { quad->paint(target); }, 0x8000FF);
    EXPECT_TRUE(shows(0xFF0000, {24, 16, 16, 16}));
    EXPECT_TRUE(shows(0xFFE0C0, 22, 24));
}

TEST_F(Filters, BlurSpreadsThePictureAndLosesNothing) {
    const auto quad = at(make<Quad>(8, 8, 0xFFFFFF), 28, 20);
    const auto light = [&] {
        int sum = 0;
        for (std::size_t i = 0; i < picture.pixels.size(); i += 4)
            sum += picture.pixels[i];
        return sum;
    };
    draw(quad);
    const int before = light();
    for (const double blur : {2.0, 6.0, 10.0}) {
        quad->setFilter(make<BlurFilter>(blur, blur));
        draw(quad);
        SCOPED_TRACE(blur);
        // The white quad adds up to 64 * 255 = 16320 in red; blurring may move that light about
        // but not lose more than a fifth of it.
        EXPECT_NEAR(light(), before, before * 0.2);
        EXPECT_GT(brightness(26, 24), 15);
        EXPECT_LT(brightness(29, 24), 250);
    }
    quad->setFilter(make<BlurFilter>(0, 0));
    draw(quad);
    EXPECT_TRUE(shows(0xFFFFFF, {28, 20, 8, 8}));
    EXPECT_TRUE(shows(0, 27, 20));
}

TEST_F(Filters, ManyFilteredObjectsAndNestedFiltersKeepTheirOwnPictures) {
    const auto group = make<Container>();
    // `%` binds before `<<` and that before `|`, so the colours alternate between 0x4000FF and
    // 0x8000FF.
    for (int i = 0; i < 4; ++i)
        group->addChild(at(make<Quad>(8, 8, 0x400000u << i % 2 | 0xFF), i * 16 + 4, 20))
            ->setFilter(make<BlurFilter>(1, 1));
    const auto onlyRed =
        make<ColorMatrixFilter>(std::array<float, 20>{1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0});
    // Removes the blue each quad carries, so blue left in the picture would mean the outer filter
    // was skipped.
    group->setFilter(onlyRed);
    for (int frame = 0; frame < 2; ++frame) {
        draw(group);
        for (int i = 0; i < 4; ++i)
            EXPECT_TRUE(shows(i % 2 ? 0x800000 : 0x400000, i * 16 + 8, 24, 4));
    }
}

TEST_F(Filters, OutliveTheirObjects) {
    const auto glow = make<GlowFilter>();
    // The quad dies at the end of this statement, so the change below must not reach for it.
    make<Quad>(1, 1)->setFilter(glow);
    glow->setBlurX(5);
    EXPECT_EQ(glow->blurX(), 5);
}

}
