#pragma once

#include "engine/render/Filter.h"
#include "engine/time/Tween.h"

namespace engine {

class Texture;

/// Draws an object out of focus.
class BlurFilter : public Filter {
public:
    /// `resolution` is the fineness of the picture that is blurred, 1 at most; less is faster.
    explicit BlurFilter(double blurX = 4, double blurY = 4, double resolution = 1)
        : _blurX(blurX), _blurY(blurY), _resolution(resolution) {}

    /// How far the picture spreads, in units of the object.
    double blurX() const { return _blurX; }
    double blurY() const { return _blurY; }
    void setBlurX(double blur);
    void setBlurY(double blur);

    void apply(Painter& painter, const Rectangle& bounds, const Drawing& content) override;

protected:
    /// Draws the blurred content, its cover multiplied by `strength`.
    void drawBlurred(Painter& painter, const Rectangle& bounds, double strength, const Drawing& content);

private:
    double _blurX;
    double _blurY;
    const double _resolution;
};

namespace property {
inline constexpr Property<BlurFilter> blurX{&BlurFilter::blurX, &BlurFilter::setBlurX};
inline constexpr Property<BlurFilter> blurY{&BlurFilter::blurY, &BlurFilter::setBlurY};
}

}
