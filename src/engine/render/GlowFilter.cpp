#include "engine/render/GlowFilter.h"

#include "engine/render/Painter.h"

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
    const auto channel = [this](int shift) { return static_cast<float>(_color >> shift & 0xFF) / 255; };
    const Ref<const ColorMatrix> outline = make<ColorMatrix>(
        std::array<float, 20>{0, 0, 0, 0, channel(16), 0, 0, 0, 0, channel(8), 0, 0, 0, 0, channel(0), 0, 0, 0, 1, 0});
    painter.recolor(outline, [&](Painter& target) { drawBlurred(target, bounds, _strength, content); });
    content(painter);
}

}
