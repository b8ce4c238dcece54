/*
 * Runs callbacks by a real time that moves only when `advanceTo` is called. Starting a timer notes
 * its due time and puts it in a shared list, `advanceTo` ticks those that are due, and `stop`
 * takes a timer out again.
 */
#include "engine/time/Timer.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <limits>
#include <vector>

namespace engine {

namespace {

/// Running timers hold themselves here, so that one whose only holder is its callback still ticks.
std::vector<Ref<Timer>> running;
double currentTime = 0;
int ticksAtOnce = 1;

}

Timer::Timer(Callback<> onTick, double delay, int repeatCount)
    : _onTick(std::move(onTick)), _delay(std::max(delay, 1.0)), _repeatCount(repeatCount) {}

Timer::~Timer() = default;

Ref<Timer> Timer::once(Callback<> callback, double delay) {
    auto timer = make<Timer>(std::move(callback), delay, 1);
    timer->start();
    return timer;
}

void Timer::start() {
    if (_running)
        return;
    _running = true;
    _due = currentTime + _delay;
    running.emplace_back(this);
}

void Timer::stop() {
    if (!_running)
        return;
    _running = false;
    // The list may hold the last reference, which the erase would otherwise drop in the middle of
    // this call.
    const Ref<Timer> keepAlive(this);
    std::erase(running, keepAlive);
}

void Timer::reset() {
    stop();
    _currentCount = 0;
}

void Timer::restart() {
    reset();
    start();
}

void Timer::setDelay(double delay) {
    _delay = std::max(delay, 1.0);
    if (_running)
        _due = currentTime + _delay;
}

void Timer::tick() {
    const Ref<Timer> keepAlive(this);
    if (_onTick.isExpired())
        return stop();
    // After a stay in the background one tick stands for all that were missed.
    ticksAtOnce = _delay > 0 ? 1 + static_cast<int>((currentTime - _due) / _delay) : 1;
    // Keeps to the grid of the delay, so small delays of the loop do not add up. With a delay of
    // 100, due at 1000 and now 1350, one tick stands for 4, and the next is due at 1450 because
    // 1100 has passed.
    _due += _delay;
    if (_due <= currentTime)
        _due = currentTime + _delay;
    ++_currentCount;
    const bool isLast = _repeatCount > 0 && _currentCount >= _repeatCount;
    // Stopped before the callback, so that the callback may start the timer again.
    if (isLast)
        stop();
    guarded([this] { _onTick(); });
    if (isLast)
        guarded([this] { _onComplete(); });
}

int Timer::tickCount() {
    return ticksAtOnce;
}

double Timer::now() {
    return currentTime;
}

double Timer::nextDue() {
    double next = std::numeric_limits<double>::infinity();
    for (const auto& timer : running)
        next = std::min(next, timer->_due);
    return next;
}

void Timer::advanceTo(double now) {
    currentTime = std::max(currentTime, now);
    // A copy, since ticks start and stop timers. The check before each tick leaves out one that an
    // earlier tick has stopped or put off.
    std::vector<Ref<Timer>> due;
    std::ranges::copy_if(running, std::back_inserter(due),
                         [](const auto& timer) { return timer->_due <= currentTime; });
    std::ranges::stable_sort(due, {}, [](const auto& timer) { return timer->_due; });
    for (const auto& timer : due)
        if (timer->_running && timer->_due <= currentTime)
            timer->tick();
}

}
