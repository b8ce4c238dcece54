#pragma once

#include "core/Engine.h"

namespace game {

/// A star that was won: it swells, then flies to where it is kept, and is gone.
class StarMoveTween : public Image {
public:
    StarMoveTween();
    /// To a point of its parent.
    void play(Point target, Callback<> onLanded);
};

}
