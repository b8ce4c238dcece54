/*
 * Checks the geometry of the display tree without drawing anything: sizes and bounds under scale,
 * turning and pivot, the way between coordinate spaces, the order of children, and which object a
 * point hits. Positions are given in the parent's space, so the expected numbers follow from
 * walking up or down the chain of parents. Children are ordered from bottom to top, and a hit test
 * prefers the topmost.
 */
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/QuadBatch.h"
#include "engine/display/Stage.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// Sines and cosines leave tiny rounding errors, so an exact comparison could fail after a turn.
void expectNear(const Rectangle& found, const Rectangle& wanted) {
    EXPECT_NEAR(found.x, wanted.x, 1e-9);
    EXPECT_NEAR(found.y, wanted.y, 1e-9);
    EXPECT_NEAR(found.width, wanted.width, 1e-9);
    EXPECT_NEAR(found.height, wanted.height, 1e-9);
}

template <class T>
Ref<T> at(Ref<T> object, double x, double y) {
    object->setPosition(x, y);
    return object;
}

}

TEST(DisplayObject, SizeFollowsScaleAndTurning) {
    const auto quad = make<Quad>(10, 20);
    quad->setWidth(30);
    EXPECT_EQ(quad->scaleX(), 3);
    quad->setScaleX(-3);
    EXPECT_EQ(quad->width(), 30);
    // The width is 10 times scaleX without its sign, so 20 needs a factor of 2, and the minus from
    // before is kept.
    quad->setWidth(20);
    EXPECT_EQ(quad->scaleX(), -2) << "a mirrored object stays mirrored";
    EXPECT_EQ(quad->width(), 20);

    for (const bool hasParent : {false, true}) {
        const auto parent = make<Container>();
        const auto turned = make<Quad>(10, 20);
        if (hasParent)
            parent->addChild(turned);
        turned->setRotation(std::numbers::pi / 2);
        EXPECT_NEAR(turned->width(), 20, 1e-9);
        EXPECT_NEAR(turned->height(), 10, 1e-9);
    }
}

TEST(DisplayObject, ScalesAndTurnsAroundItsPivot) {
    const auto quad = at(make<Quad>(10, 20), 100, 100);
    quad->setPivot(5, 10);
    expectNear(quad->bounds(), {95, 90, 10, 20});
    quad->setRotation(std::numbers::pi / 2);
    quad->setScale(2);
    // The pivot stays at (100, 100): turned and doubled, 10 by 20 becomes 40 by 20, reaching 20 to
    // the left and 10 up.
    expectNear(quad->bounds(), {80, 90, 40, 20});
}

TEST(DisplayObject, FindsTheWayBetweenAnyTwoSpaces) {
    const auto stage = make<Stage>(800, 600);
    const auto left = at(make<Container>(), 100, 50);
    const auto right = at(make<Container>(), 300, 50);
    const auto quad = at(make<Quad>(10, 10), 20, 0);
    left->setScale(2);
    right->setRotation(std::numbers::pi / 2);
    stage->addChild(left);
    stage->addChild(right);
    left->addChild(quad);
    expectNear(quad->boundsIn(stage.get()), {140, 50, 20, 20});
    // A point (x, y) in right lies at (300 - y, 50 + x) on the stage. The quad's 50 to 70 down the
    // stage therefore becomes x 0 to 20, and its 140 to 160 across becomes y 140 to 160.
    expectNear(quad->boundsIn(right.get()), {0, 140, 20, 20});
    expectNear(stage->boundsIn(left.get()), {-50, -25, 400, 300});
    const Point global = quad->localToGlobal({5, 5});
    EXPECT_EQ(global, (Point{150, 60}));
    EXPECT_EQ(quad->globalToLocal(global), (Point{5, 5}));
}

TEST(Container, CoversItsVisibleChildren) {
    const auto group = make<Container>();
    expectNear(at(group, 7, 7)->bounds(), {7, 7, 0, 0});
    group->addChild(at(make<Quad>(10, 10), 5, 5));
    const auto far = group->addChild(at(make<Quad>(10, 10), 95, 5));
    EXPECT_EQ(group->width(), 100);
    // From 5 to 105 the children span 100, so 200 needs a scale of 2. With far hidden, 10 * 2
    // remains.
    group->setWidth(200);
    EXPECT_EQ(group->scaleX(), 2);
    far->setVisible(false);
    EXPECT_EQ(group->width(), 20);
}

