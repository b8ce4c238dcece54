#pragma once

#include "engine/display/SlicedImage.h"
#include "modules/battle/field/BattleQuad.h"

namespace game {

/// A cell of the battlefield.
struct FieldCell {
    static constexpr double WIDTH = 80;
    static constexpr double HEIGHT = 100;

    int row;
    int col;
    auto operator<=>(const FieldCell&) const = default;
};

/// The lit cells of the battlefield, from which the player chooses by a tap or by dropping a hand card. A frame shows
/// how far the choice would reach.
///
/// Event: "choose" with the cell as [row, column].
class BattleDropGrid : public Container {
public:
    /// The rows of the field, with which the frame of a whole one ends.
    explicit BattleDropGrid(int rows);

    /// These cells and no others.
    void light(const std::vector<FieldCell>& cells);
    void putOut();
    /// How far a choice reaches, "columns,rows".
    void setArea(std::string area) { _area = std::move(area); }
    /// It belongs above the figures, while the cells lie below them.
    const Ref<SlicedImage>& frame() const { return _frame; }

    /// This cell if it is lit, else the first one that is; null while none is.
    BattleQuad* quad(FieldCell cell) const;

    void dispose() override;

private:
    void addQuad();
    void onTouch(TouchEvent& event);
    void showFrame(const BattleQuad& quad);
    void choose(const BattleQuad& quad);
    static std::string nameOf(FieldCell cell);

    const int _rows;
    /// The first ones are lit.
    std::vector<Ref<BattleQuad>> _quads;
    std::size_t _litCount = 0;
    std::string _area = "1,1";
    Ref<SlicedImage> _frame;
};

}
