#pragma once

#include "engine/time/Clock.h"

#include <functional>

namespace engine {

/// How a tween runs from start to end: takes the share of time passed and gives the share of the way, 0 to 1 each.
using Transition = double (*)(double);

namespace transition {
double linear(double ratio);
double easeIn(double ratio);
double easeOut(double ratio);
double easeInOut(double ratio);
double easeInBack(double ratio);
double easeOutBack(double ratio);
double easeOutElastic(double ratio);
double easeOutBounce(double ratio);
}

/// A number of an object that can be read and set, such as `property::alpha`.
template <class Object>
struct Property {
    double (Object::*get)() const;
    void (Object::*set)(double);
};

/// Changes numbers of one object over time. It does nothing until a clock advances it, and leaves the clock when it
/// is complete or its object is gone.
class Tween : public RefCounted, public Animatable {
public:
    template <class Object>
    Tween(const Ref<Object>& target, double seconds, Transition transition = transition::linear)
        : Tween(static_cast<RefCounted*>(target.get()), seconds, transition) {}
    Tween(RefCounted* target, double seconds, Transition transition = transition::linear);

    /// Moves a property from the value it has when the tween starts to `end`.
    template <class Object, class Owner>
    Tween* animate(Owner* object, Property<Object> property, double end) {
        return animate([object, property] { return (object->*property.get)(); },
                       [object, property](double value) { (object->*property.set)(value); }, end);
    }
    template <class Object>
    Tween* animate(Property<Object> property, double end) {
        return animate(static_cast<Object*>(_target.get()), property, end);
    }
    Tween* animate(std::function<double()> get, std::function<void(double)> set, double end);

    Tween* setDelay(double seconds);
    /// How often the tween runs; 0 never ends.
    Tween* setRepeatCount(int count);
    /// Seconds between two runs.
    Tween* setRepeatDelay(double seconds);
    /// Every second run goes backwards.
    Tween* setReverse(bool reverse);
    Tween* onStart(Callback<> callback);
    Tween* onUpdate(Callback<> callback);
    /// Called after each run but the last.
    Tween* onRepeat(Callback<> callback);
    /// Called when the tween has left its clock, so that it may be added again at once.
    Tween* onComplete(Callback<> callback);
    /// Starts when this one is complete, on the same clock.
    Tween* setNext(Ref<Tween> next);

    /// Takes on a new life for the same or another object; all properties and callbacks are dropped.
    void reset(RefCounted* target, double seconds, Transition transition = transition::linear);

    void advanceTime(double seconds) override;
    double timeToNextChange() const override { return std::max(0.0, -_currentTime); }
    bool isComplete() const { return _currentTime >= _seconds && _repeatCount == 1; }
    RefCounted* target() const { return _target.get(); }
    double seconds() const { return _seconds; }

protected:
    RefCounted& shared() override { return *this; }

private:
    struct Track {
        std::function<double()> get;
        std::function<void(double)> set;
        double start;
        double end;
    };
    void start();
    void update();
    void repeat();
    void complete();

    WeakRef<RefCounted> _target;
    Transition _transition;
    std::vector<Track> _tracks;
    double _seconds;
    double _currentTime = 0;
    double _repeatDelay = 0;
    int _repeatCount = 1;
    int _runs = 0;
    bool _started = false;
    bool _reverse = false;
    Callback<> _onStart, _onUpdate, _onRepeat, _onComplete;
    Ref<Tween> _next;
};

}
