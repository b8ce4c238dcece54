/*
 * Turns a value within a range into the size of a fill over a background. Setters keep the value
 * inside the range and invalidate only on a real change; drawing works out the share and stretches
 * both skins to fit.
 */
#include "engine/controls/ProgressBar.h"

namespace engine {

void ProgressBar::setRange(double minimum, double maximum) {
    if (_minimum == minimum && _maximum == maximum)
        return;
    _minimum = minimum;
    // A maximum below the minimum is raised to it. The range is then empty and drawing takes the
    // share as 0 instead of dividing by zero.
    _maximum = std::max(minimum, maximum);
    _value = std::clamp(_value, _minimum, _maximum);
    invalidate(Invalid::Data);
}

void ProgressBar::setValue(double value) {
    // NaN would pass through the clamp and never equal the stored value, so it becomes the
    // minimum.
    value = std::isnan(value) ? _minimum : std::clamp(value, _minimum, _maximum);
    if (_value == value)
        return;
    _value = value;
    invalidate(Invalid::Data);
}

void ProgressBar::setDirection(Direction direction) {
    if (_direction == direction)
        return;
    _direction = direction;
    invalidate(Invalid::Layout);
}

// Index 0 keeps the background beneath the fill, whichever is set first.
void ProgressBar::setBackground(Skin background) {
    exchange(_background, std::move(background), 0);
}

void ProgressBar::setFill(Skin fill) {
    exchange(_fill, std::move(fill), childCount());
}

void ProgressBar::exchange(Skin& current, Skin next, std::size_t index) {
    if (current == next)
        return;
    if (current)
        removeChild(current.get());
    current = std::move(next);
    if (current)
        addChildAt(current.get(), index);
    invalidate(Invalid::Styles);
}

void ProgressBar::setFillVisible(bool visible) {
    if (_fillVisible == visible)
        return;
    _fillVisible = visible;
    invalidate(Invalid::Styles);
}

void ProgressBar::draw() {
    setMeasuredSize(std::max(_background.naturalWidth(), _fill.naturalWidth()),
                    std::max(_background.naturalHeight(), _fill.naturalHeight()));
    if (_background)
        _background->setSize(width(), height());
    if (!_fill)
        return;
    // A value of 50 in a range of 0 to 200 gives 0.25. A bar 400 wide then has a fill of 100, or
    // of 120 if that is the fill's natural width, but never more than the bar.
    const double share = _maximum > _minimum ? (_value - _minimum) / (_maximum - _minimum) : 0;
    const bool vertical = _direction == Direction::Vertical;
    const double fillWidth = vertical ? width() : std::min(width(), std::max(width() * share, _fill.naturalWidth()));
    const double fillHeight =
        vertical ? std::min(height(), std::max(height() * share, _fill.naturalHeight())) : height();
    _fill->setVisible(_fillVisible && share > 0);
    _fill->setSize(fillWidth, fillHeight);
    // Measured from the bottom, so a vertical fill of 30 in a height of 100 starts at 70 and grows
    // upwards; a horizontal one has the full height and starts at 0.
    _fill->setPosition(0, height() - fillHeight);
}

}
