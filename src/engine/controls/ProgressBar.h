#pragma once

#include "engine/controls/Control.h"
#include "engine/controls/Skin.h"

namespace engine {

/// Shows how far something has come: a fill that grows over a background, to the right or upwards.
class ProgressBar : public Control {
public:
    enum class Direction { Horizontal, Vertical };

    double minimum() const { return _minimum; }
    double maximum() const { return _maximum; }
    void setRange(double minimum, double maximum);
    /// Kept within the range.
    double value() const { return _value; }
    void setValue(double value);
    void setDirection(Direction direction);
    void setBackground(Skin background);
    /// It never becomes shorter than it was when it was given, so that its ends stay whole; at the minimum it is gone.
    void setFill(Skin fill);
    void setFillVisible(bool visible);

protected:
    void draw() override;

private:
    void exchange(Skin& current, Skin next, std::size_t index);

    Skin _background;
    Skin _fill;
    double _minimum = 0;
    double _maximum = 1;
    double _value = 0;
    Direction _direction = Direction::Horizontal;
    bool _fillVisible = true;
};

namespace property {
inline constexpr Property<ProgressBar> value{&ProgressBar::value, &ProgressBar::setValue};
}

}
