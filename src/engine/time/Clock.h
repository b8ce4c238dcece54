#pragma once

#include "engine/base/Callback.h"

#include <algorithm>
#include <vector>

namespace engine {

class Clock;

/// Something that changes as time passes: a tween, a running clip, a delayed call, a clock of its own.
class Animatable {
public:
    virtual ~Animatable() = default;
    /// Moves on by this many seconds.
    virtual void advanceTime(double seconds) = 0;
    /// Seconds until this object changes anything. The program sleeps while nothing does.
    virtual double timeToNextChange() const { return 0; }
    /// The clock that advances this object, or null.
    Clock* clock() const { return _clock; }

protected:
    /// Finished: takes the object off its clock. It may be added again at once.
    void leaveClock();
    /// The same object as a shared one, so that a clock can hold it.
    virtual RefCounted& shared() = 0;

private:
    friend class Clock;
    Clock* _clock = nullptr;
};

/// Calls back when some clock time has passed, once or several times.
class DelayedCall : public RefCounted, public Animatable {
public:
    DelayedCall(Callback<> callback, double seconds, int repeatCount = 1);

    void advanceTime(double seconds) override;
    double timeToNextChange() const override { return std::max(0.0, _seconds - _passed); }
    /// Starts again from zero, with another call and delay.
    void reset(Callback<> callback, double seconds, int repeatCount = 1);
    /// The next call is a whole delay away again.
    void restart() { _passed = 0; }
    bool isComplete() const { return _repeatCount == 1 && _passed >= _seconds; }

    double seconds() const { return _seconds; }
    /// How many calls are left; 0 means endless.
    int repeatCount() const { return _repeatCount; }
    void setRepeatCount(int count) { _repeatCount = count; }

protected:
    RefCounted& shared() override { return *this; }

private:
    Callback<> _callback;
    double _seconds;
    double _passed = 0;
    int _repeatCount;
};

/// Holds animated objects and moves them on together. Objects may be added and removed at any time, also while the
/// clock advances; one added then waits for the next step.
class Clock : public RefCounted, public Animatable {
public:
    ~Clock() override { clear(); }

    /// The clock that the program advances once a frame. Other clocks are added to it.
    static Clock& main();

    /// Adding what the clock already holds changes nothing; an object on another clock moves over.
    template <class T>
    void add(const Ref<T>& object) {
        add(static_cast<Animatable*>(object.get()));
    }
    void add(Animatable* object);
    template <class T>
    void remove(const Ref<T>& object) {
        remove(static_cast<Animatable*>(object.get()));
    }
    void remove(Animatable* object);
    template <class T>
    bool contains(const Ref<T>& object) const {
        return contains(static_cast<const Animatable*>(object.get()));
    }
    bool contains(const Animatable* object) const { return object && object->_clock == this; }
    void clear();
    bool isEmpty() const { return _count == 0; }

    /// Calls back once after the delay; the call can be taken off with `remove`.
    Ref<DelayedCall> delayCall(Callback<> callback, double seconds) {
        return repeatCall(std::move(callback), seconds, 1);
    }
    /// Calls back every so many seconds; a count of 0 never ends.
    Ref<DelayedCall> repeatCall(Callback<> callback, double seconds, int count = 0);

    void advanceTime(double seconds) override;
    double timeToNextChange() const override;
    /// Seconds that have passed on this clock.
    double elapsed() const { return _elapsed; }

protected:
    RefCounted& shared() override { return *this; }

private:
    struct Entry {
        Animatable* object = nullptr;
        Ref<RefCounted> keepAlive;
    };
    std::vector<Entry> _entries;
    std::size_t _count = 0;
    int _advancing = 0;
    double _elapsed = 0;
};

}
