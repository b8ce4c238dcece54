/*
 * Moves a list of objects on by the same step and drops those that leave. An object points to its
 * clock, while the clock's entry holds a reference to the object, and both are set and cleared
 * together. During a step entries are only blanked or appended, and the outermost step sweeps out
 * the blanks at its end, so positions stay valid while callbacks add and remove.
 */
#include "engine/time/Clock.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <limits>

namespace engine {

namespace {

/// Sums of frame times never meet a delay exactly; without this a call could come a frame late.
constexpr double epsilon = 1e-9;

}

void Animatable::leaveClock() {
    if (_clock)
        _clock->remove(this);
}

Clock& Clock::main() {
    static const Ref<Clock> clock = make<Clock>();
    return *clock;
}

void Clock::add(Animatable* object) {
    if (!object || object->_clock == this)
        return;
    // Leaving the old clock may drop the last reference, so one is taken first.
    const Ref<RefCounted> keepAlive(&object->shared());
    object->leaveClock();
    object->_clock = this;
    _entries.push_back({object, keepAlive});
    ++_count;
}

void Clock::remove(Animatable* object) {
    if (!contains(object))
        return;
    object->_clock = nullptr;
    --_count;
    const auto entry = std::ranges::find(_entries, object, &Entry::object);
    if (_advancing)
        *entry = {};
    else
        _entries.erase(entry);
}

void Clock::clear() {
    for (Entry& entry : _entries)
        if (entry.object)
            entry.object->_clock = nullptr;
    _count = 0;
    if (_advancing)
        std::ranges::fill(_entries, Entry());
    else
        _entries.clear();
}

Ref<DelayedCall> Clock::repeatCall(Callback<> callback, double seconds, int count) {
    auto call = make<DelayedCall>(std::move(callback), seconds, count);
    add(call);
    return call;
}

void Clock::advanceTime(double seconds) {
    struct Advancing {
        Clock& clock;
        ~Advancing() {
            if (--clock._advancing == 0)
                std::erase_if(clock._entries, [](const Entry& entry) { return !entry.object; });
        }
    };
    _elapsed += seconds;
    // A depth, not a flag: a callback may advance this clock again, and the inner step must not
    // erase entries that the outer one still counts through.
    ++_advancing;
    const Advancing advancing{*this};
    const std::size_t count = _entries.size();
    for (std::size_t i = 0; i < count; ++i) {
        // A copy, since a callback may grow the vector or remove the very object that is running.
        const Entry entry = _entries[i];
        // One that fails must not hold up those behind it, this frame and every other.
        if (entry.object)
            guarded([&] { entry.object->advanceTime(seconds); });
    }
}

double Clock::timeToNextChange() const {
    double next = std::numeric_limits<double>::infinity();
    for (const Entry& entry : _entries)
        if (entry.object)
            next = std::min(next, entry.object->timeToNextChange());
    return next;
}

// The lower bound keeps the loop in `advanceTime` finite, as that takes off one delay per call.
DelayedCall::DelayedCall(Callback<> callback, double seconds, int repeatCount)
    : _callback(std::move(callback)), _seconds(std::max(seconds, 0.0001)), _repeatCount(repeatCount) {}

void DelayedCall::reset(Callback<> callback, double seconds, int repeatCount) {
    _callback = std::move(callback);
    _seconds = std::max(seconds, 0.0001);
    _repeatCount = repeatCount;
    _passed = 0;
}

void DelayedCall::advanceTime(double seconds) {
    if (_callback.isExpired())
        return leaveClock();
    _passed += seconds;
    // A delay shorter than a frame comes due several times in one step.
    while (_passed + epsilon >= _seconds && clock()) {
        // The last call leaves the clock first, so that the callback can add it again.
        if (_repeatCount == 1) {
            _passed = _seconds;
            leaveClock();
            return _callback();
        }
        if (_repeatCount > 1)
            --_repeatCount;
        // An endless call with a delay of 0.1 comes twice in a step of 0.25 and keeps 0.05. The
        // time is taken off before the call, so a `restart` inside it holds.
        _passed -= _seconds;
        _callback();
    }
}

}
