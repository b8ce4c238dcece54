#pragma once

#include "engine/display/DisplayObject.h"

#include <optional>

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended };

/// One finger, or the mouse button, from the moment it goes down until it is lifted. Its target stays the same.
struct Touch {
    int id = 0;
    TouchPhase phase = TouchPhase::Began;
    /// In stage coordinates.
    Point position;
    Point previousPosition;
    Ref<DisplayObject> target;
    /// On the clock that drives the program, in seconds.
    double time = 0;

    Point positionIn(const DisplayObject* space) const { return space->globalToLocal(position); }
    Point movementIn(const DisplayObject* space) const {
        const Point now = positionIn(space);
        const Point before = space->globalToLocal(previousPosition);
        return {now.x - before.x, now.y - before.y};
    }
    bool isOver(const DisplayObject* object) const;
};

/// The event "touch": sent to the touch's target, then to each of its parents up to the stage.
class TouchEvent : public Event {
public:
    static constexpr const char* type = "touch";
    explicit TouchEvent(const Touch& touch) : Event(type, true), touch(touch) {}

    const Touch& touch;

    /// The touch, when it is on the object or something inside it and, if given, in that phase.
    const Touch* getTouch(const DisplayObject* object, std::optional<TouchPhase> phase = {}) const;
};

}
