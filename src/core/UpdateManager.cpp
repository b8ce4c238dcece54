/*
 * Runs a clock inside a clock, and a one-second timer beside them. The main clock drives
 * UpdateManager, which drives the ornaments; these save up time and pass it on in beats. The
 * timer's tick works through a copy of the handlers, so they may add or remove handlers while it
 * runs.
 */
#include "core/UpdateManager.h"

namespace game {

namespace {

constexpr double beat = 1.0 / 12;

}

void OrnamentClock::advanceTime(double seconds) {
    _waited += seconds;
    // The whole wait is passed on, so no time is lost: two steps of 0.05 arrive as one of 0.1.
    if (_waited >= beat)
        Clock::advanceTime(std::exchange(_waited, 0));
}

double OrnamentClock::timeToNextChange() const {
    return std::max(Clock::timeToNextChange(), beat - _waited);
}

UpdateManager& UpdateManager::instance() {
    static const Ref<UpdateManager> clock = make<UpdateManager>();
    return *clock;
}

void UpdateManager::startUpdate() {
    Clock::main().add(this);
    _ornaments = make<OrnamentClock>();
    add(_ornaments);
    if (!_timer)
        _timer = make<Timer>(Callback<>(this, &UpdateManager::tick), 1000);
    _timer->restart();
}

void UpdateManager::addTimerHandler(Callback<> handler) {
    if (std::ranges::find(_timerHandler, handler) == _timerHandler.end())
        _timerHandler.push_back(std::move(handler));
}

void UpdateManager::removeTimerHandler(const Callback<>& handler) {
    std::erase(_timerHandler, handler);
    std::erase(_due, handler);
}

void UpdateManager::tick() {
    std::erase_if(_timerHandler, [](const Callback<>& handler) { return handler.isExpired(); });
    _due = _timerHandler;
    while (!_due.empty()) {
        // Copied and taken off the list before the call, since the handler may change that list
        // through removeTimerHandler.
        const Callback<> handler = _due.back();
        _due.pop_back();
        guarded([&] { handler(); });
    }
}

}
