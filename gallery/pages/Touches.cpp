/*
 * Demonstrates touch and wheel events on a drawing pad, a card that can be dragged and a ring with
 * a shaped touch area. Each helper places its object on the page and attaches listeners that hold
 * plain pointers to it. Positions and movements are taken in page coordinates, since the objects
 * they are applied to lie on the page.
 */
#include "engine/display/HitMask.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"
#include "engine/display/WheelEvent.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

constexpr const char* nameOf(TouchPhase phase) {
    switch (phase) {
    case TouchPhase::Began:
        return "began";
    case TouchPhase::Moved:
        return "moved";
    case TouchPhase::Stationary:
        return "stationary";
    case TouchPhase::Ended:
        return "ended";
    }
    // Reached only by a value outside the cases. Without a default, compilers can warn when a new
    // phase is not handled.
    return "";
}

/// Every touch leaves a trail that fades.
void putPad(Page& page) {
    page.note(0, 0, "Draw here, or turn the wheel");
    Quad* const pad = page.put(0, 28, make<Quad>(500, 380, 0x140D2E));
    pad->setName("pad");
    Label* const heard = page.put(12, 376, make<Label>());
    // The label lies over the pad and would otherwise take the touches meant for it.
    heard->setTouchable(false);

    pad->addEventListener(TouchEvent::type, [&page, heard](TouchEvent& event) {
        const Touch& touch = event.touch;
        const Point place = touch.positionIn(&page);
        heard->setText(std::string(nameOf(touch.phase)) + " at " + std::to_string(static_cast<int>(place.x)) + ", " +
                       std::to_string(static_cast<int>(place.y)));
        const auto dot = make<Image>(page.theme.picture("page-indicator-selected-skin"));
        dot->setPivot(9, 9);
        // The dot appears right under the finger and must not catch the touches that follow.
        dot->setTouchable(false);
        page.put(place.x, place.y, dot);
        const auto fade = make<Tween>(dot, 1);
        // Takes the dot out once it is invisible, so a long drawing does not pile up dots on the
        // page.
        fade->animate(property::alpha, 0)->onComplete([dot = dot.get()] { dot->removeFromParent(true); });
        // The fade advances with the page's clock and does not begin before it is added here.
        page.clock->add(fade);
    });
    pad->addEventListener(WheelEvent::type, [heard](WheelEvent& event) {
        heard->setText("wheel by " + std::to_string(static_cast<int>(event.distance.y)));
    });
}

/// Follows the finger.
void putMovableCard(Page& page) {
    page.note(520, 0, "Move the card");
    Image* const card = page.putCard(560, 60, 200);
    card->setName("card");
    card->addEventListener(TouchEvent::type, [&page, card](TouchEvent& event) {
        const Touch& touch = event.touch;
        // Measured in the page, as the card's position is. The card's own coordinates move along
        // with it.
        const Point movement = touch.movementIn(&page);
        card->setPosition(card->x() + movement.x, card->y() + movement.y);
    });
}

/// Only what is drawn can be touched, not the empty corners around it.
void putRing(Page& page) {
    page.note(0, 430, "Touched only where it is drawn");
    constexpr int size = 180;
    Bitmap ring(size, size);
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            // The half takes the middle of the pixel, so the ring is even around its centre at 90,
            // 90.
            const double distance = std::hypot(x + 0.5 - size / 2, y + 0.5 - size / 2);
            // Full from 45 to 87 away from the centre, falling to nothing at 44 and 88. At 87.5
            // the cover is 0.5, which softens the edge.
            const double cover = std::clamp(22 - std::abs(distance - 66), 0.0, 1.0);
            // Equal values in all four channels give white with its colour already multiplied by
            // alpha, ready to be tinted.
            std::ranges::fill_n(ring.at(x, y), 4, static_cast<std::uint8_t>(cover * 255));
        }
    // Must come before the ring is moved into the texture.
    const auto mask = make<HitMask>(ring);
    Image* const image = page.put(0, 460, make<Image>(Texture::fromBitmap(std::move(ring))));
    image->setHitMask(mask);
    image->setColor(0x2468DC);
    image->addEventListener(TouchEvent::type, [image](TouchEvent& event) {
        const bool isDown = event.touch.phase != TouchPhase::Ended;
        image->setColor(isDown ? 0xF2A01C : 0x2468DC);
    });
}

}

void showTouches(Page& page) {
    putPad(page);
    putMovableCard(page);
    putRing(page);
}

}
