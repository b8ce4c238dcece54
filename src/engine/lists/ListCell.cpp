/*
 * Turns touches into taps and passes state on to drawing. Setters compare, store and invalidate,
 * and draw() later calls the commit methods for what has changed. A tap runs from onTouch()
 * through onTap() to choose(), whose "change" lets the list move its selection.
 */
#include "engine/lists/ListCell.h"

#include "engine/lists/List.h"

namespace engine {

ListCell::ListCell() {
    setQuickHitArea(true);
    addEventListener(TouchEvent::type, this, [this](TouchEvent& event) { onTouch(event.touch); });
    addEventListener(touchTaken, this, [this] { forgetTouch(); });
}

void ListCell::setData(Value data) {
    if (_data == data)
        return;
    _data = std::move(data);
    invalidate(Invalid::Data);
}

void ListCell::setIndex(int index) {
    if (_index == index)
        return;
    _index = index;
    invalidate(Invalid::Data);
}

void ListCell::setOwner(List* owner) {
    if (_owner == owner)
        return;
    _owner = owner;
    invalidate(Invalid::Data);
}

void ListCell::setSelected(bool selected) {
    if (_selected == selected)
        return;
    _selected = selected;
    invalidate(Invalid::Selected);
    dispatchEventWith("change");
}

void ListCell::onTouch(const Touch& touch) {
    // One touch is followed at a time: others are ignored until it ends or is forgotten.
    if (_touchId < 0) {
        if (touch.phase == TouchPhase::Began)
            trackTouch(touch);
        return;
    }
    if (touch.id != _touchId || touch.phase != TouchPhase::Ended)
        return;
    forgetTouch();
    if (!isEnabled() || (owner() && !owner()->isEnabled()) || !touch.isOver(this))
        return;
    onTap();
    dispatchEventWith("triggered");
}

void ListCell::choose() {
    // Copied, because listeners to "change" may give the cell other data or take its owner away.
    const Value item = _data;
    setSelected(true);
    if (_owner)
        _owner->dispatchEventWith("itemTapped", item);
}

void ListCell::draw() {
    if (isInvalid(Invalid::Data))
        commitData();
    // New data also renews the selection, as the cell may look different.
    if (isInvalid(Invalid::Selected) || isInvalid(Invalid::Data))
        commitSelection();
}

}
