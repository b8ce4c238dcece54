/*
 * isOver tests the present position against the object's own bounds, while getTouch goes up from
 * the target chosen at the start, wherever the finger is now.
 */
#include "engine/display/Touch.h"

#include "engine/display/Container.h"

namespace engine {

bool Touch::isOver(const DisplayObject* object) const {
    return object->boundsIn(object).contains(positionIn(object));
}

const Touch* TouchEvent::getTouch(const DisplayObject* object, std::optional<TouchPhase> phase) const {
    if (phase && touch.phase != *phase)
        return nullptr;
    for (const DisplayObject* target = touch.target.get(); target; target = target->parent())
        if (target == object)
            return &touch;
    return nullptr;
}

}
