#pragma once

#include "modules/armyGroupWar/signUp/CorpsKitModel.h"
#include "ui/cards/BaseCardItemRenderer.h"
#include "ui/windows/Popup.h"

namespace game {

/// A war deck: its cover, and how full it is.
class CorpsCardListItemRenderer : public BaseListItemRenderer {
public:
    CorpsCardListItemRenderer() { setSize(190, 216); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override { _light->setVisible(isSelected()); }

private:
    Ref<Quad> _light;
    const Ref<BaseCardItemRenderer> _face = make<BaseCardItemRenderer>();
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblCount;
};

/// The player's two war decks, one of which can be edited.
///
/// Event: "EditKit" with the chosen deck.
class CorpsCardSetPopup : public Popup {
public:
    CorpsCardSetPopup() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }
    /// The list follows the decks. The one that was edited last is chosen, by its `tid`, and the main one at first.
    void setKits(const Ref<Collection>& kits, std::int32_t edited);

protected:
    void initialize() override;

private:
    void edit();

    const Ref<List> _lstCard = make<List>();
};

}
