/*
 * Stretches a texture over the image's natural size, which also serves for bounds and for the
 * mask. That size comes from the first texture that has one and stays through later changes of
 * texture until readjustSize is called.
 */
#include "engine/display/Image.h"

#include "engine/render/Painter.h"

namespace engine {

Image::Image(Ref<Texture> texture) {
    setTexture(std::move(texture));
}

void Image::setTexture(Ref<Texture> texture) {
    if (_texture == texture)
        return;
    _texture = std::move(texture);
    // After a picture of 100 by 50, one of 200 by 200 is still drawn at 100 by 50.
    if (_naturalWidth == 0 || _naturalHeight == 0)
        takeSize();
    requestRedraw();
}

void Image::takeSize() {
    _naturalWidth = _texture ? _texture->width() : 0;
    _naturalHeight = _texture ? _texture->height() : 0;
}

void Image::readjustSize() {
    takeSize();
    setScale(1);
    requestRedraw();
}

void Image::setColor(std::uint32_t color) {
    if (_color == color)
        return;
    _color = color;
    requestRedraw();
}

Rectangle Image::boundsIn(const DisplayObject* space) const {
    return matrixTo(space).boundsOf({0, 0, _naturalWidth, _naturalHeight});
}

DisplayObject* Image::hitTest(Point local) {
    if (!DisplayObject::hitTest(local))
        return nullptr;
    // Shares let the mask differ in resolution from the texture: 50 of a width of 200 asks for
    // 0.25.
    const bool isHit = !_hitMask || _hitMask->contains({local.x / _naturalWidth, local.y / _naturalHeight});
    return isHit ? this : nullptr;
}

void Image::dispose() {
    setTexture(nullptr);
    DisplayObject::dispose();
}

void Image::render(Painter& painter) {
    if (_texture)
        painter.draw(*_texture, {0, 0, _naturalWidth, _naturalHeight}, _color);
}

}
