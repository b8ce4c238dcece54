#pragma once

#include "modules/cardSet/CardSetView.h"

namespace game {

/// The deck editor for the deck that defends the player's place on the ladder. It is the only one there is, so none can
/// be chosen.
///
/// Event: "openDefendListRequest" when it closes, which bubbles.
class RankArenaCardSetView : public CardSetView {
public:
    RankArenaCardSetView();
    /// Saves the deck, and leaves the screen.
    void close() { onClose(); }

protected:
    void initialize() override;
    void createCanvas() override;
    /// A card that is new stays marked for the player's own deck.
    void onDragDropKit(const Ref<CardItemData>& card) override { dispatchEventWith("AddCard", card); }
    void onClose() override;
};

}
