#pragma once

#include "core/Engine.h"

namespace game {

/// An arrow that bobs away from what it points at and back. Its own place does not change, and touches go through it.
class NewGuideArrow : public Control {
public:
    /// Begins at the arrow's place, also when it is bobbing already.
    void play();
    void stop();

protected:
    /// `retreat` leads to the far end of its way.
    explicit NewGuideArrow(Point retreat) : _retreat(retreat) { setTouchable(false); }
    void initialize() override { addChild(_body); }

    /// Holds whatever bobs.
    const Ref<Container> _body = make<Container>();
    Point _retreat;

private:
    const Ref<Tween> _tween = make<Tween>(_body, 0.6);
};

}
