#pragma once

#include "engine/render/ColorMatrix.h"
#include "engine/render/Filter.h"

namespace engine {

/// Recolours an object, for example to grey.
class ColorMatrixFilter : public Filter {
public:
    ColorMatrixFilter();
    /// Rows for red, green, blue and alpha: how much of each old channel, and a constant; channels run from 0 to 1.
    explicit ColorMatrixFilter(const std::array<float, 20>& matrix);

    const std::array<float, 20>& matrix() const { return _colors->values; }
    void setMatrix(const std::array<float, 20>& matrix);
    /// These add to what the filter does already. -1 is grey, 0 changes nothing.
    void adjustSaturation(double by);
    /// -1 is black, 1 is white.
    void adjustBrightness(double by);
    /// -1 is even grey.
    void adjustContrast(double by);

    void apply(Painter& painter, const Rectangle& bounds, const Drawing& content) override;

private:
    void add(const ColorMatrix& change);
    Ref<const ColorMatrix> _colors;
};

}
