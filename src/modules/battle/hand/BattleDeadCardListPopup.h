#pragma once

#include "ui/cards/CardList.h"
#include "ui/windows/Popup.h"

namespace game {

/// The cards in the player's graveyard.
class BattleDeadCardListPopup : public Popup {
public:
    BattleDeadCardListPopup() : Popup(POPUP_TWO) {}

    /// A collection of `CardData`.
    void setDataProvider(const Ref<Collection>& cards) { _listCard->setDataProvider(cards); }

protected:
    void initialize() override;

private:
    const Ref<CardList> _listCard = make<CardList>();
};

}
