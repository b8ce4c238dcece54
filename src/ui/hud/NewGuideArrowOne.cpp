/*
 * Adds the arrow's picture to the bobbing body and flips both picture and swing when the style
 * changes.
 */
#include "ui/hud/NewGuideArrowOne.h"

#include "ui/controls/Parts.h"

namespace game {

void NewGuideArrowOne::initialize() {
    NewGuideArrow::initialize();
    _imgArrow = putPicture(*_body, "arrow-down", "guide");
    _imgArrow->setX(-_imgArrow->width() / 2);
}

void NewGuideArrowOne::setStyle(Style style) {
    if (_style == style)
        return;
    _style = style;
    // The tween reads this in play, so a swing already running keeps its old way.
    _retreat.y = style == DOWN_STYLE ? -distance : distance;
    invalidate(Invalid::Layout);
}

void NewGuideArrowOne::draw() {
    if (!isInvalid(Invalid::Layout))
        return;
    _imgArrow->setScaleY(_style);
    // A flipped picture reaches upwards from its y, so with a height of 60 it is set to 60 and
    // fills 0 to 60, its tip at 0.
    _imgArrow->setY(_style == DOWN_STYLE ? -_imgArrow->height() : _imgArrow->height());
}

}
