#pragma once

#include "engine/display/Stage.h"

namespace engine {

/// Calls back at each tap anywhere on the stage, or anywhere but on one object: a menu closes at a tap beside it. The
/// touch under which it was started does not count. The stage's "back" counts like a tap.
class StageTap : public RefCounted {
public:
    explicit StageTap(Callback<> onTap, const DisplayObject* except = nullptr);

    void start(Stage* stage);
    void stop();

private:
    void onTouch(TouchEvent& event);
    void onBack(Event& event);

    const Callback<> _onTap;
    const WeakRef<DisplayObject> _except;
    WeakRef<Stage> _stage;
    /// Of the touch that was there at the start.
    double _startTime = -1;
    bool _hasBegun = false;
};

}
