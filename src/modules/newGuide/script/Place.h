#pragma once

#include "core/Engine.h"

namespace game::script {

/// Something on the screen at which the guide points: a whole object, or an area in the object's own space.
class Place {
public:
    Place(DisplayObject* object = nullptr) : _object(object) {}
    Place(DisplayObject* object, const Rectangle& part) : _object(object), _part(part) {}

    DisplayObject* object() const { return _object; }
    /// The player can see it, and a control can be used.
    bool isThere() const;
    /// On the stage.
    Rectangle area() const;

private:
    DisplayObject* _object;
    std::optional<Rectangle> _part;
};

/// Objects come and go, so that they are looked for each time.
using FindPlace = std::function<Place()>;

}