TEST(Container, OrdersItsChildren) {
    const auto group = make<Container>();
    const auto other = make<Container>();
    std::vector<Ref<Quad>> quads;
    for (const char* name : {"a", "b", "c"}) {
        quads.push_back(make<Quad>(1, 1));
        quads.back()->setName(name);
        group->addChild(quads.back());
    }
    const auto order = [&] {
        std::string names;
        for (const auto& child : group->children())
            names += child->name();
        return names;
    };
    group->addChild(quads[0]);
    EXPECT_EQ(order(), "bca") << "added again, it moves to the top";
    group->setChildIndex(quads[0].get(), 0);
    // The group already holds c, so it is moved from the end to place 1 and not held twice.
    group->addChildAt(quads[2], 1);
    EXPECT_EQ(order(), "acb");
    other->addChild(quads[2]);
    EXPECT_EQ(order(), "ab");
    EXPECT_EQ(quads[2]->parent(), other.get());
    EXPECT_EQ(group->childByName("b"), quads[1].get());
    EXPECT_FALSE(group->removeChildAt(9));
    EXPECT_EQ(group->childIndex(quads[2].get()), -1);
}

TEST(Container, RefusesToHoldItselfOrItsParents) {
    const auto outer = make<Container>();
    const auto inner = outer->addChild(make<Container>());
    EXPECT_THROW(inner->addChild(outer), std::invalid_argument);
    EXPECT_THROW(inner->addChild(inner), std::invalid_argument);
    // Both refusals leave the tree as it was; a move broken off halfway could have cut inner off
    // from outer.
    EXPECT_EQ(inner->parent(), outer.get());
    EXPECT_EQ(inner->childCount(), 0u);
}

TEST(HitTest, MeetsTheTopmostTouchableThingUnderThePoint) {
    const auto stage = make<Stage>(100, 100);
    const auto group = stage->addChild(at(make<Container>(), 10, 10));
    const auto below = group->addChild(make<Quad>(50, 50));
    const auto above = group->addChild(at(make<Quad>(20, 20), 10, 10));
    const auto hit = [&](double x, double y) { return stage->hitTest({x, y}); };
    // On the stage, below covers 10 to 60 and above covers 20 to 40, so this point lies in both.
    EXPECT_EQ(hit(25, 25), above);
    EXPECT_EQ(hit(15, 15), below);
    EXPECT_EQ(hit(5, 5), stage.get());

    above->setAlpha(0);
    EXPECT_EQ(hit(25, 25), above) << "transparent, but still there";
    above->setTouchable(false);
    EXPECT_EQ(hit(25, 25), below);
    above->setTouchable(true);
    above->setVisible(false);
    EXPECT_EQ(hit(25, 25), below);
    // The clip is given in the group's own space and so covers 10 to 20 on the stage. (25, 25)
    // still lies on below, but outside the clip.
    group->setClip({0, 0, 10, 10});
    EXPECT_EQ(hit(15, 15), below);
    EXPECT_EQ(hit(25, 25), stage.get());
    group->setClip({0, 0, 0, 100});
    EXPECT_EQ(hit(15, 15), stage.get()) << "nothing of it is left";
    group->removeClip();
    group->setTouchable(false);
    EXPECT_EQ(hit(15, 15), stage.get());
    group->setTouchable(true);
    // A scale of 0 cannot be inverted, so there is no local point to look up and the quad has to
    // count as missed.
    below->setScaleX(0);
    EXPECT_EQ(hit(15, 15), stage.get()) << "squeezed to nothing";
}

TEST(HitTest, FollowsTheOpaquePartsOfPicturesAndBatches) {
    Bitmap mask(2, 1);
    // Even the faintest alpha, 1 of 255, counts as opaque. The two mask pixels are stretched over
    // a width of 10, so x 4 meets the first and x 6 the second, while x 10 is just past the edge.
    mask.at(1, 0)[3] = 1;
    const auto image = make<Image>(Texture::fromBitmap(Bitmap(10, 10)));
    image->setHitMask(make<HitMask>(mask));
    EXPECT_FALSE(image->hitTest({4, 5}));
    EXPECT_TRUE(image->hitTest({6, 5}));
    EXPECT_FALSE(image->hitTest({10, 5}));

    const auto veil = make<QuadBatch>();
    EXPECT_FALSE(veil->hitTest({0, 0}));
    veil->addRectangle({0, 0, 10, 30}, 0);
    veil->addRectangle({20, 0, 10, 30}, 0);
    EXPECT_EQ(veil->width(), 30);
    EXPECT_TRUE(veil->hitTest({5, 5}));
    EXPECT_FALSE(veil->hitTest({15, 5})) << "the hole lets touches through";
}

TEST(Image, KeepsItsSizeWhenThePictureChanges) {
    const auto image = make<Image>();
    EXPECT_EQ(image->width(), 0);
    image->setScale(2);
    image->setTexture(Texture::fromBitmap(Bitmap(10, 10)));
    EXPECT_EQ(image->width(), 20);
    image->setTexture(Texture::fromBitmap(Bitmap(30, 30)));
    EXPECT_EQ(image->width(), 20);
    // Until now the first picture's 10 * 2 = 20 held. Readjusting takes the new picture's 30 as it
    // is, not doubled.
    image->readjustSize();
    EXPECT_EQ(image->width(), 30);
}

}
