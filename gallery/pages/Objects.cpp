/*
 * Shows what plain display objects can do: be turned, mirrored, tinted, faded, clipped, grouped,
 * flattened or batched, and be loaded into a given space. Two helpers make a wheel and a row of
 * bars and hand them back without a place. showObjects puts these and the cards on the page, each
 * under its caption.
 */
#include "engine/controls/ImageLoader.h"
#include "engine/display/Quad.h"
#include "engine/display/QuadBatch.h"
#include "engine/storage/Files.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

Ref<Container> makeWheel() {
    const auto wheel = make<Container>();
    for (int i = 0; i < 12; ++i) {
        const auto spoke = make<Quad>(70, 10, i % 2 ? 0xF2A01C : 0x2468DC);
        // The pivot lies 10 to the left of the spoke and at half its height, so all spokes turn
        // around one hub and reach from 10 to 80 away from it. Twelve steps of 30 degrees close
        // the circle.
        spoke->setPivot(-10, 5);
        spoke->setRotation(radians(i * 30));
        wheel->addChild(spoke);
    }
    return wheel;
}

Ref<QuadBatch> makeBars() {
    const auto bars = make<QuadBatch>();
    for (int i = 0; i < 14; ++i) {
        // The absolute value keeps the heights between 40 and 100. Taking them from 100 puts every
        // bar on the same ground: the first is 40 high and starts at 60.
        const double height = 40 + 60 * std::abs(std::sin(i * 0.6));
        bars->addRectangle({i * 10.0, 100 - height, 8, height}, i % 2 ? 0x52B45A : 0x9C6ADE);
    }
    return bars;
}

}

void showObjects(Page& page) {
    page.note(0, 0, "As it is");
    page.putCard(0, 28, 170);

    page.note(156, 0, "Turned around its middle");
    Image* const turned = page.putCard(230, 113, 130);
    // The pivot counts in the picture's own size, before scaling. It is also the point that stands
    // at the given place, so 230, 113 is the middle of the card.
    turned->setPivot(135, 184);
    turned->setRotation(radians(15));

    page.note(340, 0, "Mirrored");
    Image* const mirrored = page.putCard(340 + 125, 28, 170);
    // The sign flips the card around its left edge, so it now reaches to the left of its place.
    // The 125 added to x makes up for its width.
    mirrored->setScaleX(-mirrored->scaleX());

    page.note(496, 0, "Tinted");
    page.putCard(496, 28, 170)->setColor(0x70C0FF);

    page.note(652, 0, "Half transparent");
    page.putCard(652, 28, 170)->setAlpha(0.5);

    page.note(0, 230, "Clipped to a part");
    page.putCard(0, 258, 170)->setClip({60, 80, 150, 180});

    page.note(156, 230, "A container, turned as one");
    Container* const hand = page.put(236, 400, make<Container>());
    for (int i = 0; i < 3; ++i) {
        const auto card = make<Image>(Page::card(Page::cards[static_cast<std::size_t>(i)]));
        // The pivot lies far down, so the cards fan out around a common point as in a hand, at
        // -22, 0 and 22 degrees.
        card->setPivot(135, 520);
        card->setScale(0.32);
        card->setRotation(radians((i - 1) * 22));
        card->setY(30);
        hand->addChild(card);
    }

    page.note(380, 230, "Kept as one drawing");
    // Flattened when all twelve spokes are in it, as none of them changes later.
    page.put(465, 340, makeWheel())->flatten();

    page.note(590, 230, "Many rectangles in one object");
    page.put(600, 290, makeBars());

    page.note(0, 460, "Loaded from a file into a given space, whole or filled");
    for (const bool isWhole : {true, false}) {
        const double x = isWhole ? 0 : 230;
        // A dark area of the same size lies behind the picture and shows what the whole picture
        // leaves free.
        page.put(x, 488, make<Quad>(210, 170, 0x140D2E));
        ImageLoader* const loader = page.put(x, 488, make<ImageLoader>());
        loader->setSource((files::directories().application / "assets/resources/card/2009.jpg").string());
        loader->setSize(210, 170);
        loader->setKeepAspect(isWhole);
    }
}

}
