#pragma once

#include "modules/alchemy/awaken/AwakenDropCardToBox.h"
#include "modules/alchemy/awaken/CardChangePanel.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// The card to awaken and the one that it takes for that.
///
/// Events, which bubble: "AddMainCard", "AddMaterialCard" and "RemoveCard" with the card that has come or gone;
/// "WakeUpCard" with {cid, scid}.
class AwakenCardMaterialCanvas : public DropCanvas {
public:
    AwakenCardMaterialCanvas() { setSize(455, 562); }

    bool isMainCard(std::int32_t id) const { return _materialMain->card() && _materialMain->card()->id == id; }
    /// What the server offers for a card. By now another one may lie there.
    void setData(const Ref<CardChangeVO>& change);
    /// Takes the material out, too.
    void removeMainCard();
    void removeMaterialCard();

protected:
    void initialize() override;

private:
    void onDropped(const Ref<CardItemData>& card);
    void setMainCard(const Ref<CardItemData>& card);
    void setMaterialCard(const Ref<CardItemData>& card);
    void remove(AwakenDropCardToBox& box);
    void onBoxesChanged();
    void showCosts();

    const Ref<AwakenDropCardToBox> _materialMain = make<AwakenDropCardToBox>("smelt_materialMain");
    const Ref<AwakenDropCardToBox> _materialAdditional = make<AwakenDropCardToBox>("smelt_materialAdd");
    const Ref<CardChangePanel> _change = make<CardChangePanel>("smelt_wakeAfter");
    Ref<CustomButton> _wakeUpBtn;
    /// Null until the server has answered for the card.
    Ref<CardChangeVO> _wakeData;
};

}
