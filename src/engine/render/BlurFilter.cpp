/*
 * Blurs content by drawing it into a picture, blurring that and laying the result over the same
 * area. The setters raise negative values to 0 and ask for a redraw only on a change.
 */
#include "engine/render/BlurFilter.h"

#include "engine/render/Painter.h"

namespace engine {

void BlurFilter::setBlurX(double blur) {
    blur = std::max(blur, 0.0);
    if (_blurX == blur)
        return;
    _blurX = blur;
    requestRedraw();
}

void BlurFilter::setBlurY(double blur) {
    blur = std::max(blur, 0.0);
    if (_blurY == blur)
        return;
    _blurY = blur;
    requestRedraw();
}

void BlurFilter::apply(Painter& painter, const Rectangle& bounds, const Drawing& content) {
    if (_blurX == 0 && _blurY == 0)
        content(painter);
    else
        drawBlurred(painter, bounds, 1, content);
}

void BlurFilter::drawBlurred(Painter& painter, const Rectangle& bounds, double strength, const Drawing& content) {
    if (bounds.isEmpty())
        return;
    const double sigmaX = _blurX / 2;
    const double sigmaY = _blurY / 2;
    // Leaves three sigmas of room on each side, where a Gaussian has all but faded: a blur of 4 is
    // a sigma of 2 and adds 6 units.
    const Rectangle area{bounds.x - 3 * sigmaX, bounds.y - 3 * sigmaY, bounds.width + 6 * sigmaX,
                         bounds.height + 6 * sigmaY};
    // A wide blur shows no fine detail, so a coarser picture with a narrow one looks the same and costs far less.
    const double widest = std::max(sigmaX, sigmaY) * painter.pixelsPerUnit();
    // Keeps the wider sigma, counted in the picture's pixels, within maxSigma. The 1e-6 prevents a
    // division by zero.
    const double resolution = std::min(std::clamp(_resolution, 0.05, 1.0), Painter::maxSigma / std::max(widest, 1e-6));
    const Ref<Texture> picture = painter.picture(area, resolution, content);
    // Measured on the picture as made, whose sides are whole pixels.
    const double pixelsX = picture->width() / area.width;
    const double pixelsY = picture->height() / area.height;
    painter.draw(*painter.blurred(picture, sigmaX * pixelsX, sigmaY * pixelsY, strength), area);
}

}
