#pragma once

#include "core/Engine.h"

namespace game {

/// Where something of this length begins when it stands in the middle of a space, in whole units.
inline double centered(double space, double length) {
    return static_cast<int>(space - length) >> 1;
}

/// Puts a control, as large as it is now, in the middle of a width that begins at `left`.
inline void centerAcross(Control& control, double width, double left = 0) {
    control.validate();
    control.setX(left + centered(width, control.width() * control.scaleX()));
}

/// Makes a control, as large as it is now, no wider than this room. It is never enlarged.
inline void shrinkToFit(Control& control, double room) {
    control.validate();
    control.setScale(std::min(1.0, room / std::max(1.0, control.width())));
}

/// Puts the visible ones of these controls side by side in the middle of a width.
inline void centerRow(std::initializer_list<Control*> controls, double width, double gap) {
    double length = -gap;
    for (Control* const control : controls) {
        control->validate();
        length += control->isVisible() ? control->width() + gap : 0;
    }
    double x = centered(width, length);
    for (Control* const control : controls) {
        control->setX(x);
        x += control->isVisible() ? control->width() + gap : 0;
    }
}

inline void centerIn(DisplayObject& object, const Rectangle& area) {
    object.setPosition(area.x + centered(area.width, object.width()), area.y + centered(area.height, object.height()));
}

/// Puts a control in the middle of an area, smaller where its width needs it.
inline void fitIn(Control& control, const Rectangle& area) {
    shrinkToFit(control, area.width);
    centerAcross(control, area.width, area.x);
    control.setY(area.y + centered(area.height, control.height() * control.scaleY()));
}

}
