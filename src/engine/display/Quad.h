#pragma once

#include "engine/display/DisplayObject.h"

namespace engine {

/// A filled rectangle. It catches touches even when it is fully transparent.
class Quad : public DisplayObject {
public:
    Quad(double width, double height, std::uint32_t color = 0xFFFFFF);

    std::uint32_t color() const { return _color; }
    void setColor(std::uint32_t color);

    Rectangle boundsIn(const DisplayObject* space) const override;

protected:
    void render(Painter& painter) override;

private:
    double _width;
    double _height;
    std::uint32_t _color;
};

}
