/*
 * Draws a texture in up to nine patches, so that the rims keep their scale while the middle fills
 * the rest of the width and height. Cuts works out one direction at a time, and render combines
 * both into pairs of source and target rectangles for a single draw call. The size starts as that
 * of the scaled texture and is then independent of it: a new texture does not change it.
 */
#include "engine/display/SlicedImage.h"

#include "engine/render/Painter.h"

namespace engine {

namespace {

/// One direction of the cut: where the four lines lie in the picture and on the display.
struct Cuts {
    double source[4];
    double target[4];

    // `first` is the fixed slice at the start and `second` the stretchable one; the fixed slice at
    // the end is whatever remains of the picture.
    Cuts(double pictureSize, double first, double second, double scale, double size)
        : source{0, first, first + second, pictureSize} {
        const double near = first * scale;
        const double far = (pictureSize - first - second) * scale;
        // Rims that do not fit share what there is.
        const double squeeze = near + far > size && near + far > 0 ? size / (near + far) : 1;
        target[0] = 0;
        target[1] = near * squeeze;
        target[2] = size - far * squeeze;
        target[3] = size;
    }
};

}

SlicedTexture SlicedTexture::alongX(Ref<Texture> texture, double first, double second) {
    // Read before the texture is moved away below. A middle over the full height leaves no rows
    // above and below it.
    const double height = texture ? texture->height() : 0;
    return {std::move(texture), {first, 0, second, height}};
}

SlicedTexture SlicedTexture::alongY(Ref<Texture> texture, double first, double second) {
    const double width = texture ? texture->width() : 0;
    return {std::move(texture), {0, first, width, second}};
}

SlicedImage::SlicedImage(SlicedTexture texture, double textureScale)
    : _texture(std::move(texture)), _textureScale(textureScale) {
    if (!_texture.texture)
        return;
    _width = _texture.texture->width() * textureScale;
    _height = _texture.texture->height() * textureScale;
}

void SlicedImage::setTexture(SlicedTexture texture) {
    if (_texture == texture)
        return;
    _texture = std::move(texture);
    requestRedraw();
}

void SlicedImage::setColor(std::uint32_t color) {
    if (_color == color)
        return;
    _color = color;
    requestRedraw();
}

void SlicedImage::setWidth(double width) {
    if (_width == width)
        return;
    _width = width;
    requestRedraw();
}

void SlicedImage::setHeight(double height) {
    if (_height == height)
        return;
    _height = height;
    requestRedraw();
}

Rectangle SlicedImage::boundsIn(const DisplayObject* space) const {
    return matrixTo(space).boundsOf({0, 0, _width, _height});
}

void SlicedImage::render(Painter& painter) {
    const Texture* texture = _texture.texture.get();
    if (!texture)
        return;
    const Rectangle& middle = _texture.middle;
    const Cuts across(texture->width(), middle.x, middle.width, _textureScale, _width);
    const Cuts down(texture->height(), middle.y, middle.height, _textureScale, _height);
    // The cuts are in units of the texture, the source patches in its pixels: at a scale of 2, a
    // cut at 10 lies at pixel 20.
    const double pixels = texture->scale();
    std::array<Patch, 9> patches;
    std::size_t count = 0;
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            const Rectangle target{across.target[column], down.target[row],
                                   across.target[column + 1] - across.target[column],
                                   down.target[row + 1] - down.target[row]};
            const Rectangle source{across.source[column] * pixels, down.source[row] * pixels,
                                   (across.source[column + 1] - across.source[column]) * pixels,
                                   (down.source[row + 1] - down.source[row]) * pixels};
            // Slices without area are left out, so `count` can be less than nine and only that
            // many patches are passed on.
            if (!target.isEmpty() && !source.isEmpty())
                patches[count++] = {target, source};
        }
    }
    painter.draw(*texture, std::span(patches.data(), count), _color);
}

}
