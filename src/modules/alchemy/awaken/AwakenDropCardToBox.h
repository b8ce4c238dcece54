#pragma once

#include "modules/alchemy/cards/DropCardToBoxItemRenderer.h"
#include "ui/windows/DropCanvas.h"

namespace game {

/// A box into which the player drags a card.
///
/// Events: "Tap" when the player taps the card.
class AwakenDropCardToBox : public DropCanvas {
public:
    /// The hint is the key of its text.
    explicit AwakenDropCardToBox(const char* hint);

    /// Null while the box is empty.
    Ref<CardItemData> card() const { return _material->data().as<CardItemData>(); }
    void setCard(const Ref<CardItemData>& card) { _material->setData(card); }
    void setFlash(bool flash) { _material->setFlash(flash); }

protected:
    void initialize() override;

private:
    const Ref<DropCardToBoxItemRenderer> _material = make<DropCardToBoxItemRenderer>();
};

}
