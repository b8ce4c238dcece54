#pragma once

#include "core/Engine.h"

namespace game {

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

private:
    void tick();

    std::vector<Callback<>> _timerHandler;
    /// Those that the tick under way has still to call.
    std::vector<Callback<>> _due;
    Ref<Timer> _timer;
};

}
