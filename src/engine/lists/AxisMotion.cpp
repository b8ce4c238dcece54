#include "engine/lists/AxisMotion.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

/// Share of the speed that friction takes in a second, as a rate: a throw of 1000 units a second goes 500 far.
constexpr double friction = 2;
/// Rate at which a spring closes in: nearly there after a third of a second.
constexpr double stiffness = 14;
/// What is left below this is not seen.
constexpr double closeEnough = 0.5;

}

void AxisMotion::begin(Kind kind, double from, double velocity, double to) {
    _kind = kind;
    _from = from;
    _to = to;
    _startVelocity = _velocity = velocity;
    _passed = 0;
}

void AxisMotion::coast(double from, double velocity, double min, double max) {
    double end = from + velocity / friction;
    // Text is sharp on whole units only, so the throw is made to end on one.
    if (end > min && end < max)
        end = std::round(end);
    begin(Kind::Coast, from, (end - from) * friction, end);
    _min = min;
    _max = max;
}

void AxisMotion::spring(double from, double velocity, double to) {
    // On its way to a place it must not shoot past it.
    if (velocity * (to - from) > 0)
        velocity = std::clamp(velocity, -stiffness * std::abs(to - from), stiffness * std::abs(to - from));
    begin(Kind::Spring, from, velocity, to);
}

void AxisMotion::glide(double from, double to, double seconds) {
    begin(Kind::Glide, from, (to - from) / seconds, to);
    _seconds = seconds;
}

void AxisMotion::shift(double distance) {
    _from += distance;
    _to += distance;
}

void AxisMotion::setMax(double position, double max) {
    if (_kind == Kind::Spring && _to == _max)
        spring(position, _velocity, max);
    _max = max;
}

double AxisMotion::advance(double seconds) {
    _passed += seconds;
    switch (_kind) {
    case Kind::Coast:
        return coastAt();
    case Kind::Spring:
        return springAt();
    case Kind::Glide:
        return glideAt();
    default:
        return _to;
    }
}

double AxisMotion::coastAt() {
    const double left = std::exp(-friction * _passed);
    const double position = _to - (_to - _from) * left;
    _velocity = _startVelocity * left;
    if (position < _min || position > _max) {
        const double edge = position < _min ? _min : _max;
        // The throw met the edge a part of this step ago; the spring takes over from there.
        const double velocity = (_to - edge) * friction;
        const double since = _passed + std::log((_to - edge) / (_to - _from)) / friction;
        spring(edge, velocity, edge);
        return advance(std::max(0.0, since));
    }
    if (std::abs(_to - position) >= closeEnough)
        return position;
    stop();
    return _to;
}

double AxisMotion::springAt() {
    const double offset = _from - _to;
    const double slope = _startVelocity + stiffness * offset;
    const double left = std::exp(-stiffness * _passed);
    const double position = _to + (offset + slope * _passed) * left;
    _velocity = (slope - stiffness * (offset + slope * _passed)) * left;
    if (std::abs(position - _to) >= closeEnough || std::abs(_velocity) >= closeEnough * stiffness)
        return position;
    stop();
    return _to;
}

double AxisMotion::glideAt() {
    // Frame times add up to a hair less than the duration.
    if (_passed >= _seconds - 1e-9) {
        stop();
        return _to;
    }
    const double rest = 1 - _passed / _seconds;
    _velocity = 3 * rest * rest * (_to - _from) / _seconds;
    return _to - (_to - _from) * rest * rest * rest;
}

}
