/*
 * Extends the blur with a colour and a strength of its own, draws the object again over the
 * blurred copy, and offers the strength as a `Property`.
 */
#pragma once

#include "engine/render/BlurFilter.h"

namespace engine {

/// Surrounds an object with light.
class GlowFilter : public BlurFilter {
public:
    // The one `blur` is handed to the base class twice.
    explicit GlowFilter(std::uint32_t color = 0xFFFF00, double strength = 1, double blur = 1, double resolution = 0.5)
        : BlurFilter(blur, blur, resolution), _color(color), _strength(strength) {}

    std::uint32_t color() const { return _color; }
    void setColor(std::uint32_t color);
    /// 1 is the plain blurred outline; more makes it denser.
    double strength() const { return _strength; }
    void setStrength(double strength);

    void apply(Painter& painter, const Rectangle& bounds, const Drawing& content) override;

private:
    std::uint32_t _color;
    double _strength;
};

namespace property {
inline constexpr Property<GlowFilter> strength{&GlowFilter::strength, &GlowFilter::setStrength};
}

}
