#pragma once

#include "ui/windows/Shield.h"

namespace game {

/// A treasure hunter who swings, and the treasures that he hits.
class ExploreHunter : public Shield {
public:
    ExploreHunter();
    /// He stands over the first place and hits the others, all at once. The callback is left out when the screen has
    /// been left before the end.
    void play(Point place, std::vector<Point> targets, Callback<> onComplete);

private:
    void hit(const std::vector<Point>& targets);
    void finish();

    int _hitsLeft = 0;
    Callback<> _onComplete;
};

}
