/*
 * Runs a drag from the touch that starts it to its end. `start` puts a Drag into `current`; from
 * then on, touches that reach the stage move the picture, look up the objects under the finger and
 * offer them the data. An object takes the drag by calling `acceptDrag` while it is under the
 * finger and has been asked. Handlers may cancel the drag in the middle of a dispatch, so
 * references are held across the calls and `current` is compared again before going on.
 */
#include "engine/lists/DragDropManager.h"

#include "engine/base/Log.h"
#include "engine/controls/Control.h"
#include "engine/display/Stage.h"

namespace engine {

namespace {

/// A running drag.
class Drag : public RefCounted {
public:
    Drag(DisplayObject* source, const Touch& touch, Ref<DragData> data, Ref<DisplayObject> picture, Point offset)
        : _source(source), _stage(source->stage()), _touchId(touch.id), _startTime(touch.time), _data(std::move(data)),
          _picture(std::move(picture)), _offset(offset), _position(touch.position) {}

    DisplayObject* source() const { return _source.get(); }
    void begin();
    void accept(DisplayObject* target);
    void end(bool drop);

private:
    void onTouch(TouchEvent& event);
    void moveTo(Point position);
    void findTarget();
    void leaveTarget();
    void tell(const Ref<DisplayObject>& object, const char* type, bool isDropped = false);

