#pragma once

#include "engine/render/Painter.h"

namespace engine {

class DisplayObject;

/// Changes how one object looks, by drawing it into a picture first.
class Filter : public RefCounted {
public:
    /// Draws `content`, which covers `bounds`, through the filter.
    virtual void apply(Painter& painter, const Rectangle& bounds, const Painter::Drawing& content) = 0;
    void setOwner(DisplayObject* owner) { _owner = owner; }

protected:
    /// A setting has changed: the owner is drawn again.
    void requestRedraw();

private:
    DisplayObject* _owner = nullptr;
};

}
