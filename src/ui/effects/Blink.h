#pragma once

#include "core/Engine.h"

namespace game {

/// Lets something fade out and back in for as long as this is on, and rests while it is off the screen.
class Blink : public RefCounted {
public:
    /// `seconds` each way.
    Blink(const Ref<DisplayObject>& object, double seconds);
    /// Off, the object is fully there.
    void setOn(bool on);

private:
    void update();

    const WeakRef<DisplayObject> _object;
    const Ref<Tween> _tween;
    bool _isOn = false;
};

}
