/*
 * Lays children out in a row or a column and takes its own size from them. Adding, removing or
 * resizing a child only invalidates the box; draw then does the whole layout again, first along
 * the direction and then across it.
 */
#include "ui/windows/Boxes.h"

namespace game {

namespace {

/// Where alignment puts a child in the free space beside it: 0 at the near edge, 1 at the far one.
std::optional<double> shareOf(const std::string& alignment) {
    if (alignment == VBox::LEFT || alignment == HBox::TOP)
        return 0;
    if (alignment == VBox::RIGHT || alignment == HBox::BOTTOM)
        return 1;
    if (alignment == VBox::CENTER || alignment == HBox::MIDDLE)
        return 0.5;
    // "none" and unknown names give no share, and align then leaves the children where they are
    // across the box.
    return {};
}

}

StackBox::StackBox(Direction direction) : _direction(direction) {
    addEventListener("added", this, &StackBox::onAdded);
    addEventListener("removed", this, &StackBox::onRemoved);
}

void StackBox::setSpacing(double spacing) {
    if (_spacing == spacing)
        return;
    _spacing = spacing;
    invalidate(Invalid::Data);
}

void StackBox::setAlignment(std::string alignment) {
    if (_alignment == alignment)
        return;
    _alignment = std::move(alignment);
    invalidate(Invalid::Layout);
}

void StackBox::onAdded(Event& event) {
    auto* child = static_cast<DisplayObject*>(event.target);
    // Only direct children are stacked, so events from deeper ones are passed over.
    if (child->parent() != this)
        return;
    child->addEventListener("resize", this, &StackBox::onChildResize);
    invalidate(Invalid::Data);
}

void StackBox::onRemoved(Event& event) {
    auto* child = static_cast<DisplayObject*>(event.target);
    // This counts on the child still having its parent when the event arrives; otherwise the
    // resize listener would stay on it.
    if (child->parent() != this)
        return;
    child->removeEventListener("resize", this, &StackBox::onChildResize);
    invalidate(Invalid::Data);
}

void StackBox::draw() {
    // Whole numbers at every step: the screens are laid out by what comes of it.
    int place = 0;
    int length = 0;
    int breadth = 0;
    for (const auto& child : children()) {
        // A control may not know its size before it is validated, and the places of all that
        // follow depend on it.
        if (auto* control = dynamic_cast<Control*>(child.get()))
            control->validate();
        const bool isDown = _direction == Direction::Down;
        const double childLength = isDown ? child->height() : child->width();
        isDown ? child->setY(place) : child->setX(place);
        // The fraction is cut off after each addition: a child of 10.6 with a spacing of 5 puts
        // the next one at 15.
        place = static_cast<int>(place + childLength);
        place = static_cast<int>(place + _spacing);
        length = static_cast<int>(length + childLength);
        breadth = static_cast<int>(std::max<double>(breadth, isDown ? child->width() : child->height()));
    }
    // Spacing counts only between children: three of 20 with 5 between them make 70. An empty box
    // would come to minus one spacing and is held at 0. The count is made a double first, so that
    // taking 1 from zero cannot wrap around.
    length = std::max(0, static_cast<int>(length + _spacing * (static_cast<double>(childCount()) - 1)));
    _direction == Direction::Down ? setMeasuredSize(breadth, length) : setMeasuredSize(length, breadth);
    // Must follow the measuring, as it works with the box's own width or height.
    align();
}

void StackBox::align() {
    const std::optional<double> share = shareOf(_alignment);
    if (!share)
        return;
    for (const auto& child : children()) {
        // The share is taken of the free space: a child of 40 in a box of 100 is at 30 when
        // centred.
        if (_direction == Direction::Down)
            child->setX((width() - child->width()) * *share);
        else
            child->setY((height() - child->height()) * *share);
    }
}

}
