#pragma once

#include "engine/controls/PageIndicator.h"
#include "engine/lists/Scroller.h"

namespace engine {

/// The page indicator of a list or of any other view with pages side by side or below each other. It follows every
/// scroll and every change of the contents; a tap on it turns to that page.
class ListPageIndicator : public PageIndicator {
public:
    static constexpr double turnTime = 0.25;

    explicit ListPageIndicator(Ref<Scroller> list);

private:
    void followList();
    void turnList();

    const Ref<Scroller> _list;
    /// The page changes because the list has moved, and not the other way round.
    bool _isFollowing = false;
};

}
