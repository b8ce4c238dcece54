/*
 * Lights cells as quads that are made when needed and then reused. The first _litCount of them are
 * lit, and touches and lookups consider no others. Drags reach the quads and touches the grid
 * itself, but both lead to showFrame while the player is aiming and to choose in the end, which
 * sends the event.
 */
#include "modules/battle/field/BattleDropGrid.h"

#include "core/ResourceManager.h"
#include "engine/lists/DragDropManager.h"

namespace game {

BattleDropGrid::BattleDropGrid(int rows) : _rows(rows) {
    _frame = make<SlicedImage>(SlicedTexture::grid(getTexture("selected", "battle"), {7, 7, 36, 36}));
    _frame->setTouchable(false);
    _frame->setVisible(false);
    addEventListener(TouchEvent::type, this, &BattleDropGrid::onTouch);
}

void BattleDropGrid::dispose() {
    // List and count are reset together, since the spans over the lit quads need a count no
    // greater than the list.
    _quads.clear();
    _litCount = 0;
    Container::dispose();
}

void BattleDropGrid::light(const std::vector<FieldCell>& cells) {
    while (_quads.size() < cells.size())
        addQuad();
    for (std::size_t i = 0; i < _quads.size(); ++i) {
        BattleQuad& quad = *_quads[i];
        // After 5 lit cells, a call with 2 moves the first two quads and hides the other three.
        // Each fade is stopped before the lit ones start theirs, so they all begin anew.
        quad.setVisible(i < cells.size());
        quad.stopFade();
        if (i >= cells.size())
            continue;
        quad.setPosition(cells[i].col * FieldCell::WIDTH, cells[i].row * FieldCell::HEIGHT);
        // The name is where a quad keeps its cell: choose and quad read it back.
        quad.setName(nameOf(cells[i]));
        quad.startFade();
    }
    _litCount = cells.size();
}

void BattleDropGrid::putOut() {
    for (std::size_t i = 0; i < _litCount; ++i) {
        _quads[i]->setVisible(false);
        _quads[i]->stopFade();
    }
    _litCount = 0;
    _frame->setVisible(false);
}

void BattleDropGrid::addQuad() {
    const auto quad = make<BattleQuad>(FieldCell::WIDTH - 2, FieldCell::HEIGHT - 2, 0xBBF2FF);
    // The listeners capture a plain pointer, as a counted reference to the quad held by the quad
    // itself would keep it alive for good.
    quad->addEventListener("dragEnter", this, [this, quad = quad.get()](DragEvent& event) {
        if (!event.dragData->has("BattleCard"))
            return;
        DragDropManager::acceptDrag(quad);
        showFrame(*quad);
    });
    quad->addEventListener("dragExit", this, [this] { _frame->setVisible(false); });
    quad->addEventListener("dragDrop", this, [this, quad = quad.get()] { choose(*quad); });
    addChild(quad);
    _quads.push_back(quad);
}

void BattleDropGrid::onTouch(TouchEvent& event) {
    // Taken in the grid's own coordinates, like the bounds of the quads. Lifting the finger on a
    // lit cell chooses it, any earlier phase just moves the frame there, and a point off the lit
    // cells hides it.
    const Point point = event.touch.positionIn(this);
    const auto lit = std::span(_quads).first(_litCount);
    const auto quad = std::ranges::find_if(lit, [&](const auto& cell) { return cell->bounds().contains(point); });
    if (quad == lit.end())
        _frame->setVisible(false);
    else if (event.touch.phase == TouchPhase::Ended)
        choose(**quad);
    else
        showFrame(**quad);
}

// Turns "columns,rows" into a frame. For a quad at 240, 200 the area "1,1" gives a corner at 239,
// 200 and a size of 81 by 101, and larger areas reach to the right and down from there. "3,3" has
// the quad in its middle instead: corner 159, 100 and size 241 by 301.
void BattleDropGrid::showFrame(const BattleQuad& quad) {
    const std::size_t comma = _area.find(',');
    const int columns = Value(_area.substr(0, comma)).toInt();
    int rows = Value(_area.substr(comma + 1)).toInt();
    Point corner{quad.x() - 1, quad.y()};
    if (_area == "3,3")
        corner = {quad.x() - FieldCell::WIDTH - 1, quad.y() - FieldCell::HEIGHT};
    // A whole row or the whole field, whichever of its cells is meant.
    if (columns == 10) {
        // Starts at column 1. A single row stays at the height of the quad, while more rows start
        // at the top and are cut to those of the field: "10,9" on 4 rows gets a frame 4 rows high.
        corner = {FieldCell::WIDTH - 1, rows == 1 ? quad.y() : 0};
        rows = std::min(rows, _rows);
    }
    _frame->setPosition(corner.x, corner.y);
    _frame->setSize(columns * FieldCell::WIDTH + 1, rows * FieldCell::HEIGHT + 1);
    _frame->setVisible(true);
}

void BattleDropGrid::choose(const BattleQuad& quad) {
    _frame->setVisible(false);
    const std::size_t hyphen = quad.name().find('-');
    // A quad named "2-7" sends "2" and "7", as strings.
    dispatchEventWith("choose", Value::array({quad.name().substr(0, hyphen), quad.name().substr(hyphen + 1)}));
}

BattleQuad* BattleDropGrid::quad(FieldCell cell) const {
    const auto lit = std::span(_quads).first(_litCount);
    const auto quad = std::ranges::find(lit, nameOf(cell), [](const auto& one) { return one->name(); });
    if (quad != lit.end())
        return quad->get();
    return lit.empty() ? nullptr : lit.front().get();
}

std::string BattleDropGrid::nameOf(FieldCell cell) {
    return std::to_string(cell.row) + "-" + std::to_string(cell.col);
}

}
