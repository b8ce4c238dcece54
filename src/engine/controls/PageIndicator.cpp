/*
 * Keeps one image per page as its children and swaps their textures to mark the selected one.
 * Setters store a value and invalidate; drawing then matches the children to the page count,
 * measures them and lays them out in a centred row. Taps are turned into an index from those laid
 * out children, and go through the same setter as a selection by code.
 */
#include "engine/controls/PageIndicator.h"

namespace engine {

PageIndicator::PageIndicator() {
    setQuickHitArea(true);
    addEventListener(TouchEvent::type, this, &PageIndicator::onTouch);
    addEventListener(touchTaken, this, [this] { _touchId.reset(); });
}

void PageIndicator::setPageCount(int count) {
    count = std::max(0, count);
    if (_pageCount == count)
        return;
    _pageCount = count;
    invalidate(Invalid::Data);
    // The index is clamped again after the new count is stored, since the clamp reads it. With
    // page 4 selected, going from 5 pages to 3 selects page 2 and dispatches "change".
    setSelectedIndex(_selectedIndex);
}

void PageIndicator::setSelectedIndex(int index) {
    // With no pages the upper bound is still 0, so the index never becomes negative.
    index = std::clamp(index, 0, std::max(0, _pageCount - 1));
    if (_selectedIndex == index)
        return;
    _selectedIndex = index;
    invalidate(Invalid::Selected);
    dispatchEventWith("change");
}

void PageIndicator::setSymbols(Ref<Texture> normal, Ref<Texture> selected) {
    if (_normal == normal && _selected == selected)
        return;
    _normal = std::move(normal);
    _selected = std::move(selected);
    invalidate(Invalid::Styles);
}

void PageIndicator::setGap(double gap) {
    if (_gap == gap)
        return;
    _gap = gap;
    invalidate(Invalid::Layout);
}

void PageIndicator::setPadding(const Padding& padding) {
    if (_padding == padding)
        return;
    _padding = padding;
    invalidate(Invalid::Layout);
}

void PageIndicator::draw() {
    const auto count = static_cast<std::size_t>(_pageCount);
    while (childCount() > count)
        removeChildAt(childCount() - 1, true);
    while (childCount() < count)
        addChild(make<Image>());
    double contentWidth = 0;
    double contentHeight = 0;
    for (std::size_t i = 0; i < count; ++i) {
        auto& symbol = static_cast<Image&>(*childAt(i));
        symbol.setTexture(static_cast<int>(i) == _selectedIndex ? _selected : _normal);
        // The two textures may differ in size, so each image takes the size of its current one
        // before it is measured.
        symbol.readjustSize();
        contentWidth += symbol.width() + (i > 0 ? _gap : 0);
        contentHeight = std::max(contentHeight, symbol.height());
    }
    setMeasuredSize(contentWidth + _padding.horizontal(), contentHeight + _padding.vertical());
    // Three symbols of 10 with a gap of 5 take 40; in a width of 100 with 10 padding at each side,
    // the row starts at 10 + (80 - 40) / 2 = 30.
    double x = _padding.left + (width() - _padding.horizontal() - contentWidth) / 2;
    const double middle = _padding.top + (height() - _padding.vertical()) / 2;
    for (const auto& symbol : children()) {
        symbol->setPosition(std::round(x), std::round(middle - symbol->height() / 2));
        x += symbol->width() + _gap;
    }
}

// Compares the distances to the symbols' centres, so gaps and padding count too. At equal distance
// the earlier symbol wins, and without symbols the result is 0.
int PageIndicator::indexAt(double x) const {
    const auto distance = [x](const Ref<DisplayObject>& symbol) { return std::abs(symbol->bounds().center().x - x); };
    const auto nearest = std::ranges::min_element(children(), {}, distance);
    return nearest == children().end() ? 0 : static_cast<int>(nearest - children().begin());
}

void PageIndicator::onTouch(TouchEvent& event) {
    const Touch& touch = event.touch;
    if (touch.phase == TouchPhase::Began && isEnabled())
        _touchId = touch.id;
    // A tap counts only if the touch that began here also ends here. The stored id is taken out
    // before the comparison, so it cannot serve twice.
    if (touch.phase == TouchPhase::Ended && std::exchange(_touchId, std::nullopt) == touch.id && isUnder(touch))
        setSelectedIndex(indexAt(touch.positionIn(this).x));
}

void PageIndicator::onRemovedFromStage() {
    _touchId.reset();
    Control::onRemovedFromStage();
}

}
