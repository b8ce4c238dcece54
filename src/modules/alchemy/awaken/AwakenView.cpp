/*
 * Builds the tab from the boxes and the card list, which share the tab's model through its events
 * and its pick collection. The list's filter bar offers heroes and elites only.
 */
#include "modules/alchemy/awaken/AwakenView.h"

#include "data/PickLists.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ImprovedCardTip.h"

namespace game {

void AwakenView::initialize() {
    _materialCanvas = put(*this, make<AwakenCardMaterialCanvas>(), 12, 9);
    const std::vector<CardFilterBar::Kind> kinds = {
        {"awaken_hero", CardFilter::Kind::Hero, &PickLists::armyCareerPickData},
        {"awaken_elite", CardFilter::Kind::Elite, &PickLists::armyCareerPickData}};
    const auto filterBar = make<CardFilterBar>(CardFilterBar::FirstClass::All, kinds);
    _cardPcikCanvas =
        put(*this, make<CardPcikCanvas>(Ref(model()), filterBar), CardPcikCanvas::place.x, CardPcikCanvas::place.y);
}

// The answer may arrive after the player has left the tab, and then no tip appears.
void AwakenView::showEvolutionSuccEffect(int cardId) {
    if (isOnStage())
        ImprovedCardTip::show(cardId, "awaken-succ");
}

}
