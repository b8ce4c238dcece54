#include "engine/render/OutlineFilter.h"

#include "engine/render/Painter.h"

namespace engine {

namespace {

/// Turns every colour into this one.
Ref<const ColorMatrix> fill(std::uint32_t color) {
    const auto channel = [color](int shift) { return static_cast<float>(color >> shift & 0xFF) / 255; };
    return make<ColorMatrix>(
        std::array<float, 20>{0, 0, 0, 0, channel(16), 0, 0, 0, 0, channel(8), 0, 0, 0, 0, channel(0), 0, 0, 0, 1, 0});
}

}

OutlineFilter::OutlineFilter(double thickness, std::uint32_t color) : _thickness(thickness), _edge(fill(color)) {}

void OutlineFilter::apply(Painter& painter, const Rectangle&, const Drawing& content) {
    constexpr Point sides[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}, {-0.7, -0.7}, {0.7, -0.7}, {-0.7, 0.7}, {0.7, 0.7}};
    painter.recolor(_edge, [&](Painter& target) {
        for (const Point side : sides) {
            const Painter::Scope scope(target, {.tx = side.x * _thickness, .ty = side.y * _thickness});
            content(target);
        }
    });
    content(painter);
}

}
