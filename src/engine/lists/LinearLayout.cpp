/*
 * Lays out items in one row and works out every position by arithmetic on sums of lengths. The
 * same code serves both directions: `_isVertical` picks the axis along the row, and the other axis
 * is only aligned. Content size, places and the visible range all rest on length() or start(), so
 * they have to agree on gap and padding.
 */
#include "engine/lists/LinearLayout.h"

namespace engine {

Point LinearLayout::givenSize(Point view) const {
    Point given = Layout::givenSize(view);
    // Only the side across the row can be stretched. If the view is not-a-number there, so is the
    // result, and the side is left to the item.
    if (_isVertical && _horizontalAlign == Align::Stretch)
        given.x = view.x - padding().horizontal();
    if (!_isVertical && _verticalAlign == Align::Stretch)
        given.y = view.y - padding().vertical();
    return given;
}

double LinearLayout::length(const ItemSizes& items) const {
    const int count = items.count();
    // Three items of 20 with a gap of 5 take 60 + 10 = 70. Without the check, an empty list would
    // count minus one gap.
    return count == 0 ? 0 : sums(items).before(static_cast<std::size_t>(count)) + _gap * (count - 1);
}

double LinearLayout::start(const ItemSizes& items, Point view) const {
    return _isVertical ? padding().top + offset(_verticalAlign, view.y - padding().vertical() - length(items))
                       : padding().left + offset(_horizontalAlign, view.x - padding().horizontal() - length(items));
}

Point LinearLayout::contentSize(const ItemSizes& items, Point view) const {
    // Items that take the size they are given may have been measured in a larger view.
    const Point given = givenSize(view);
    const Point largest = items.largest();
    const double width = _isVertical ? (std::isnan(given.x) ? largest.x : given.x) : length(items);
    const double height = _isVertical ? length(items) : (std::isnan(given.y) ? largest.y : given.y);
    return {width + padding().horizontal(), height + padding().vertical()};
}

Rectangle LinearLayout::place(const ItemSizes& items, Point view, int index) const {
    const Point size = items.get(index);
    const double along = start(items, view) + sums(items).before(static_cast<std::size_t>(index)) + _gap * index;
    if (_isVertical)
        return {padding().left + offset(_horizontalAlign, view.x - padding().horizontal() - size.x), along, size.x,
                size.y};
    return {along, padding().top + offset(_verticalAlign, view.y - padding().vertical() - size.y), size.x, size.y};
}

IndexRange LinearLayout::visible(const ItemSizes& items, Point view, const Rectangle& area) const {
    if (items.count() == 0)
        return {};
    // Measured from the start of the first item, since the sums know neither padding nor
    // alignment.
    const double from = (_isVertical ? area.y : area.x) - start(items, view);
    const double to = from + (_isVertical ? area.height : area.width);
    // Overlapping items reach beyond the place where the next one begins.
    const double overlap = std::max(0.0, -_gap);
    // An item that begins where the area ends is not seen.
    return {static_cast<int>(sums(items).indexAt(from - overlap, _gap)),
            static_cast<int>(sums(items).indexAt(to - 1e-6, _gap)) + 1};
}

}
