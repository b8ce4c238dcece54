/*
 * Reduces a picture to one flag per pixel, row by row, taken from every fourth byte, and looks up
 * touches in it by scaling a share to a pixel.
 */
#include "engine/display/HitMask.h"

namespace engine {

HitMask::HitMask(const Bitmap& bitmap, int leastAlpha) : _width(bitmap.width), _height(bitmap.height) {
    _opaque.reserve(bitmap.pixels.size() / 4);
    for (std::size_t i = 3; i < bitmap.pixels.size(); i += 4)
        _opaque.push_back(bitmap.pixels[i] >= leastAlpha);
}

bool HitMask::contains(Point share) const {
    const double x = std::floor(share.x * _width);
    const double y = std::floor(share.y * _height);
    // Negated so that NaN, which fails every comparison, is turned away too.
    if (!(x >= 0 && y >= 0 && x < _width && y < _height))
        return false;
    return _opaque[static_cast<std::size_t>(y) * static_cast<std::size_t>(_width) + static_cast<std::size_t>(x)];
}

}
