#pragma once

#include "core/SharedObjects.h"
#include "ui/hud/ScrollTipContains.h"

#include <array>

namespace game {

/// What a player can do after a lost battle: three hints that take turns, each leading to where it can be done. The
/// game has one such panel. It lies beneath the battle screen, and so shows over the city once that has gone.
///
/// A battle that still shows its result hears "CloseResult" on its module when a hint is followed.
class ScrollTip : public Control {
public:
    static ScrollTip& instance() { return SharedObjects::get<ScrollTip>(); }

    ScrollTip();
    /// Showing it again keeps it, and the hint in sight, a while longer.
    void show();
    void hide() { removeFromParent(); }

protected:
    void initialize() override;

private:
    void waitForSlide();
    void slide();
    void finishSlide();
    void follow(const ScrollTipContains& hint);

    /// The first one is in sight.
    std::array<Ref<ScrollTipContains>, 3> _hints;
    Ref<DelayedCall> _wait;
    bool _isSliding = false;
};

}
