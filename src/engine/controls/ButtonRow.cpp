/*
 * Keeps one button per label, in child order, and gives all of them equal shares of the control's
 * size. A new label list or factory marks the data invalid; `draw` then adjusts the number of
 * children, hands on the enabled state, lets the subclass refresh each button and places them
 * last, so that measuring sees the final labels. Taps come back through `onButton`, which turns
 * the button into its index for `onTriggered`.
 */
#include "engine/controls/ButtonRow.h"

namespace engine {

ButtonRow::ButtonRow(Direction direction, std::string partStyle)
    : _partStyle(std::move(partStyle)), _direction(direction) {}

void ButtonRow::setDirection(Direction direction) {
    if (_direction == direction)
        return;
    _direction = direction;
    invalidate(Invalid::Layout);
}

void ButtonRow::setGap(double gap) {
    if (_gap == gap)
        return;
    _gap = gap;
    invalidate(Invalid::Layout);
}

void ButtonRow::setButtonFactory(Factory factory) {
    _factory = std::move(factory);
    // The old buttons must go: `makeButtons` keeps existing children and would use the new factory
    // only for missing ones.
    removeChildren(true);
    invalidate(Invalid::Data);
}

void ButtonRow::setLabels(std::vector<std::string> labels) {
    if (_labels == labels)
        return;
    _labels = std::move(labels);
    invalidate(Invalid::Data);
}

void ButtonRow::draw() {
    if (isInvalid(Invalid::Data))
        makeButtons();
    if (isInvalid(Invalid::State))
        for (std::size_t i = 0; i < childCount(); ++i)
            button(i)->setEnabled(isEnabled());
    for (std::size_t i = 0; i < childCount(); ++i)
        refresh(*button(i), i);
    place();
}

void ButtonRow::makeButtons() {
    while (childCount() > _labels.size())
        removeChildAt(childCount() - 1, true);
    while (childCount() < _labels.size()) {
        const Ref<Button> button = _factory ? _factory() : make<Button>();
        if (!_factory)
            button->addStyleName(_partStyle);
        button->addEventListener("triggered", this, &ButtonRow::onButton);
        addChild(button);
    }
    for (std::size_t i = 0; i < childCount(); ++i)
        button(i)->setLabel(_labels[i]);
}

void ButtonRow::onButton(Event& event) {
    const int index = childIndex(static_cast<DisplayObject*>(event.currentTarget));
    if (index >= 0)
        onTriggered(static_cast<std::size_t>(index));
}

Point ButtonRow::measureButtons() const {
    constexpr double ownSize = std::numeric_limits<double>::quiet_NaN();
    Point largest;
    for (std::size_t i = 0; i < childCount(); ++i) {
        Button& button = *this->button(i);
        // Takes back the share given by the last `place`; otherwise the button would report that
        // size instead of what its content needs.
        button.setSize(ownSize, ownSize);
        button.validate();
        largest = {std::max(largest.x, button.width()), std::max(largest.y, button.height())};
    }
    return largest;
}

void ButtonRow::place() {
    const bool horizontal = _direction == Direction::Horizontal;
    // At least one, so that an empty row neither divides by zero nor counts a negative gap.
    const double count = static_cast<double>(std::max<std::size_t>(childCount(), 1));
    const double gaps = _gap * (count - 1);
    const Point natural = measureButtons();
    setMeasuredSize(horizontal ? natural.x * count + gaps : natural.x,
                    horizontal ? natural.y : natural.y * count + gaps);
    // Width 320, gap 10 and three buttons give (320 - 20) / 3 = 100, with starts at 0, 110 and
    // 220. Gaps wider than the row leave a length of 0.
    const double length = std::max(0.0, ((horizontal ? width() : height()) - gaps) / count);
    for (std::size_t i = 0; i < childCount(); ++i) {
        const double start = static_cast<double>(i) * (length + _gap);
        button(i)->setPosition(horizontal ? start : 0, horizontal ? 0 : start);
        button(i)->setSize(horizontal ? length : width(), horizontal ? height() : length);
        button(i)->validate();
    }
}

}
