/*
 * Tells whether a target can be pointed at and where it lies on the stage.
 */
#include "modules/newGuide/script/Place.h"

namespace game::script {

bool Place::isThere() const {
    if (!_object || !_object->isOnStage())
        return false;
    if (const auto* const control = dynamic_cast<const Control*>(_object); control && !control->isEnabled())
        return false;
    // Visibility is each object's own flag, so one hidden ancestor is enough to hide it.
    for (const DisplayObject* object = _object; object; object = object->parent())
        if (!object->isVisible())
            return false;
    return true;
}

// Ask only after isThere() has returned true, since this needs an object on a stage.
Rectangle Place::area() const {
    return _part ? _object->matrixTo(_object->stage()).boundsOf(*_part) : _object->boundsIn(_object->stage());
}

}
