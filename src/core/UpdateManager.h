#pragma once

#include "core/Engine.h"

namespace game {

/// For ornaments that move without end. They all do so together, twelve times a second, so that a program that only
/// waits for its player sleeps in between.
class OrnamentClock : public Clock {
public:
    void advanceTime(double seconds) override;
    double timeToNextChange() const override;

private:
    double _waited = 0;
};

/// The shared clock of all tweens, clips and delayed calls, and a one-second tick for countdowns.
class UpdateManager : public Clock {
public:
    static UpdateManager& instance();

    /// Starts the clock and the tick, for the rest of the run.
    void startUpdate();

    /// Adds a per-second handler, once. Each tick calls the newest first; one removed before its turn is not called,
    /// one added meanwhile waits for the next tick.
    void addTimerHandler(Callback<> handler);
    void removeTimerHandler(const Callback<>& handler);

    OrnamentClock& ornaments() { return *_ornaments; }

private:
    void tick();

    Ref<OrnamentClock> _ornaments = make<OrnamentClock>();
    std::vector<Callback<>> _timerHandler;
    /// Those that the tick under way has still to call.
    std::vector<Callback<>> _due;
    Ref<Timer> _timer;
};

}
