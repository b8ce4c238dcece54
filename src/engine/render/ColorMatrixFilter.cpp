/*
 * Recolours content with one matrix that every adjustment is folded into. Each new change is
 * applied after those already there, so the order of calls matters.
 */
#include "engine/render/ColorMatrixFilter.h"

#include "engine/render/Painter.h"

namespace engine {

ColorMatrixFilter::ColorMatrixFilter() : _colors(make<ColorMatrix>()) {}

ColorMatrixFilter::ColorMatrixFilter(const std::array<float, 20>& matrix) : _colors(make<ColorMatrix>(matrix)) {}

void ColorMatrixFilter::setMatrix(const std::array<float, 20>& matrix) {
    if (_colors->values == matrix)
        return;
    // What is drawn already refers to the old one.
    _colors = make<ColorMatrix>(matrix);
    requestRedraw();
}

void ColorMatrixFilter::add(const ColorMatrix& change) {
    setMatrix(_colors->then(change).values);
}

void ColorMatrixFilter::adjustSaturation(double by) {
    const float keep = static_cast<float>(by) + 1;
    // The weights add up to 1, so greys keep their value. At -1 keep is 0 and all three colour
    // rows are equal; at 0 the matrix is the identity.
    const float red = 0.299f * (1 - keep), green = 0.587f * (1 - keep), blue = 0.114f * (1 - keep);
    add(ColorMatrix(
        {red + keep, green, blue, 0, 0, red, green + keep, blue, 0, 0, red, green, blue + keep, 0, 0, 0, 0, 0, 1, 0}));
}

void ColorMatrixFilter::adjustBrightness(double by) {
    const float more = static_cast<float>(by);
    add(ColorMatrix({1, 0, 0, 0, more, 0, 1, 0, 0, more, 0, 0, 1, 0, more, 0, 0, 0, 1, 0}));
}

void ColorMatrixFilter::adjustContrast(double by) {
    const float scale = static_cast<float>(by) + 1;
    // Holds 0.5 in place: with by = 1 the scale is 2 and middle -0.5, so 0.5 * 2 - 0.5 is 0.5
    // again.
    const float middle = 0.5f * (1 - scale);
    add(ColorMatrix({scale, 0, 0, 0, middle, 0, scale, 0, 0, middle, 0, 0, scale, 0, middle, 0, 0, 0, 1, 0}));
}

void ColorMatrixFilter::apply(Painter& painter, const Rectangle&, const Drawing& content) {
    painter.recolor(_colors, content);
}

}
