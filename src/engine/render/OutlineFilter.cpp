/*
 * Draws the content eight times in the edge colour, each copy shifted by the thickness, and then
 * once unshifted on top in its own colours.
 */
#include "engine/render/OutlineFilter.h"

#include "engine/render/Painter.h"
#include "engine/render/Silhouette.h"

namespace engine {

OutlineFilter::OutlineFilter(double thickness, std::uint32_t color) : _thickness(thickness), _edge(silhouette(color)) {}

void OutlineFilter::apply(Painter& painter, const Rectangle&, const Drawing& content) {
    // Diagonal steps of 0.7 are 0.99 long, so the edge is about equally thick all round.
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
