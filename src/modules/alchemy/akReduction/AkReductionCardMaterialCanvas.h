#pragma once

#include "modules/alchemy/awaken/AwakenDropCardToBox.h"
#include "modules/alchemy/awaken/CardChangePanel.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// The awakened card that is to become what it was.
///
/// Events, which bubble: "AddMainCard" and "RemoveCard" with the card that has come or gone; "EstoreCard" with {cid}.
class AkReductionCardMaterialCanvas : public DropCanvas {
public:
    AkReductionCardMaterialCanvas() { setSize(455, 562); }

    /// Takes the card out, and back what was said about it.
    void init();
    /// What the server offers for the card.
    void setData(const Ref<CardChangeVO>& change);

protected:
    void initialize() override;

private:
    void onDropped(const Ref<CardItemData>& card);

    const Ref<AwakenDropCardToBox> _materialMain = make<AwakenDropCardToBox>("smelt_materialMain");
    const Ref<CardChangePanel> _change = make<CardChangePanel>("smelt_reductionAgo");
    Ref<CustomButton> _restoreBtn;
};

}
