/*
 * Offers a wheel turn to the object under the pointer, then again sideways if it went unused: {0,
 * 30} becomes {30, 0}.
 */
#include "engine/display/WheelEvent.h"

#include "engine/display/Stage.h"

namespace engine {

void WheelEvent::send(Stage& stage, Point pointer, Point distance) {
    // Held so that the target outlasts its listeners for the second dispatch.
    const Ref<DisplayObject> target(stage.hitTest(pointer));
    WheelEvent event(distance);
    target->dispatchEvent(event);
    // Most mice have one wheel only.
    if (distance.x != 0 || event.isStopped() || event.isDefaultPrevented())
        return;
    WheelEvent sideways({distance.y, 0});
    target->dispatchEvent(sideways);
}

}
