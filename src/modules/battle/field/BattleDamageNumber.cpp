/*
 * Builds a number out of digit pictures and lets it fly in an arc. fly takes an idle number or
 * makes one, has reset build its glyphs, places it and adds it to the update manager. advanceTime
 * then moves it until land empties it and puts it back among the idle ones.
 */
#include "modules/battle/field/BattleDamageNumber.h"

#include "core/ResourceManager.h"
#include "core/SharedObjects.h"
#include "core/UpdateManager.h"
#include "modules/battle/BattleState.h"

namespace game {

namespace {

// In units and seconds of the battle's own pace.
constexpr double sideways = 100;
// Together with gravity this gives a height of 300t - 300t² at time t: 75 at the top, after half
// the flight, and 0 again at its end.
constexpr double upwards = 300;
constexpr double gravity = 600;
constexpr double flight = 1;
/// Glyphs have room around them for their outline.
constexpr double overlap = 3;

/// The numbers that are not in the air.
struct IdleNumbers : RefCounted {
    std::vector<Ref<BattleDamageNumber>> numbers;
};

Ref<Texture> picture(const std::string& name) {
    return getTexture(name, "battle");
}

}

void BattleDamageNumber::fly(int num, Container& parent, Point pos, int dir, const std::string& color, bool isCrit) {
    auto& idle = SharedObjects::get<IdleNumbers>().numbers;
    if (idle.empty())
        idle.push_back(make<BattleDamageNumber>());
    const Ref<BattleDamageNumber> number = idle.back();
    idle.pop_back();

    // Must come before the start is worked out, as the width depends on the glyphs. +12 is green
    // and -12 red whatever colour is given; 0 takes the given one, or red if there is none.
    number->reset(num, num > 0 ? "gre" : num < 0 || color.empty() ? "red" : color, isCrit);
    number->_start = {pos.x - number->width() / 2, pos.y - number->height() / 2};
    number->_drift *= -dir;
    if (const Stage* const stage = parent.stage()) {
        // At the edge of the screen it goes no farther than can be read.
        const double left = parent.globalToLocal({0, 0}).x - number->_start.x;
        const double right = parent.globalToLocal({stage->stageWidth(), 0}).x - number->width() - number->_start.x;
        // The flight lasts 1, so the drift is also the whole way to the side: with 40 units of
        // room on the left, -100 becomes -40. Including 0 in both limits keeps them in the order
        // that clamp requires, even for a number that starts beyond an edge.
        number->_drift = std::clamp(number->_drift, std::min(left, 0.0), std::max(right, 0.0));
    }
    number->_flown = 0;
    number->setAlpha(1);
    number->setPosition(number->_start.x, number->_start.y);
    parent.addChild(number);
    UpdateManager::instance().add(number);
}

void BattleDamageNumber::reset(int num, std::string color, bool isCrit) {
    _drift = color == "gre" ? 0 : sideways;
    if (num != 0)
        addGlyph(num > 0 ? "add" : "sub");
    // Widened first, because the smallest int has no positive counterpart in its own type.
    for (const char digit : std::to_string(std::abs(static_cast<std::int64_t>(num))))
        addGlyph(color + digit);
    if (isCrit) {
        const auto burst = make<Image>(picture("baoji"));
        // Centred on the glyphs, so it is measured before the burst joins them, and then put
        // behind them.
        burst->setPosition((width() - burst->width()) / 2, (height() - burst->height()) / 2);
        addChildAt(burst, 0);
    }
    flatten();
}

void BattleDamageNumber::addGlyph(const std::string& name) {
    const auto glyph = make<Image>(picture(name));
    // With glyphs 20 wide the first stands at 0, the second at 17 and the third at 34.
    glyph->setX(childCount() ? bounds().width - overlap : 0);
    addChild(glyph);
}

void BattleDamageNumber::advanceTime(double seconds) {
    _flown += seconds * BattleState::playRate;
    if (_flown > flight)
        return land();
    if (_flown > flight / 2)
        setAlpha(alpha() - seconds);
    setPosition(_start.x + _drift * _flown, _start.y - (upwards - gravity / 2 * _flown) * _flown);
}

void BattleDamageNumber::land() {
    // Leaving the clock and the parent may drop the last references to this number before it is
    // back among the idle ones.
    const Ref<BattleDamageNumber> keepAlive(this);
    leaveClock();
    unflatten();
    removeChildren(true);
    removeFromParent();
    SharedObjects::get<IdleNumbers>().numbers.push_back(keepAlive);
}

}
