#pragma once

#include "engine/display/Touch.h"
#include "engine/lists/DragData.h"

namespace engine {

/// What targets and source hear of a drag.
class DragEvent : public Event {
public:
    DragEvent(const char* type, Ref<DragData> dragData, Point position, bool isDropped = false)
        : Event(type, false, Value(dragData)), dragData(std::move(dragData)), position(position), isDropped(isDropped) {
    }

    const Ref<DragData> dragData;
    /// In the space of the object that hears the event.
    const Point position;
    /// With "dragComplete": whether a target took the drop.
    const bool isDropped;
};

/// Lets the player carry something from one object to another. One drag at a time, as there is one touch.
///
/// Any display object is a target that listens to these events, none of which bubble:
/// - "dragEnter": the finger has come over it. The target calls `acceptDrag` if it knows the data.
/// - "dragMove", "dragExit", "dragDrop": only for the target that accepted. Where targets lie in one another, the
///   innermost that accepts has the drag, and the others hear that they have lost it.
///
/// The source hears "dragStart", and "dragComplete" once at the end, whatever became of the drag. Its own touch goes on
/// as always, so a short touch can still be a tap; lists around it do not scroll with it.
class DragDropManager {
public:
    /// Call it when the touch begins. The picture follows the finger, its corner at this offset from it.
    static void start(DisplayObject* source, const Touch& touch, const Ref<DragData>& data,
                      const Ref<DisplayObject>& picture = nullptr, double offsetX = 0, double offsetY = 0);
    /// Makes an object a target for whatever is carried in this format. The callback takes what was dropped, as the
    /// record that it is: `[this](const Ref<PetInfoData>& pet)`. One target may know several formats.
    static void acceptDrops(DisplayObject& target, std::string format, EventCallback onDrop);
    /// For the handler of "dragEnter".
    static void acceptDrag(DisplayObject* target);
    static bool isDragging();
    static DisplayObject* source();
    /// Ends the drag without a drop.
    static void cancel();
};

}
