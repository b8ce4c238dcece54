#pragma once

#include "modules/cardSet/CardSetView.h"

namespace game {

/// The deck editor for the two war decks, whose cards are counted together.
///
/// Events: "EditKit" with the deck that the player has chosen in the list; "Closed" when he has finished.
class CorpsCardSetView : public CardSetView {
public:
    void onOpenKitList() override;

protected:
    void createCanvas() override;
    /// A card that is new stays marked for the player's own deck.
    void onDragDropKit(const Ref<CardItemData>& card) override { dispatchEventWith("AddCard", card); }
    void onChangeKit(const Ref<CardSetKitInfoData>& kit) override;
    void onClose() override;
};

}
