/*
 * Builds the restoring tab: the box, then a list over the tab's own model with a filter bar of one
 * kind.
 */
#include "modules/alchemy/akReduction/AkReductionView.h"

#include "data/PickLists.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ImprovedCardTip.h"

namespace game {

void AkReductionView::initialize() {
    _materialCanvas = put(*this, make<AkReductionCardMaterialCanvas>(), 12, 9);
    const std::vector<CardFilterBar::Kind> kinds = {
        {"awaken_awakeAfter", CardFilter::Kind::Awakened, &PickLists::armyCareerPickData}};
    const auto filterBar = make<CardFilterBar>(CardFilterBar::FirstClass::All, kinds);
    _cardPcikCanvas =
        put(*this, make<CardPcikCanvas>(Ref(model()), filterBar), CardPcikCanvas::place.x, CardPcikCanvas::place.y);
}

// The reply can come after the player has left the tab, and then no tip is shown.
void AkReductionView::showEvolutionSuccEffect(int cardId) {
    if (isOnStage())
        ImprovedCardTip::show(cardId, "restore-succ");
}

}
