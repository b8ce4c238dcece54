#pragma once

#include "engine/base/Callback.h"

namespace engine {

/// Calls back after some real time, whatever the frame rate. Times are in milliseconds.
class Timer : public RefCounted {
public:
    /// A repeat count of 0 never ends.
    Timer(Callback<> onTick, double delay, int repeatCount = 0);
    ~Timer() override;

    /// A one-shot timer that is already running.
    static Ref<Timer> once(Callback<> callback, double delay);

    void start();
    void stop();
    /// Stops, and counts from zero again.
    void reset();
    void restart();
    bool isRunning() const { return _running; }
    /// Ticks since the last reset.
    int currentCount() const { return _currentCount; }
    double delay() const { return _delay; }
    /// A running timer starts its delay anew.
    void setDelay(double delay);
    void setRepeatCount(int count) { _repeatCount = count; }
    /// Called after the last tick.
    void onComplete(Callback<> callback) { _onComplete = std::move(callback); }

    /// The loop's business: moves real time on and runs what is due, in the order of the due times.
    static void advanceTo(double now);
    static double now();
    /// When the next timer is due; infinity when none is running.
    static double nextDue();
    /// How many ticks the one under way stands for: more than one after the program has slept. A countdown takes off
    /// that many.
    static int tickCount();

private:
    void tick();

    Callback<> _onTick;
    Callback<> _onComplete;
    double _delay;
    double _due = 0;
    int _repeatCount;
    int _currentCount = 0;
    bool _running = false;
};

}
