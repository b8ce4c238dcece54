#pragma once

#include "core/Engine.h"

namespace game {

/// Something else has just come to lie beneath the player's finger. For a moment a tap is still meant for what was
/// there before.
class TapPause {
public:
    explicit TapPause(double seconds) : _seconds(seconds) {}

    /// The player sees the change now, or after this delay.
    void begin(double delay = 0) { _end = Clock::main().elapsed() + delay + _seconds; }
    bool isOn() const { return Clock::main().elapsed() < _end; }

private:
    const double _seconds;
    double _end = 0;
};

}
