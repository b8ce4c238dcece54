/*
 * Shows a text and lets one tween move it and fade it out.
 */
#include "ui/text/RisingLabel.h"

#include "core/UpdateManager.h"
#include "engine/render/OutlineFilter.h"
#include "ui/controls/Centering.h"

namespace game {

RisingLabel::RisingLabel(int size, std::uint32_t color) {
    setMarkup(true);
    setTouchable(false);
    setTextFormat(size, color, {.bold = true, .align = TextAlign::Center});
    setFilter(make<OutlineFilter>());
}

void RisingLabel::rise(const std::string& text, double width, const Way& way) {
    // The old tween would go on changing height and alpha against the new one.
    if (_tween)
        UpdateManager::instance().remove(_tween);
    setText(text);
    centerAcross(*this, width);
    // Measures y from the lower edge; needs the new text's height.
    setPivot(0, height());
    setY(way.from);
    setAlpha(1);
    _tween = make<Tween>(this, way.seconds);
    _tween->animate(property::y, way.to)->animate(property::alpha, 0)->setDelay(way.delay);
    UpdateManager::instance().add(_tween);
}

}
