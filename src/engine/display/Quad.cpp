/*
 * Fills a rectangle in one colour. Its own size is fixed at construction, so a different size on
 * screen comes from the matrix alone; setting the same colour again requests no redraw.
 */
#include "engine/display/Quad.h"

#include "engine/render/Painter.h"

namespace engine {

Quad::Quad(double width, double height, std::uint32_t color) : _width(width), _height(height), _color(color) {}

void Quad::setColor(std::uint32_t color) {
    if (_color == color)
        return;
    _color = color;
    requestRedraw();
}

Rectangle Quad::boundsIn(const DisplayObject* space) const {
    return matrixTo(space).boundsOf({0, 0, _width, _height});
}

void Quad::render(Painter& painter) {
    painter.fill({0, 0, _width, _height}, _color);
}

}
