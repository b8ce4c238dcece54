#pragma once

#include "core/Engine.h"

namespace game {

/// Asks the player for a word in the store: from level 15 on at every fifth one, once a day. It waits until he is back
/// in the city with nothing open, since most levels are reached in battles, whose rewards and celebrations come first.
class RatingPrompt : public RefCounted {
public:
    RatingPrompt();

private:
    void onLevel(int level);
    void onPopUpsChanged();
    void askWhenFree();

    bool _isDue = false;
};

}
