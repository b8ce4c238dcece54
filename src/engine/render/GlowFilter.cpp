/*
 * Draws a blurred, recoloured copy of an object and then the object itself on top, and asks for a
 * redraw when a setting takes a new value.
 */
#include "engine/render/GlowFilter.h"

#include "engine/render/Painter.h"
#include "engine/render/Silhouette.h"

namespace engine {

void GlowFilter::setColor(std::uint32_t color) {
    if (_color == color)
        return;
    _color = color;
    requestRedraw();
}

void GlowFilter::setStrength(double strength) {
    if (_strength == strength)
        return;
    _strength = strength;
    requestRedraw();
}

void GlowFilter::apply(Painter& painter, const Rectangle& bounds, const Drawing& content) {
    painter.recolor(silhouette(_color), [&](Painter& target) { drawBlurred(target, bounds, _strength, content); });
    content(painter);
}

}
