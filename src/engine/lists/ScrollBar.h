#pragma once

#include "engine/controls/Control.h"
#include "engine/controls/Skin.h"

namespace engine {

enum class ScrollDirection { Horizontal, Vertical };

/// A thumb that shows which part of a scroller's content is seen, and how much there is. Where it can be touched, it
/// can be dragged.
///
/// Events: "change" with the new scroll position as data, when the player moves the thumb.
class ScrollBar : public Control {
public:
    explicit ScrollBar(ScrollDirection direction);

    ScrollDirection direction() const { return _direction; }
    /// Stretched along the bar, and never shorter than it was.
    void setThumb(Skin thumb);
    const Padding& padding() const { return _padding; }
    void setPadding(const Padding& padding);
    /// What the bar shows: a view of this length at a position between 0 and `max`.
    void setRange(double position, double max, double view);

protected:
    void draw() override;

private:
    struct Track {
        double start;
        double length;
        double thumb;
    };
    Track track() const;
    void onTouch(const Touch& touch);

    const ScrollDirection _direction;
    Skin _thumb;
    Padding _padding;
    double _position = 0;
    double _max = 0;
    double _view = 0;
    /// Distance from the thumb's begin to the finger that drags it.
    std::optional<double> _grip;
};

}
