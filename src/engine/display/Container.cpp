/*
 * Keeps an ordered list of children and makes their parent and stage pointers follow each move.
 * Adding and removing go in steps: the list and the parent change, the stage is passed down the
 * whole subtree, and then announce tells its members. Listeners run between these steps and may
 * move objects themselves, so the code looks at the tree again after each event. Drawing runs
 * through the list from first to last, hit testing from last to first.
 */
#include "engine/display/Container.h"

#include "engine/display/Stage.h"
#include "engine/render/Painter.h"
#include "engine/render/Window.h"

#include <optional>
#include <stdexcept>

namespace engine {

Container::~Container() {
    // Children that are referenced elsewhere outlive the container, so their plain pointers to it
    // and to the stage are cleared. No events are sent here.
    for (const auto& child : _children) {
        child->setParent(nullptr);
        if (child->isOnStage())
            child->setStage(nullptr);
    }
}

void Container::addChildAt(DisplayObject* child, std::size_t index) {
    // Leaving the old parent may drop the last other reference to the child.
    const Ref<DisplayObject> keepAlive(child);
    if (!child)
        return;
    if (child->parent() == this)
        return setChildIndex(child, index);
    // Tested before the child leaves its old parent, so a refused child stays where it was. As
    // contains is true for the container itself, adding it to itself is refused too.
    if (auto* container = dynamic_cast<Container*>(child); container && container->contains(this))
        throw std::invalid_argument("an object cannot lie within itself");
    child->removeFromParent();
    // Limited only now, since listeners of "removed" may have changed the number of children.
    index = std::min(index, childCount());
    _children.insert(_children.begin() + static_cast<std::ptrdiff_t>(index), keepAlive);
    child->setParent(this);
    child->dispatchEventWith("added", true);
    // A listener of "added" may have moved the child on; then that move has done the rest.
    if (child->parent() != this || !stage())
        return;
    child->setStage(stage());
    requestRedraw();
    announce(child, "addedToStage");
}

void Container::removeChild(DisplayObject* child, bool dispose) {
    const int index = childIndex(child);
    if (index >= 0)
        removeChildAt(static_cast<std::size_t>(index), dispose);
}

Ref<DisplayObject> Container::removeChildAt(std::size_t index, bool dispose) {
    if (index >= childCount())
        return {};
    const Ref<Container> keepAlive(this);
    const Ref<DisplayObject> child = _children[index];
    requestRedraw();
    // Sent while the child is still linked to its parent, or the event could not bubble up to it.
    child->dispatchEventWith("removed", true);
    // The listeners may have moved the child or its siblings.
    const int now = childIndex(child.get());
    if (now >= 0) {
        _children.erase(_children.begin() + now);
        child->setParent(nullptr);
        if (child->stage()) {
            child->setStage(nullptr);
            announce(child.get(), "removedFromStage");
        }
    }
    if (dispose)
        child->dispose();
    return child;
}

void Container::removeChildren(bool dispose) {
    // A copy, because each removal changes the list. A child that a listener has already taken out
    // is not found by removeChild and is passed over.
    const std::vector<Ref<DisplayObject>> children = _children;
    for (const auto& child : children)
        removeChild(child.get(), dispose);
}

void Container::setChildIndex(DisplayObject* child, std::size_t index) {
    const int now = childIndex(child);
    if (now < 0)
        return;
    // The index counts places after the child is taken out: in A, B, C, moving A to 1 gives B, A,
    // C. The reference holds the child while it is in no list.
    const Ref<DisplayObject> moved = _children[static_cast<std::size_t>(now)];
    _children.erase(_children.begin() + now);
    _children.insert(_children.begin() + static_cast<std::ptrdiff_t>(std::min(index, childCount())), moved);
    requestRedraw();
}

DisplayObject* Container::childAt(std::size_t index) const {
    return index < childCount() ? _children[index].get() : nullptr;
}

DisplayObject* Container::childByName(std::string_view name) const {
    const auto found = std::ranges::find_if(_children, [&](const auto& child) { return child->name() == name; });
    return found == _children.end() ? nullptr : found->get();
}

int Container::childIndex(const DisplayObject* child) const {
    const auto found = std::ranges::find_if(_children, [&](const auto& held) { return held.get() == child; });
    return found == _children.end() ? -1 : static_cast<int>(found - _children.begin());
}

bool Container::contains(const DisplayObject* object) const {
    while (object && object != this)
        object = object->parent();
    return object != nullptr;
}

void Container::setStage(Stage* stage) {
    DisplayObject::setStage(stage);
    for (const auto& child : _children)
        child->setStage(stage);
}

void Container::announce(DisplayObject* object, const char* type) {
    std::vector<Ref<DisplayObject>> subtree{object};
    // Children are inserted right behind their container, so parents come before what lies in
    // them: A holding B and C, with D in B, becomes A, B, D, C.
    for (std::size_t i = 0; i < subtree.size(); ++i)
        if (auto* container = dynamic_cast<Container*>(subtree[i].get()))
            subtree.insert(subtree.begin() + static_cast<std::ptrdiff_t>(i) + 1, container->_children.begin(),
                           container->_children.end());
    const bool isAdded = object->isOnStage();
    // All members are prepared before the first listener runs in the loop below.
    for (const auto& member : subtree)
        if (isAdded && member->isOnStage())
            member->onJoiningStage();
    for (const auto& member : subtree) {
        // A listener before this one may have reversed the move, or reversed and announced it anew.
        if (member->isOnStage() != isAdded || member->_knownOnStage == isAdded)
            continue;
        // Noted before the calls, so that a nested announcement sees it. A child taken off by its
        // parent's listener before its own turn hears neither event: the nested call finds it not
        // yet known on stage, and this loop finds it gone.
        member->_knownOnStage = isAdded;
        isAdded ? member->onAddedToStage() : member->onRemovedFromStage();
        if (member->isOnStage() == isAdded)
            member->dispatchEventWith(type);
    }
}

void Container::flatten() {
    _flattened = true;
    // Without a drawing, the next render records the children anew.
    _flatDrawing = nullptr;
    requestRedraw();
}

void Container::unflatten() {
    if (!_flattened)
        return;
    _flattened = false;
    _flatDrawing = nullptr;
    requestRedraw();
}

void Container::dispose() {
    unflatten();
    const std::vector<Ref<DisplayObject>> children = _children;
    for (const auto& child : children)
        child->dispose();
    DisplayObject::dispose();
}

Rectangle Container::boundsIn(const DisplayObject* space) const {
    std::optional<Rectangle> all;
    for (const auto& child : _children) {
        // For a child, null would mean its own space, so the container's space is passed instead.
        const Rectangle bounds = child->boundsIn(space ? space : this);
        if (child->isVisible())
            all = all ? all->united(bounds) : bounds;
    }
    if (all)
        return *all;
    // With no visible child, the result is an empty rectangle at the container's origin as seen
    // from that space.
    const Point origin = matrixTo(space).apply({});
    return {origin.x, origin.y, 0, 0};
}

DisplayObject* Container::hitTest(Point local) {
    if (!isOpenAt(local))
        return nullptr;
    for (std::size_t i = childCount(); i-- > 0;) {
        DisplayObject& child = *_children[i];
        // A scale of 0 leaves a matrix without an inverse, and such a child is not painted either.
        if (child.scaleX() == 0 || child.scaleY() == 0)
            continue;
        if (DisplayObject* hit = child.hitTest(child.matrix().inverted().apply(local)))
            return hit;
    }
    return nullptr;
}

void Container::render(Painter& painter) {
    if (!_flattened)
        return renderChildren(painter);
    if (!_flatDrawing || _flatContext != Window::context())
        _flatDrawing = painter.record([this](Painter& target) { renderChildren(target); });
    _flatContext = Window::context();
    painter.replay(*_flatDrawing);
}

void Container::renderChildren(Painter& painter) {
    for (const auto& child : _children)
        child->paint(painter);
}

}
