/*
 * Gathers coloured rectangles and fills them in the order in which they were added. Their joint
 * bounds grow with each one and give the object's extent, while a touch must also meet one of the
 * rectangles, so gaps are not hit.
 */
#include "engine/display/QuadBatch.h"

#include "engine/render/Painter.h"

namespace engine {

void QuadBatch::addRectangle(const Rectangle& area, std::uint32_t color) {
    // The first area replaces the empty bounds, which would otherwise pull the union to the
    // origin.
    _bounds = _pieces.empty() ? area : _bounds.united(area);
    _pieces.push_back({area, color});
    requestRedraw();
}

void QuadBatch::clear() {
    if (_pieces.empty())
        return;
    _pieces.clear();
    _bounds = {};
    requestRedraw();
}

Rectangle QuadBatch::boundsIn(const DisplayObject* space) const {
    return matrixTo(space).boundsOf(_bounds);
}

DisplayObject* QuadBatch::hitTest(Point local) {
    if (!DisplayObject::hitTest(local))
        return nullptr;
    const bool isHit = std::ranges::any_of(_pieces, [&](const Piece& piece) { return piece.area.contains(local); });
    return isHit ? this : nullptr;
}

void QuadBatch::render(Painter& painter) {
    // Turned ones have no soft edges this way, which would show where two touch.
    const Painter::Scope together(painter, Matrix());
    for (const Piece& piece : _pieces)
        painter.fill(piece.area, piece.color);
}

}
