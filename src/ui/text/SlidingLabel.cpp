/*
 * Puts one label into a container that scrolls sideways only, and returns to the start with each
 * new text.
 */
#include "ui/text/SlidingLabel.h"

#include "ui/controls/Centering.h"

namespace game {

SlidingLabel::SlidingLabel(std::uint32_t color) {
    _label->setTextFormat(20, color);
    items().addChild(_label);
    setVerticalScrollPolicy(ScrollPolicy::Off);
    setScrollBarDisplay(ScrollBarDisplay::None);
}

void SlidingLabel::setText(const std::string& text, double width, bool isCentered) {
    _label->setText(text);
    _label->validate();
    // A text wider than its place starts at 0, not left of it.
    _label->setX(isCentered ? std::max(0.0, centered(width, _label->width())) : 0);
    setSize(width, _label->height());
    setHorizontalScrollPosition(0);
}

}
