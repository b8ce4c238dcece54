#include "engine/display/WheelEvent.h"

#include "engine/display/Stage.h"

namespace engine {

void WheelEvent::send(Stage& stage, Point pointer, Point distance) {
    const Ref<DisplayObject> target(stage.hitTest(pointer));
    WheelEvent event(distance);
    target->dispatchEvent(event);
}

}
