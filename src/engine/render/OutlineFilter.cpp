#include "engine/render/OutlineFilter.h"

#include "engine/render/Painter.h"

namespace engine {

void OutlineFilter::apply(Painter& painter, const Rectangle&, const Drawing& content) {
    static const Ref<const ColorMatrix> black = make<ColorMatrix>(
        std::array<float, 20>{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0});
    constexpr Point sides[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}, {-0.7, -0.7}, {0.7, -0.7}, {-0.7, 0.7}, {0.7, 0.7}};
    painter.recolor(black, [&](Painter& target) {
        for (const Point side : sides) {
            const Painter::Scope scope(target, {.tx = side.x * _thickness, .ty = side.y * _thickness});
            content(target);
        }
    });
    content(painter);
}

}
