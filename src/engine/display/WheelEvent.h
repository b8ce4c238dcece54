#pragma once

#include "engine/display/DisplayObject.h"

namespace engine {

class Stage;

/// The event "wheel": the mouse wheel turned over an object. It goes from there up to the stage; whoever uses it stops
/// it. Where nothing scrolls up and down, it turns sideways instead; whatever does prevents this default, also when it
/// has come to its end.
class WheelEvent : public Event {
public:
    static constexpr const char* type = "wheel";
    explicit WheelEvent(Point distance) : Event(type, true), distance(distance) {}

    /// How far content should move, in stage units: positive to the right and down.
    const Point distance;

    /// The program's input calls this with the pointer's place on the stage.
    static void send(Stage& stage, Point pointer, Point distance);
};

}
