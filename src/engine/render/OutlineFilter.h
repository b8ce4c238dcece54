#pragma once

#include "engine/render/ColorMatrix.h"
#include "engine/render/Filter.h"

namespace engine {

/// Gives a text an edge, so that it is read on any ground: a black one for light texts, a light one for dark texts.
/// Unlike a glow it needs no picture of its own: copies in that colour, moved a little to all sides, lie beneath.
class OutlineFilter : public Filter {
public:
    explicit OutlineFilter(double thickness = 2, std::uint32_t color = 0x000000);

    void apply(Painter& painter, const Rectangle& bounds, const Drawing& content) override;

private:
    const double _thickness;
    const Ref<const ColorMatrix> _edge;
};

}