    const Ref<DisplayObject> _source;
    const Ref<Stage> _stage;
    const int _touchId;
    const double _startTime;
    const Ref<DragData> _data;
    const Ref<DisplayObject> _picture;
    const Point _offset;
    Point _position;
    bool _pictureWasTouchable = true;
    /// Objects under the finger that have said whether they want the drag.
    std::vector<Ref<DisplayObject>> _asked;
    Ref<DisplayObject> _target;
};

// Null when nothing is dragged. It holds a reference to the drag, so clearing it may destroy the
// object whose method is running.
Ref<Drag> current;

void Drag::begin() {
    if (_picture) {
        _pictureWasTouchable = _picture->isTouchable();
        // Otherwise the hit test under the finger could find the picture instead of the target
        // below it. `end` restores the old setting.
        _picture->setTouchable(false);
        _stage->addChild(_picture);
    }
    // The source keeps its touch; the lists around it lose theirs.
    if (_source->parent())
        _source->parent()->dispatchEventWith(Control::touchTaken, true, _source);
    _stage->addEventListener(TouchEvent::type, this, &Drag::onTouch);
    tell(_source, "dragStart");
    // A handler of "dragStart" may have cancelled the drag or started another.
    if (current == this)
        moveTo(_position);
}

void Drag::onTouch(TouchEvent& event) {
    const Ref<Drag> keepAlive(this);
    const Touch& touch = event.touch;
    if (touch.phase == TouchPhase::Began) {
        // Another touch than the one that may still be on its way here: somebody kept the end of ours to himself.
        if (touch.time != _startTime)
            end(false);
        return;
    }
    if (touch.id != _touchId)
        return;
    moveTo(touch.position);
    if (touch.phase == TouchPhase::Ended)
        end(true);
}

void Drag::moveTo(Point position) {
    _position = position;
    if (_picture)
        _picture->setPosition(position.x + _offset.x, position.y + _offset.y);
    // The target is settled first, so one that accepts now gets its "dragMove" for this same
    // position. If a handler cancels the drag meanwhile, no target is left to tell.
    findTarget();
    if (_target)
        tell(_target, "dragMove");
}

// Collects the chain from the innermost object under the finger up to the root, then asks from the
// inside out. Over a slot in a panel, the slot is asked first, and the panel only if the slot does
// not accept. The references in the list keep the objects alive while handlers change the display
// tree.
void Drag::findTarget() {
    std::vector<Ref<DisplayObject>> under;
    for (DisplayObject* object = _stage->hitTest(_position); object; object = object->parent())
        under.emplace_back(object);
    const auto isAway = [&under](const auto& object) { return std::ranges::find(under, object) == under.end(); };
    // Forgetting those the finger has left lets them be asked again when it returns.
    std::erase_if(_asked, isAway);
    if (_target && isAway(_target))
        leaveTarget();
    for (const auto& object : under) {
        // Objects further out have no claim while this one holds the drag.
        if (object == _target)
            return;
        if (!object->hasEventListener("dragEnter") || std::ranges::find(_asked, object) != _asked.end())
            continue;
        _asked.push_back(object);
        tell(object, "dragEnter");
        if (object == _target || current != this)
            return;
    }
}

// Only an object that was asked and is still under the finger can become the target; a late or
// repeated call changes nothing.
void Drag::accept(DisplayObject* target) {
    if (_target == target || std::ranges::find(_asked, target, &Ref<DisplayObject>::get) == _asked.end())
        return;
    // First out, then in: targets often share the mark that shows where the drop would go.
    leaveTarget();
    _target = target;
}

void Drag::leaveTarget() {
    if (!_target)
        return;
    // Cleared before the event goes out, so a handler that ends the drag does not cause a second
    // "dragExit".
    const Ref<DisplayObject> target = std::exchange(_target, nullptr);
    // It is asked again when an inner target gives the drag back.
    std::erase(_asked, target);
    tell(target, "dragExit");
}

// Clearing `current` before any event makes a second call return at once, so "dragComplete" is
// sent once, and a handler may already start the next drag.
void Drag::end(bool drop) {
    if (current != this)
        return;
    const Ref<Drag> keepAlive(this);
    current = nullptr;
    _stage->removeEventListener(TouchEvent::type, this, &Drag::onTouch);
    if (_picture) {
        _picture->removeFromParent();
        _picture->setTouchable(_pictureWasTouchable);
    }
    // A release over no target counts as no drop. A target that gets the drop hears "dragDrop"
    // without a "dragExit".
    const bool isDropped = drop && _target;
    // Whatever happens at the target, the source hears that the drag is over.
    if (isDropped)
        attempt([this] { tell(_target, "dragDrop"); });
    else
        attempt([this] { leaveTarget(); });
    tell(_source, "dragComplete", isDropped);
}

void Drag::tell(const Ref<DisplayObject>& object, const char* type, bool isDropped) {
    DragEvent event(type, _data, object->globalToLocal(_position), isDropped);
    object->dispatchEvent(event);
}

}

void DragDropManager::start(DisplayObject* source, const Touch& touch, const Ref<DragData>& data,
                            const Ref<DisplayObject>& picture, double offsetX, double offsetY) {
    // The old drag ends even if the new one is then refused. The source must be on stage because
    // the drag listens there for its touches.
    cancel();
    if (!source || !source->isOnStage() || !data)
        return;
    const Ref<Drag> drag = make<Drag>(source, touch, data, picture, Point{offsetX, offsetY});
    current = drag;
    drag->begin();
}

// Each call adds its own pair of listeners, so a target with several formats runs the callback of
// each format that the drag carries. The first listener must copy the format, since the second
// moves it away.
void DragDropManager::acceptDrops(DisplayObject& target, std::string format, EventCallback onDrop) {
    target.addEventListener("dragEnter", [&target, format](DragEvent& drag) {
        if (drag.dragData->has(format))
            acceptDrag(&target);
    });
    target.addEventListener("dragDrop", [format = std::move(format), onDrop = std::move(onDrop)](DragEvent& drag) {
        if (drag.dragData->has(format))
            onDrop(drag, drag.dragData->get(format));
    });
}

void DragDropManager::acceptDrag(DisplayObject* target) {
    // The extra reference keeps the drag alive should a "dragExit" handler cancel it during the
    // call.
    if (current)
        Ref(current)->accept(target);
}

bool DragDropManager::isDragging() {
    return current != nullptr;
}

DisplayObject* DragDropManager::source() {
    return current ? current->source() : nullptr;
}

void DragDropManager::cancel() {
    if (current)
        Ref(current)->end(false);
}

}
