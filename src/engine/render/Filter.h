#pragma once

#include "engine/base/Ref.h"
#include "engine/display/Geometry.h"

#include <functional>

namespace engine {

class DisplayObject;
class Painter;

/// Changes how one object looks.
class Filter : public RefCounted {
public:
    using Drawing = std::function<void(Painter&)>;
    /// Draws `content`, which covers `bounds`, through the filter.
    virtual void apply(Painter& painter, const Rectangle& bounds, const Drawing& content) = 0;

protected:
    /// A setting has changed: the object is drawn again.
    void requestRedraw();

private:
    friend class DisplayObject;
    DisplayObject* _owner = nullptr;
};

}
