/*
 * Moves numbers from a start to an end value along a curve as a clock advances the tween.
 * `_currentTime` drives it: below zero it is a delay, from there to `_seconds` a run. A step goes
 * through `start`, `update` and then `repeat` or `complete`, and checks in between whether a
 * callback has stopped or reset the tween. The setters return the tween for chaining and belong
 * after `reset`, which drops what they set.
 */
#include "engine/time/Tween.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

namespace transition {

double linear(double ratio) {
    return ratio;
}

double easeIn(double ratio) {
    return ratio * ratio * ratio;
}

double easeOut(double ratio) {
    const double rest = ratio - 1;
    return rest * rest * rest + 1;
}

double easeInOut(double ratio) {
    // Two half-size curves joined in the middle: 0.25 gives 0.0625 and 0.75 gives 0.9375.
    return ratio < 0.5 ? easeIn(ratio * 2) / 2 : easeOut(ratio * 2 - 1) / 2 + 0.5;
}

double easeInBack(double ratio) {
    constexpr double overshoot = 1.70158;
    // Negative below a ratio of about 0.63, so the value first backs away from its goal: 0.5 gives
    // about -0.09.
    return ratio * ratio * ((overshoot + 1) * ratio - overshoot);
}

double easeOutBack(double ratio) {
    return 1 - easeInBack(1 - ratio);
}

double easeOutElastic(double ratio) {
    // The formula alone would end at about 1.0005 instead of 1.
    if (ratio <= 0 || ratio >= 1)
        return std::clamp(ratio, 0.0, 1.0);
    constexpr double period = 0.3;
    return std::exp2(-10 * ratio) * std::sin((ratio - period / 4) * 2 * std::numbers::pi / period) + 1;
}

double easeOutBounce(double ratio) {
    constexpr double height = 7.5625;
    constexpr double width = 2.75;
    if (ratio < 1 / width)
        return height * ratio * ratio;
    struct Bounce {
        double until, middle, floor;
    };
    // Each arc is a parabola around `middle` with its lowest point at `floor`: 0.5 falls in the
    // first one and gives about 0.766.
    for (const Bounce& bounce : {Bounce{2, 1.5, 0.75}, {2.5, 2.25, 0.9375}, {width, 2.625, 0.984375}}) {
        const double offset = ratio - bounce.middle / width;
        if (ratio < bounce.until / width)
            return height * offset * offset + bounce.floor;
    }
    return 1;
}

}

Tween::Tween(RefCounted* target, double seconds, Transition transition) {
    reset(target, seconds, transition);
}

void Tween::reset(RefCounted* target, double seconds, Transition transition) {
    _target = target;
    _transition = transition;
    _seconds = std::max(seconds, 0.0001);
    _tracks.clear();
    _currentTime = _repeatDelay = 0;
    _repeatCount = 1;
    _runs = 0;
    _started = _reverse = false;
    _onStart = _onUpdate = _onRepeat = _onComplete = {};
    _next = nullptr;
}

Tween* Tween::animate(std::function<double()> get, std::function<void(double)> set, double end) {
    // The start value is 0 only until `start` reads the real one.
    _tracks.push_back({std::move(get), std::move(set), 0, end});
    return this;
}

Tween* Tween::setDelay(double seconds) {
    // A delay of 0.5 sets the time to -0.5, from which `timeToNextChange` tells the clock how long
    // nothing will happen.
    _currentTime = -seconds;
    return this;
}

Tween* Tween::setRepeatCount(int count) {
    _repeatCount = count;
    return this;
}

Tween* Tween::setRepeatDelay(double seconds) {
    _repeatDelay = seconds;
    return this;
}

Tween* Tween::setReverse(bool reverse) {
    _reverse = reverse;
    return this;
}

Tween* Tween::onStart(Callback<> callback) {
    _onStart = std::move(callback);
    return this;
}

Tween* Tween::onUpdate(Callback<> callback) {
    _onUpdate = std::move(callback);
    return this;
}

Tween* Tween::onRepeat(Callback<> callback) {
    _onRepeat = std::move(callback);
    return this;
}

Tween* Tween::onComplete(Callback<> callback) {
    _onComplete = std::move(callback);
    return this;
}

Tween* Tween::setNext(Ref<Tween> next) {
    _next = std::move(next);
    return this;
}

void Tween::advanceTime(double seconds) {
    if (_target.expired() || isComplete())
        return leaveClock();
    // A callback may let go of the last reference held elsewhere.
    const Ref<Tween> keepAlive(this);
    const Clock* const onClock = clock();
    // Every callback may stop this tween or give it a new life, which begins with the next step.
    const auto isOver = [&] { return clock() != onClock || !_started; };
    // A long step holds several runs of a short tween.
    while (seconds > 0) {
        const double passed = _currentTime + seconds;
        _currentTime = std::min(passed, _seconds);
        if (_currentTime <= 0)
            return;
        start();
        if (!isOver())
            update();
        // Frame times add up to a hair less than the duration; the end must not come a frame late.
        if (isOver() || passed < _seconds - 1e-9)
            return;
        if (_repeatCount == 1)
            return complete();
        repeat();
        if (isOver())
            return;
        // What is left goes into the next run: without a repeat delay, 2.5 seconds on an endless
        // tween of 1 second make two whole runs and half of a third.
        seconds = passed - _seconds;
    }
}

void Tween::start() {
    if (_started)
        return;
    _started = true;
    // Read when the delay is over, and not again for later runs, so repeats begin at the same
    // value.
    for (Track& track : _tracks)
        track.start = track.get();
    _onStart();
}

void Tween::update() {
    const double passed = _currentTime >= _seconds - 1e-9 ? 1 : _currentTime / _seconds;
    // Runs count from 0, so the second, the fourth and so on retrace the curve: at 30% they stand
    // where a forward run stands at 70%.
    const bool backwards = _reverse && _runs % 2 == 1;
    const double ratio = backwards ? _transition(1 - passed) : _transition(passed);
    for (const Track& track : _tracks) {
        const double value = track.start + ratio * (track.end - track.start);
        track.set(value);
    }
    _onUpdate();
}

void Tween::repeat() {
    _currentTime = -_repeatDelay;
    ++_runs;
    // A count of 0 stays 0 and never ends; 3 goes down to 2 and 1, and the run at 1 is the last.
    if (_repeatCount > 1)
        --_repeatCount;
    _onRepeat();
}

void Tween::complete() {
    _currentTime = _seconds;
    Clock* const onClock = clock();
    leaveClock();
    // Copied, since the callback may reset the tween and so replace the very callback that is
    // running. The next tween is already on the clock by then.
    const Callback<> onComplete = _onComplete;
    if (_next && onClock)
        onClock->add(_next);
    onComplete();
}

}
