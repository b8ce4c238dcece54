#pragma once

#include "engine/display/DisplayObject.h"

#include <vector>

namespace engine {

/// Filled rectangles that are one object: lines of a table, a veil with a hole. Touches meet the rectangles only.
class QuadBatch : public DisplayObject {
public:
    void addRectangle(const Rectangle& area, std::uint32_t color);
    void clear();
    std::size_t count() const { return _pieces.size(); }

    Rectangle boundsIn(const DisplayObject* space) const override;
    DisplayObject* hitTest(Point local) override;

protected:
    void render(Painter& painter) override;

private:
    struct Piece {
        Rectangle area;
        std::uint32_t color;
    };
    std::vector<Piece> _pieces;
    Rectangle _bounds;
};

}
