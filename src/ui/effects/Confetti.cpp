/*
 * Throws a burst of coloured paper scraps that fly up, sink and fade out. `throwUp` adds the
 * confetti to the parent and then to the clock, whose ticks move each scrap through `advanceTime`.
 * It removes itself when its time is over or it is no longer on stage, so callers need not keep
 * it.
 */
#include "ui/effects/Confetti.h"

#include "core/UpdateManager.h"
#include "engine/base/Random.h"

#include <cmath>
#include <numbers>

namespace game {

namespace {

constexpr std::size_t scraps = 72;
constexpr double secondsOfFlight = 2.4;
constexpr double secondsOfFading = 0.6;
constexpr double gravity = 620;
/// Paper soon falls no faster.
constexpr double fastestFall = 230;
constexpr std::uint32_t colors[] = {0xFFD65C, 0xFF5C7A, 0x5CC8FF, 0x7FE07A, 0xC08AFF, 0xFFFFFF};

double between(double least, double most) {
    return least + (most - least) * Random::share();
}

}

void Confetti::throwUp(Container& parent, Point from) {
    const auto confetti = make<Confetti>(from);
    parent.addChild(confetti);
    UpdateManager::instance().add(confetti);
}

Confetti::Confetti(Point from) {
    setTouchable(false);
    for (std::size_t i = 0; i < scraps; ++i) {
        const auto paper = make<Quad>(between(7, 12), between(10, 16), colors[i % std::size(colors)]);
        // Near the middle of a scrap, so that it turns about itself and not about a corner.
        paper->setPivot(5, 7);
        paper->setPosition(from.x, from.y);
        paper->setRotation(between(0, std::numbers::pi));
        addChild(paper);
        // A negative vertical speed points up, so every scrap rises at first.
        _scraps.push_back({paper, {between(-420, 420), between(-640, -160)}, between(-7, 7)});
    }
}

void Confetti::advanceTime(double seconds) {
    _passed += seconds;
    if (_passed >= secondsOfFlight || !isOnStage())
        return removeFromParent(true);
    for (Scrap& scrap : _scraps) {
        // Drag takes a share of the sideways speed: a step of 0.1 s takes 11 percent, so 420
        // becomes 373.8. The limit of 1 keeps a very long step from reversing the direction.
        scrap.speed.x -= scrap.speed.x * std::min(1.0, 1.1 * seconds);
        scrap.speed.y = std::min(fastestFall, scrap.speed.y + gravity * seconds);
        scrap.paper->setPosition(scrap.paper->x() + scrap.speed.x * seconds,
                                 scrap.paper->y() + scrap.speed.y * seconds);
        scrap.paper->setRotation(scrap.paper->rotation() + scrap.spin * seconds);
        // Seen from the edge again and again, as paper is that turns over.
        scrap.paper->setScaleY(std::cos(scrap.spin * _passed * 1.7));
    }
    // Fully opaque until the last 0.6 s; at 2.1 s the alpha is 0.5.
    setAlpha(std::min(1.0, (secondsOfFlight - _passed) / secondsOfFading));
}

void Confetti::dispose() {
    // Leaves the clock first, so that no tick reaches scraps that are gone.
    leaveClock();
    _scraps.clear();
    Container::dispose();
}

}
