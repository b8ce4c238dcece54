/*
 * Draws small scenes and compares the pixels with colours worked out by hand. A scene goes through
 * draw(), and shows() or picture then look at the result, so a scene that was changed must be
 * drawn again before it is checked. What no object covers stays black, which is why a half
 * transparent colour comes out at half its strength.
 */
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/SlicedImage.h"
#include "engine/render/BlurFilter.h"
#include "support/Canvas.h"

namespace engine {

class Drawings : public Canvas {
protected:
    template <class T>
    static Ref<T> at(Ref<T> object, double x, double y) {
        object->setPosition(x, y);
        return object;
    }
};

TEST_F(Drawings, NestedObjectsAddUpTheirPlaceAndTransparency) {
    const auto outer = at(make<Container>(), 10, 10);
    const auto inner = outer->addChild(at(make<Container>(), 5, 0));
    const auto quad = inner->addChild(at(make<Quad>(4, 4, 0xFFFFFF), 1, 1));
    outer->setScale(2);
    outer->setAlpha(0.5);
    inner->setAlpha(0.5);
    draw(outer);
    // 10 + 2 * (5 + 1) = 22 across and 10 + 2 * 1 = 12 down. The two alphas multiply to 0.25,
    // which turns white into 0x40.
    EXPECT_TRUE(shows(0x404040, {22, 12, 8, 8}));
    EXPECT_TRUE(shows(0, 21, 12));
    EXPECT_TRUE(shows(0, 30, 12));
    quad->setVisible(false);
    draw(outer);
    EXPECT_TRUE(shows(0, {0, 0, width, height}));
}

TEST_F(Drawings, SlicedPicturesHaveNoSeams) {
    // A rim of one pixel around a middle of another colour, all half transparent: any overlap or gap would show.
    const std::uint32_t rim = 0x80FF0000, middle = 0x8000FF00;
    const auto texture = Texture::fromBitmap(pixels(3, {rim, rim, rim, rim, middle, rim, rim, rim, rim}));
    const auto image = make<SlicedImage>(SlicedTexture::grid(texture, {1, 1, 1, 1}), 4);
    for (const double scale : {1.0, 1.37, 0.77}) {
        for (const double offset : {0.0, 0.5}) {
            image->setPosition(4 + offset, 4 + offset);
            image->setScale(scale);
            // Sets the size before scaling, so the drawn picture is 30 * scale wide. The rim takes
            // 4 units on either side, which leaves 22 * scale for the middle.
            image->setWidth(30);
            image->setHeight(20);
            draw(image);
            SCOPED_TRACE(std::to_string(scale) + " at " + std::to_string(offset));
            const double left = 4 + offset, border = 4 * scale;
            // Rounds inwards to pixels that lie wholly in the middle: at scale 1.37 and offset 0.5
            // it begins at 9.98, so the check starts at 10 and covers 29 of 30.14.
            const Rectangle inside{std::ceil(left + border), std::ceil(left + border), std::floor(22 * scale) - 1,
                                   std::floor(12 * scale) - 1};
            EXPECT_TRUE(shows(0x008000, inside));
            EXPECT_TRUE(shows(0x800000, {std::ceil(left), std::ceil(left), std::floor(30 * scale) - 1, 2}));
            EXPECT_TRUE(shows(0x800000, {std::ceil(left), std::ceil(left), 2, std::floor(20 * scale) - 1}));
        }
    }
}

TEST_F(Drawings, SlicesAlongOneDirectionKeepTheirEnds) {
    const auto texture = Texture::fromBitmap(pixels(3, {0xFFFF0000, 0xFF00FF00, 0xFF0000FF}));
    const auto image = make<SlicedImage>(SlicedTexture::alongX(texture, 1, 1));
    EXPECT_EQ(image->width(), 3);
    image->setWidth(40);
    image->setHeight(6);
    draw(image);
    EXPECT_TRUE(shows(0xFF0000, {0, 0, 1, 6}));
    EXPECT_TRUE(shows(0x00FF00, {1, 0, 38, 6}));
    EXPECT_TRUE(shows(0x0000FF, {39, 0, 1, 6}));
    // The ends ask for 1 pixel each but there is only 1 in all, so they have to shrink and not
    // spill over.
    image->setWidth(1);
    draw(image);
    EXPECT_TRUE(shows(0, {1, 0, 40, 6})) << "ends that do not fit share what there is";
}

TEST_F(Drawings, TurnedObjectsHaveSmoothEdgesAndTurnedNeighboursNoSeam) {
    // How many pixels are neither white nor black.
    const auto softPixels = [&] {
        // Looks at the red channel alone, four bytes apart, and forgives a rounding error of 2 at
        // either end.
        int count = 0;
        for (std::size_t i = 0; i < picture.pixels.size(); i += 4)
            count += picture.pixels[i] > 2 && picture.pixels[i] < 253;
        return count;
    };
    const auto group = at(make<Container>(), 32, 24);
    const auto quad = group->addChild(make<Quad>(20, 20));
    quad->setPivot(10, 10);
    // These turns put the edges back on whole pixels, so no smoothing may show.
    for (const double degrees : {0, 90, 270}) {
        quad->setRotation(radians(degrees));
        draw(group);
        EXPECT_EQ(softPixels(), 0) << degrees;
    }
    quad->setRotation(radians(20));
    draw(group);
    EXPECT_GT(softPixels(), 60) << "about one for each pixel of the edges";
    EXPECT_TRUE(shows(0xFFFFFF, {26, 18, 12, 12}));
    const auto line = group->addChild(at(make<Quad>(60, 1), 0, 0));
    quad->setVisible(false);
    line->setPivot(30, 0.5);
    line->setRotation(radians(45));
    draw(group);
    // (40, 32) is 8 to the right and 8 down from the pivot, so the line at 45 degrees runs through
    // it.
    EXPECT_GT(picture.at(40, 32)[0], 200) << "a thin line keeps its middle";

    group->removeChildren();
    // The two halves meet at x 0. If both softened that shared edge, the black ground would show
    // through along it.
    group->addChild(at(make<Quad>(10, 20), -10, -10));
    group->addChild(at(make<Quad>(10, 20), 0, -10));
    group->setRotation(radians(20));
    draw(group);
    EXPECT_TRUE(shows(0xFFFFFF, {26, 18, 12, 12}));
}

TEST_F(Drawings, FlattenedContainersBringBackTheirBlurredPartsAfterALostContext) {
    const auto group = make<Container>();
    const auto quad = group->addChild(at(make<Quad>(30, 30, 0xFF0000), 5, 5));
    quad->setFilter(make<BlurFilter>(2, 2));
    group->flatten();
    draw(group);
    EXPECT_TRUE(shows(0xFF0000, 20, 20));
    // No new flatten follows, so whatever the blur had kept in the old context has to be made
    // again by drawing alone.
    window.renewContext();
    draw(group);
    EXPECT_TRUE(shows(0xFF0000, 20, 20));
}

TEST_F(Drawings, FlattenedContainersKeepTheirDrawing) {
    const auto group = at(make<Container>(), 10, 10);
    const auto quad = group->addChild(make<Quad>(8, 8, 0xFF0000));
    group->addChild(at(make<Quad>(8, 8, 0x00FF00), 4, 0))->setAlpha(0.5);
    group->flatten();
    draw(group);
    EXPECT_TRUE(shows(0xFF0000, {10, 10, 4, 8}));
    EXPECT_TRUE(shows(0x7F8000, {14, 10, 4, 8}));
    // A flattened group ignores this until the next flatten, while its own scale and alpha still
    // apply: the picture stays red, at half strength and twice as large.
    quad->setColor(0x0000FF);
    group->setScale(2);
    group->setAlpha(0.5);
    draw(group);
    EXPECT_TRUE(shows(0x800000, {10, 10, 8, 16})) << "unchanged but for the container itself";
    group->flatten();
    draw(group);
    EXPECT_TRUE(shows(0x000080, {10, 10, 8, 16}));
    group->unflatten();
    quad->setColor(0xFFFFFF);
    draw(group);
    EXPECT_TRUE(shows(0x808080, {10, 10, 8, 16}));
}

TEST_F(Drawings, ClipsCutWhatLiesOutside) {
    const auto group = at(make<Container>(), 10, 10);
    group->addChild(at(make<Quad>(100, 100, 0xFFFFFF), -50, -50));
    group->setClip({0, 0, 5, 5});
    group->setScale(2);
    draw(group);
    EXPECT_TRUE(shows(0xFFFFFF, {10, 10, 10, 10}));
    EXPECT_TRUE(shows(0, {0, 0, width, 10}));
    EXPECT_TRUE(shows(0, {20, 0, 10, 30}));

    // A width of zero hides everything; it must not be taken for no clip at all.
    group->setClip({0, 0, 0, 5});
    draw(group);
    EXPECT_TRUE(shows(0, {0, 0, width, 30})) << "an empty bar";
}

}
