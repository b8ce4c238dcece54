/*
 * Checks what Painter puts on the canvas: blending, tinting, clipping, texture regions, batching,
 * recorded drawings and the viewport. The tests draw through a callback and then compare areas of
 * the captured picture with worked-out colours. Positions just outside an area are checked as
 * well, since a wrong clip or region shows there first.
 */
#include "support/Canvas.h"

namespace engine {

TEST_F(Canvas, BlendsColoursTheWayTheModeSays) {
    struct Case {
        BlendMode mode;
        std::uint32_t color;
        double alpha;
        std::uint32_t result;
    };
    constexpr std::uint32_t background = 0x804020;
    // Worked out per channel over 0x80, 0x40, 0x20. Blue at half alpha gives 0x40, 0x20 and 0x10 +
    // 0x80 = 0x90. Screen adds and takes off the product, as in 0x80 + 0x80 - 0x40 = 0xC0. Erasing
    // with half alpha halves the background.
    const Case cases[]{
        {BlendMode::Normal, 0xFF0000, 1, 0xFF0000},   {BlendMode::Normal, 0x0000FF, 0.5, 0x402090},
        {BlendMode::Add, 0x102030, 1, 0x906050},      {BlendMode::Add, 0x202020, 0.5, 0x905030},
        {BlendMode::Multiply, 0x80FF00, 1, 0x404000}, {BlendMode::Screen, 0x808080, 1, 0xC0A090},
        {BlendMode::Erase, 0xFFFFFF, 0.5, 0x402010},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE("case " + std::to_string(&test - cases));
        draw(
            [&](Painter& target) {
                target.setBlendMode(test.mode);
                const Painter::Scope faded(target, Matrix(), test.alpha);
                target.fill({0, 0, 10, 10}, test.color);
            },
            background);
        EXPECT_TRUE(shows(test.result, 5, 5));
        // Two pixels beyond the fill, where the mode must not have touched anything.
        EXPECT_TRUE(shows(background, 12, 5));
    }
}

TEST_F(Canvas, TintsAndFadesPicturesWithSoftEdges) {
    const auto soft = Texture::fromBitmap(pixels(1, {0x80FFFFFF}));
    draw([&](Painter& target) {
        target.draw(*soft, {0, 0, 10, 10}, 0xFF8000);
        const Painter::Scope faded(target, Matrix(), 0.5);
        target.draw(*soft, {20, 0, 10, 10});
    });
    // Half-transparent white over black: the tint's 0xFF becomes 0x80 and its 0x80 becomes 0x40.
    // Applying alpha twice would leave red at 0x40. The second picture is faded by another half,
    // hence 0x40 throughout.
    EXPECT_TRUE(shows(0x804000, 5, 5));
    EXPECT_TRUE(shows(0x404040, 25, 5));
}

TEST_F(Canvas, KeepsDrawingInsideNestedClips) {
    const auto turned = [](double angle) {
        return Matrix{std::cos(angle), std::sin(angle), -std::sin(angle), std::cos(angle), 20, 20};
    };
    for (const double angle : {0.0, 0.3, std::numbers::pi / 2}) {
        draw([&](Painter& target) {
            const Painter::Scope outer(target, Matrix());
            ASSERT_TRUE(target.clip({10, 10, 20, 20}));
            {
                const Painter::Scope inner(target, Matrix());
                ASSERT_TRUE(target.clip({20, 0, 40, 20}));
                // A clip that leaves nothing reports false and the earlier clip stays in force, as
                // the red drawn after it still appears.
                EXPECT_FALSE(target.clip({0, 30, 5, 5})) << "nothing is left to draw in";
                const Painter::Scope piece(target, turned(angle));
                // Large enough to cover the clip at every angle tested, so the clip alone decides
                // the shape: x 20 to 30 and y 10 to 20, where both rectangles overlap.
                target.fill({-40, -40, 80, 80}, 0xFF0000);
            }
            // The inner scope has ended, so the outer clip counts again and cuts this to x 10 to
            // 15 and y 10 to 30.
            target.fill({0, 0, 15, 48}, 0x00FF00);
        });
        SCOPED_TRACE(angle);
        EXPECT_TRUE(shows(0xFF0000, {20, 10, 10, 10}));
        EXPECT_TRUE(shows(0x00FF00, {10, 10, 5, 20}));
        for (const Point outside : {Point{19, 15}, {30, 15}, {25, 9}, {25, 20}, {9, 15}, {12, 30}})
            EXPECT_TRUE(shows(0, int(outside.x), int(outside.y)));
    }
}

TEST_F(Canvas, CutsTheTextureAlongWithTheClippedPicture) {
    const auto stripes = Texture::fromBitmap(pixels(4, {0xFFFF0000, 0xFF00FF00, 0xFF0000FF, 0xFFFFFFFF}));
    for (const double direction : {1.0, -1.0}) {
        draw([&](Painter& target) {
            target.clip({1, 0, 2, 1});
            // For -1 the matrix maps x to 4 - x, which keeps the picture in place but reverses the
            // stripes. The clip leaves the middle two, green and blue, which then swap.
            const Painter::Scope mirrored(target, {direction, 0, 0, 1, direction < 0 ? 4.0 : 0.0, 0});
            target.draw(*stripes, {0, 0, 4, 1});
        });
        EXPECT_TRUE(shows(0, 0, 0));
        EXPECT_TRUE(shows(direction > 0 ? 0x00FF00 : 0x0000FF, 1, 0));
        EXPECT_TRUE(shows(direction > 0 ? 0x0000FF : 0x00FF00, 2, 0));
        EXPECT_TRUE(shows(0, 3, 0));
    }
}

TEST_F(Canvas, EnlargedRegionShowsNothingOfItsNeighbours) {
    // A green block of two by three in a red sheet. Smoothing that reads beyond the region while
    // enlarging would mix red into its edges.
    std::vector<std::uint32_t> sheet(8 * 8, 0xFFFF0000);
    for (const std::size_t row : {2, 3, 4})
        for (const std::size_t column : {3, 4})
            sheet[row * 8 + column] = 0xFF00FF00;
    const auto region = Texture::fromRegion(Texture::fromBitmap(pixels(8, sheet)), {3, 2, 2, 3});
    for (const double size : {2.0, 3.0, 7.0, 28.0}) {
        draw([&](Painter& target) { target.draw(*region, {4, 4, size, size * 1.5}); });
        SCOPED_TRACE(size);
        // Size 7 gives a height of 10.5; the half-covered last row is left out of the check.
        EXPECT_TRUE(shows(0x00FF00, {4, 4, size, std::floor(size * 1.5)}));
    }
}

TEST_F(Canvas, PutsTrimmedPicturesWhereTheyWereBeforeTrimming) {
    const auto sheet = plain(0x00FF00);
    // Ten by ten pixels of which only four by two remain, at 3, 5.
    const auto trimmed = Texture::fromRegion(sheet, {2, 2, 4, 2}, Rectangle{-3, -5, 10, 10});
    EXPECT_EQ(trimmed->width(), 10);
    // Ten pixels drawn over twenty doubles everything: the remaining piece starts at 10 + 3 * 2 =
    // 16 and 10 + 5 * 2 = 20 and measures 8 by 4.
    draw([&](Painter& target) { target.draw(*trimmed, {10, 10, 20, 20}); });
    EXPECT_TRUE(shows(0x00FF00, {16, 20, 8, 4}));
    for (const Point clear : {Point{15, 21}, {24, 21}, {20, 19}, {20, 24}})
        EXPECT_TRUE(shows(0, int(clear.x), int(clear.y)));

    // A part of it is told in the untrimmed picture's pixels, too.
    const auto part = Texture::fromRegion(trimmed, {0, 4, 5, 3});
    // The piece fills x 3 to 7 and y 5 to 7 of the untrimmed picture. The part takes x 0 to 5 and
    // y 4 to 7, so two by two pixels remain, at 3, 1.
    draw([&](Painter& target) { target.draw(*part, {0, 0, 5, 3}); });
    EXPECT_TRUE(shows(0x00FF00, {3, 1, 2, 2}));
    EXPECT_TRUE(shows(0, 2, 1));
    EXPECT_TRUE(shows(0, 3, 0));
}

TEST_F(Canvas, DrawsSeveralTexturesInOneCallAndAnyNumberInFew) {
    std::vector<Ref<Texture>> textures;
    for (std::uint32_t i = 1; i <= 20; ++i)
        textures.push_back(plain(i * 10));
    const auto drawFirst = [&](std::size_t count) {
        draw([&](Painter& target) {
            // The second round returns to textures already used, which must not cost an extra call
            // while they all fit into one.
            for (int round = 0; round < 2; ++round)
                for (std::size_t i = 0; i < count; ++i)
                    target.draw(*textures[i], {double(i) * 3, double(round) * 3, 3, 3});
        });
        for (std::size_t i = 0; i < count; ++i)
            EXPECT_TRUE(shows(std::uint32_t(i + 1) * 10, int(i) * 3 + 1, 4, 0));
    };
    drawFirst(8);
    EXPECT_EQ(painter.drawCount(), 1);
    drawFirst(20);
    // With eight textures to a call, twenty need three calls a round, which makes six for both.
    EXPECT_LE(painter.drawCount(), 6);
}

TEST_F(Canvas, ReplaysADrawingElsewhereFadedClippedAndRecoloured) {
    const auto texture = plain(0x00FF00);
    Ref<RefCounted> recorded;
    draw([&](Painter& target) {
        const Painter::Scope scope(target, {2, 0, 0, 2, 10, 0});
        // What is recorded keeps its own coordinates: replayed here it is doubled and moved by 10,
        // so the fill of 8 becomes 16 and the clip of 4 becomes 8. Below it appears at its plain
        // size.
        recorded = target.record([&](Painter& inner) {
            inner.fill({0, 0, 8, 8}, 0xFF0000);
            inner.clip({0, 0, 4, 4});
            inner.draw(*texture, {0, 0, 8, 8});
        });
        target.replay(*recorded);
    });
    EXPECT_TRUE(shows(0x00FF00, {10, 0, 8, 8}));
    EXPECT_TRUE(shows(0xFF0000, {18, 8, 8, 8}));

    draw([&](Painter& target) {
        // Keeps red and alpha; green turns black but stays as opaque as before, so it still covers
        // what lies beneath.
        const auto onlyRed =
            make<ColorMatrix>(std::array<float, 20>{1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0});
        target.clip({0, 0, 64, 6});
        const Painter::Scope scope(target, {1, 0, 0, 1, 30, 0}, 0.5);
        target.recolor(onlyRed, [&](Painter& inner) { inner.replay(*recorded); });
    });
    // The scope's alpha counts for each draw: red at half is 0x80, and black at half over that
    // leaves 0x40. Beyond the recorded clip only the red remains, at 0x80.
    EXPECT_TRUE(shows(0x400000, {30, 0, 4, 4})) << "half of the red below, covered by half of what was green";
    EXPECT_TRUE(shows(0x800000, {34, 4, 4, 2}));
    // The clip set before replaying ends at y 6 and holds for the recorded draws too.
    EXPECT_TRUE(shows(0, {30, 6, 8, 4}));
}

TEST_F(Canvas, LeavesTheBarsBesideTheViewportBlack) {
    painter.begin(width, height, {8, 0, 48, 48}, 0x123456);
    // Reaches past the viewport on both sides, from -20 to 80, so any spill would whiten the bars.
    painter.fill({-20, 10, 100, 10}, 0xFFFFFF);
    painter.end();
    picture = painter.capture();
    EXPECT_TRUE(shows(0x123456, {8, 0, 48, 10}));
    EXPECT_TRUE(shows(0xFFFFFF, {8, 10, 48, 10}));
    EXPECT_TRUE(shows(0, {0, 0, 8, 48}));
    EXPECT_TRUE(shows(0, {56, 0, 8, 48}));
}

}
