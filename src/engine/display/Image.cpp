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
    if (_naturalWidth == 0 || _naturalHeight == 0)
        readjustSize();
    requestRedraw();
}

void Image::readjustSize() {
    _naturalWidth = _texture ? _texture->width() : 0;
    _naturalHeight = _texture ? _texture->height() : 0;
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

void Image::render(Painter& painter) {
    if (_texture)
        painter.draw(*_texture, {0, 0, _naturalWidth, _naturalHeight}, _color);
}

}
