/*
 * Checks a Painter that keeps the last frame and redraws only what changed. `show` issues the same
 * few draws for every scene, so scenes differ just in the fields given. The picture is compared
 * with that of a new Painter, which has nothing to keep, and the number of draw calls tells how
 * much was really redrawn.
 */
#include "support/Canvas.h"

namespace engine {

class FrameKeeperTest : public Canvas {
protected:
    struct Scene {
        double x = 4;
        double angle = 0;
        double alpha = 1;
        std::uint32_t color = 0xFF0000;
        std::uint32_t background = 0x204060;
        bool hasBars = false;
        bool hasMore = false;
    };

    /// A few things above each other, of which one moves.
    void show(Painter& target, const Scene& scene) {
        const Rectangle viewport = scene.hasBars ? Rectangle{6, 0, width - 12, height} : Rectangle{0, 0, width, height};
        target.begin(width, height, viewport, scene.background);
        // One draw call for each picture.
        DrawList::texturesPerBatch = 1;
        target.draw(*ground, {0, 20, 60, 20});
        {
            const double cosine = std::cos(scene.angle), sine = std::sin(scene.angle);
            // Turns by `angle` around the mover's origin and then moves that origin to (x, 16).
            const Painter::Scope moved(target, {cosine, sine, -sine, cosine, scene.x, 16}, scene.alpha);
            target.draw(*mover, {-2.5, -2.5, 7.3, 7.3}, scene.color);
        }
        target.draw(*cover, {0, 18, 30, 4});
        target.draw(*distant, {50, 2, 8, 8});
        if (scene.hasMore)
            target.fill({40, 0, 5, 5}, 0xFFFFFF);
        target.end();
    }

    const Ref<Texture> ground = plain(0x408040), mover = plain(0xFFFFFF), distant = plain(0x00FFFF);
    const Ref<Texture> cover = Texture::fromBitmap(pixels(1, {0x80FFFF00}));
};

TEST_F(FrameKeeperTest, ShowsTheSameWhereverItKeepsTheRestOfTheLastFrame) {
    // Each scene builds on the one before it, so the order matters. The list includes broken
    // positions, an exact repeat, a mover partly off the edge, an added draw, and changes of
    // background, viewport and colour.
    const Scene scenes[]{
        {},
        {.x = 5},
        {.x = 9.4, .angle = 0.4},
        {.x = 9.4, .angle = 0.5, .alpha = 0.5},
        {.x = 9.4, .angle = 0.5, .alpha = 0.5},
        {.x = -3},
        {.x = 12, .hasMore = true},
        {.x = 13, .background = 0x802000},
        {.x = 6, .hasBars = true},
        {.x = 1, .hasBars = true},
        {.x = 55, .hasBars = true},
        {.x = 55, .color = 0x0000FF, .hasBars = true},
    };
    for (const Scene& scene : scenes) {
        SCOPED_TRACE("scene " + std::to_string(&scene - scenes));
        show(painter, scene);
        const Bitmap kept = painter.capture();
        window.present();
        Painter fresh;
        show(fresh, scene);
        // Compared without tolerance: a stale or doubly blended pixel along the redrawn area is a
        // failure.
        EXPECT_EQ(kept.pixels, fresh.capture().pixels);
    }
}

TEST_F(FrameKeeperTest, DrawsOnlyWhatLiesWhereSomethingChanged) {
    const auto callsFor = [this](const Scene& scene) {
        show(painter, scene);
        return painter.drawCount();
    };
    // Ground, mover, cover and distant make one call each.
    EXPECT_EQ(callsFor({.x = 4}), 4);
    EXPECT_EQ(callsFor({.x = 5}), 4) << "the copy to build on is drawn first";
    // The mover spans y 13.5 to 20.8, which touches the cover at 18 and the ground at 20. The
    // distant picture ends at y 10 and is left alone.
    EXPECT_EQ(callsFor({.x = 6}), 3) << "the distant one stays";
    EXPECT_EQ(callsFor({.x = 6}), 0);
    // The four draws and the new fill: with another draw in the list the whole scene is drawn
    // again.
    EXPECT_EQ(callsFor({.x = 6, .hasMore = true}), 5);
}

TEST_F(FrameKeeperTest, ShowsAnUnchangedFrameAgainWhateverWasDrawnSince) {
    show(painter, {.x = 4});
    show(painter, {.x = 5});
    const Bitmap before = painter.capture();
    // Draws something else with another Painter, so the repeated frame must come from what
    // `painter` kept, not from whatever was drawn last.
    Painter other;
    show(other, {.x = 40, .background = 0x802000});
    show(painter, {.x = 5});
    EXPECT_EQ(painter.capture().pixels, before.pixels);
}

TEST_F(FrameKeeperTest, ShowsNewPixelsOfAPictureThatStaysInPlace) {
    for (const std::uint32_t color : {0xFF0000U, 0x00FF00U, 0x0000FFU}) {
        // The draws are identical in each round and only the texture's content differs, so
        // comparing the draws alone would leave the old colour on screen.
        ground->update(pixels(8, std::vector(64, 0xFF000000 | color)), 0, 0);
        show(painter, {});
        picture = painter.capture();
        // This point lies on the ground picture, clear of mover and cover.
        EXPECT_TRUE(shows(color, 40, 30));
    }
}

}
