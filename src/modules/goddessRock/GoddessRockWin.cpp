/*
 * Lays out the period, two buttons and the row of tallies, and reports clicks to the view. The
 * rules button and a tally's own button both end in "clickRule", but the latter alone carries a
 * tally.
 */
#include "modules/goddessRock/GoddessRockWin.h"

#include "engine/lists/TiledLayout.h"
#include "modules/goddessRock/GodRockGetAwardItemRenderer.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// Beside the goddess.
constexpr double left = 318;

}

void GoddessRockWin::initialize() {
    putPicture(*this, "goddess/girl", "modulesUI3", 10, 15);
    put(*this, _period, left, 6);
    // `event` is kept as a bare pointer in the callback, which works because the callers pass
    // string literals; a temporary string would be gone by the time of the click.
    const auto addButton = [this](const char* key, double x, const char* event) {
        const Ref<CustomButton> button =
            putButton(*this, CustomButton::BLUE48, text(key), {this, [this, event] { dispatchEventWith(event); }});
        button->setWidth(180);
        button->setPosition(x, 46);
    };
    addButton("goddessRock_rule", left, "clickRule");
    addButton("goddessRock_ranking", left + 200, "openRanking");

    using Tally = GodRockGetAwardItemRenderer;
    // The area is three cells wide and one high. A factory makes the cells because each needs a
    // listener that turns its click into "clickRule" with the tally attached.
    _tallies = putList(*this, make<TiledRowsLayout>(), {left, 102, 3 * Tally::WIDTH, Tally::HEIGHT}, [this] {
        const auto tally = make<Tally>();
        tally->addEventListener("clickGetAward", this,
                                [this](Event&, const Value& data) { dispatchEventWith("clickRule", data); });
        return tally;
    });
}

void GoddessRockWin::setData(const Ref<GoddessRockVO>& rock) {
    _rock = rock;
    invalidate(Invalid::Data);
}

void GoddessRockWin::draw() {
    if (!_rock || !isInvalid(Invalid::Data))
        return;
    _period->setText(_rock->nvShenDescVO ? _rock->nvShenDescVO->time_str : "");
    _tallies->setDataProvider(make<Collection>(_rock->nvShenAwardListVO));
}

}
