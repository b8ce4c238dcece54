/*
 * Places the children of a container in two passes: first each child gets the size the layout
 * dictates and is measured, then all are positioned, since a place can depend on the sizes of the
 * others. NaN stands for a length that is not fixed.
 */
#include "engine/lists/Layout.h"

#include "engine/controls/Control.h"

#include <limits>

namespace engine {

Point Layout::givenSize(Point) const {
    constexpr double free = std::numeric_limits<double>::quiet_NaN();
    return {free, free};
}

double Layout::offset(Align align, double freeSpace) {
    // Written this way round, the test also catches NaN. Content larger than its room starts at 0
    // instead of being pushed out at the front.
    if (!(freeSpace > 0) || align == Align::Start || align == Align::Stretch)
        return 0;
    return align == Align::Center ? std::floor(freeSpace / 2) : freeSpace;
}

Point Layout::arrange(const Container& container, Point view) const {
    const std::vector<Ref<DisplayObject>> children = container.children();
    const Point given = givenSize(view);
    std::vector<Point> sizes;
    for (const auto& child : children) {
        if (!std::isnan(given.x))
            child->setWidth(given.x);
        if (!std::isnan(given.y))
            child->setHeight(given.y);
        if (auto* control = dynamic_cast<Control*>(child.get()))
            control->validate();
        sizes.push_back({child->width(), child->height()});
    }
    ItemSizes items;
    items.assign(std::move(sizes));
    const Point content = contentSize(items, view);
    // A view without a fixed length is as long as its content.
    const Point room{std::isnan(view.x) ? content.x : view.x, std::isnan(view.y) ? content.y : view.y};
    for (int i = 0; i < items.count(); ++i) {
        DisplayObject& child = *children[static_cast<std::size_t>(i)];
        const Rectangle target = place(items, room, i);
        // Mirrored or turned, an object does not begin at its own position.
        const Rectangle now = child.bounds();
        // Moves by the difference: a mirrored child at x 100 whose bounds begin at 60 goes to x 40
        // for target 0.
        child.setPosition(child.x() + target.x - now.x, child.y() + target.y - now.y);
    }
    return content;
}

}
