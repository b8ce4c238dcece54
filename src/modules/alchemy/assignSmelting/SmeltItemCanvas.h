#pragma once

#include "modules/alchemy/assignSmelting/AssignSmeltingModel.h"
#include "ui/rewards/TapCell.h"
#include "ui/windows/DropCanvas.h"

namespace game {

/// The card to forge and its materials, with what the player has of each.
class SmeltItemCanvas : public DropCanvas {
public:
    explicit SmeltItemCanvas(Ref<AssignSmeltingModel> model) : _model(std::move(model)) { setSize(455, 562); }

    /// Null while none is chosen.
    const Ref<CardSmeltItemData>& card() const { return _card; }
    void setData(const Ref<CardSmeltItemData>& card);
    /// The garnets that stand in for what is missing.
    int needGold() const { return _needGold; }

protected:
    void initialize() override;

private:
    void addRow(const ItemMeltingVO& material, int index);

    const Ref<AssignSmeltingModel> _model;
    Ref<CardSmeltItemData> _card;
    Ref<TapCardItemRenderer> _itemCard;
    const Ref<Container> _rows = make<Container>();
    int _needGold = 0;
};

}
