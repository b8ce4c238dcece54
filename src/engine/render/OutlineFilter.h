#pragma once

#include "engine/render/Filter.h"

namespace engine {

/// Gives a text a black edge, so that it is read on any ground. Unlike a glow it needs no picture of its own: black
/// copies, moved a little to all sides, lie beneath.
class OutlineFilter : public Filter {
public:
    explicit OutlineFilter(double thickness = 2) : _thickness(thickness) {}

    void apply(Painter& painter, const Rectangle& bounds, const Drawing& content) override;

private:
    const double _thickness;
};

}
