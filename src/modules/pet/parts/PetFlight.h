#pragma once

#include "core/Engine.h"

namespace game {

/// Lets pictures fly into one place, one wave after the other, each picture fainter than the one before. It lies over
/// the screen on which they fly.
///
/// Event: "landed" when the last one has arrived.
class PetFlight : public Container {
public:
    PetFlight() { setTouchable(false); }

    /// Tells when the last wave has left.
    void launch(const std::vector<Ref<Image>>& pictures, Point destination, int waves, Callback<> onLaunched);
    bool isFlying() const { return _waves > 0 || childCount() > 0; }

private:
    struct Start {
        Ref<Texture> picture;
        Rectangle area;
    };
    void sendWave();
    void send(const Start& start);

    std::vector<Start> _starts;
    Point _destination;
    Callback<> _onLaunched;
    int _waves = 0;
    double _alpha = 1;
};

}
