/*
 * Turns three waiting times into moments on the timer's clock and derives the phase afresh from
 * them at every tick, so no phase is stored that could fall behind. start() keeps the moments even
 * while the clock is off the stage, and onAddedToStage() then takes up the ticking.
 */
#include "modules/armyGroupWar/map/ArmyGroupWarClock.h"

#include "core/Translators.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr int lastMinutes = 15 * 60;

}

void ArmyGroupWarClock::initialize() {
    _panelWarTime = put(*this, make<Panel>(), 0, 0);
    _lblWarTime = putLabel(*this, {20}, {}, 0, 6);
    setVisible(false);
}

void ArmyGroupWarClock::start(double untilSignUp, double untilFight, double untilEnd) {
    const auto at = [](double seconds) { return Timer::now() + 1000 * seconds; };
    _signUp = at(untilSignUp);
    _fight = at(untilFight);
    _end = at(untilEnd);
    _isKnown = true;
    if (!isOnStage())
        return;
    _timer->restart();
    tick();
}

// Clearing _isKnown keeps onAddedToStage() from starting the timer again, so the closing words
// stay until the next start(). Until then phase() answers BeforeSignUp.
void ArmyGroupWarClock::endWar() {
    _timer->stop();
    _isKnown = false;
    show(text("family_juntuanzhanjieshu"));
}

void ArmyGroupWarClock::onAddedToStage() {
    Control::onAddedToStage();
    if (!_isKnown)
        return;
    _timer->start();
    tick();
}

// Rounds to the nearest second and never goes below 0: 1400 ms give 1, 400 ms give 0, so a phase
// can change just under half a second early.
int ArmyGroupWarClock::left(double moment) {
    return std::max(0, static_cast<int>(std::lround((moment - Timer::now()) / 1000)));
}

ArmyGroupWarClock::Phase ArmyGroupWarClock::phase() const {
    if (!_isKnown || left(_signUp) > 0)
        return Phase::BeforeSignUp;
    if (left(_fight) > 0)
        return _place == Place::GuildWindow ? Phase::SignUp : Phase::Waiting;
    // 900 seconds left are LastMinutes, 901 are Running. Once the end has passed, 0 is left and
    // the phase is Running again until endWar() is called.
    const int untilEnd = left(_end);
    return untilEnd > 0 && untilEnd <= lastMinutes ? Phase::LastMinutes : Phase::Running;
}

void ArmyGroupWarClock::tick() {
    const auto until = [](double moment) { return StringTranslator::formatChinaTime(left(moment)); };
    switch (phase()) {
    case Phase::BeforeSignUp:
        return show(text("family_haiyou") + ' ' + until(_signUp));
    case Phase::SignUp:
        return show(text("family_zhengshikaizhandaoshu") + until(_fight));
    case Phase::Waiting:
        return show(text("family_kaizhandaoshu") + until(_fight));
    case Phase::LastMinutes:
        return show(text("family_jieshushijian") + until(_end));
    case Phase::Running:
        // The empty text makes show() hide the plate in the war window.
        return show(_place == Place::GuildWindow ? text("family_jinxingzhong") : "");
    }
}

void ArmyGroupWarClock::show(const std::string& text) {
    setVisible(!text.empty());
    _lblWarTime->setText(text);
    centerAcross(*_lblWarTime, width());
    _panelWarTime->setSize(_lblWarTime->width() + 24, _lblWarTime->height() + 12);
    _panelWarTime->setX(centered(width(), _panelWarTime->width()));
}

}
