/*
 * Checks a dropped card, announces it by events and shows it in the main card panel. It does not
 * change the model itself, and the card's figures arrive later through the model's own events.
 */
#include "modules/alchemy/evolution/EvolutionWin.h"

#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ImprovedCardTip.h"

namespace game {

namespace {

constexpr int mostStars = 6;

/// The text that tells why a card cannot evolve; null when it can.
const char* refusalOf(const CardItemData& card) {
    // This check comes first, so a card of 6 stars gets this text even if its id lies in one of
    // the ranges below; 5 stars still pass.
    if (card.lv >= mostStars)
        return "smelt_zuigao";
    if (card.id >= FIRST_EXP_CARD && card.id <= 20024)
        return "smelt_bunengzuocailiao";
    if (card.id >= 16001 && card.id <= 16005)
        return "smelt_bunengjinhua";
    return nullptr;
}

}

bool EvolutionWin::canEvolve(const CardItemData& card) {
    return !refusalOf(card);
}

void EvolutionWin::initialize() {
    _evolutionMainCardCanvas = put(*this, make<EvolutionMainCardCanvas>(), 12, 9);
    _evolutionMainCardCanvas->setName("mainCard");
    _evolutionMainCardCanvas->acceptDrops(DragFormats::PICK_CARD, {this, &EvolutionWin::onDropped});
    _cardPcikCanvas = put(*this, make<CardPcikCanvas>(Ref(model())), CardPcikCanvas::place.x, CardPcikCanvas::place.y);
}

void EvolutionWin::resetPick(int quality, int career, int type) {
    _cardPcikCanvas->filterBar().reset(quality, career, type);
}

void EvolutionWin::onDropped(const Ref<CardItemData>& card) {
    if (const char* const refusal = refusalOf(*card)) {
        CustomAlert::show(text(refusal));
        return;
    }
    // What was said about the card before does not hold for this one.
    _evolutionMainCardCanvas->cleanCardBoxData();
    // The card is announced before its experience is asked for, because the model ignores figures
    // for a card that is not its main one.
    dispatchEventWith("AddMainCard", true, card);
    dispatchEventWith("GetMainCardExp", true, card);
    _evolutionMainCardCanvas->setMainCardData(card);
}

void EvolutionWin::showEvolutionSuccEffect() {
    // Off the stage, neither the tip nor its closing event occurs.
    if (isOnStage())
        ImprovedCardTip::show(model()->upCid(), "evolution-succ",
                              {this, [this] { dispatchEventWith("CloseEvolutionSucc"); }});
}

}
