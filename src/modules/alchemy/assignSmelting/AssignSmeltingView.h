#pragma once

#include "engine/controls/CheckBox.h"
#include "engine/lists/PickerList.h"
#include "modules/alchemy/SubModuleView.h"
#include "modules/alchemy/assignSmelting/SmeltItemCanvas.h"
#include "ui/cards/PagedCardList.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// The forge: the chosen card with its materials on the left, the cards that can be forged on the right. The window has
/// no tab for it yet.
///
/// Events: "smeltCard" with {cid, is_full} when the player has agreed to the price.
class AssignSmeltingView : public SubModuleView<AssignSmeltingModel> {
public:
    /// Begins without a card, and without the list until the materials are known.
    void resetData();

protected:
    void initialize() override;

private:
    void addPicker();
    void addButtons();
    void setListShown(bool shown);
    void chooseCard(const Ref<CardSmeltItemData>& card);
    void clearCard();
    void askToForge();
    void forge();

    Ref<SmeltItemCanvas> _smeltItemCanvas;
    Ref<CheckBox> _check;
    Ref<CustomButton> _btnSmelt;
    Ref<PickerList> _pickCareer;
    Ref<PagedCardList> _cards;
    Ref<Control> _pages;
};

}
