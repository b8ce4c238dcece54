/*
 * Keeps scrollable content laid out by listening to its direct children and its layout. A change
 * in either invalidates, and layOutContent then tells how large the content is.
 */
#include "engine/lists/ScrollContainer.h"

namespace engine {

ScrollContainer::ScrollContainer() {
    items().addEventListener("added", this, &ScrollContainer::onContentChanged);
    items().addEventListener("removed", this, &ScrollContainer::onContentChanged);
}

void ScrollContainer::setLayout(Ref<Layout> layout) {
    if (_layout == layout)
        return;
    if (_layout)
        _layout->removeEventListener("change", this, &ScrollContainer::onLayoutChanged);
    _layout = std::move(layout);
    if (_layout)
        _layout->addEventListener("change", this, &ScrollContainer::onLayoutChanged);
    onLayoutChanged();
}

void ScrollContainer::onContentChanged(Event& event) {
    auto* object = dynamic_cast<DisplayObject*>(event.target);
    // The parent test keeps out objects deeper inside; on removal it needs the parent to be still
    // set.
    if (!object || object->parent() != &items())
        return;
    if (event.type == "added")
        object->addEventListener("resize", this, &ScrollContainer::onLayoutChanged);
    else
        object->removeEventListener("resize", this, &ScrollContainer::onLayoutChanged);
    onLayoutChanged();
}

Point ScrollContainer::layOutContent(Point view) {
    if (_layout)
        return _layout->arrange(items(), view);
    // Controls settle their sizes before the bounds are read; the copy keeps the loop valid if
    // that changes the children.
    for (const auto& child : std::vector(items().children()))
        if (auto* control = dynamic_cast<Control*>(child.get()))
            control->validate();
    const Rectangle bounds = items().boundsIn(&items());
    // Measured from the origin, so a child from -20 to 80 counts as 80 wide.
    return {std::max(0.0, bounds.right()), std::max(0.0, bounds.bottom())};
}

}
