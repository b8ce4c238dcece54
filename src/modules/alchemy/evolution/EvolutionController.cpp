/*
 * Joins the evolution tab to its model and to the model of the dissolve tab, which holds the pool.
 * The main card is set by "AddMainCard" and forgotten on "CleanMainCard" or when the tab leaves
 * the stage. Showing the tab clears the card box, applies the filter and shows the pool. Later
 * news of the pool is shown by `onPool` unless a main card is set.
 */
#include "modules/alchemy/evolution/EvolutionController.h"

namespace game {

void EvolutionController::initialize() {
    const auto forgetCard = [this] { model()->setMainCard(nullptr); };
    view()->addEventListener("addedToStage", this, &EvolutionController::onShown);
    view()->addEventListener("removedFromStage", this, forgetCard);
    view()->addEventListener("CleanMainCard", this, forgetCard);
    view()->addEventListener("AddMainCard", this, [this](const Ref<CardItemData>& card) {
        // Looked up again by id so that the model gets its own record; a card that is not owned
        // gives null.
        model()->setMainCard(model()->getPickItemDataByID(card->id));
    });
    view()->addEventListener("GetMainCardExp", this,
                             [this](const Ref<CardItemData>& card) { requestFor("getCardEvolution", card->id); });
    view()->addEventListener("EvolutionCardRequest", this, [this](int id) { requestFor("cardEvolution", id); });
    view()->addEventListener("PlayEffectComplete", this, &EvolutionController::onEffectComplete);
    model()->addEventListener("ResetPickCardSet", this,
                              [this] { view()->evolutionWin()->cardPcikCanvas()->applyFilter(); });
    model()->decomposeModel().addEventListener("openDecomposeResult", this, &EvolutionController::onPool);
}

void EvolutionController::onShown() {
    // A link may lead past the tab that asks for the pool.
    if (!model()->decomposeModel().nowEvoExp())
        model()->decomposeModel().request("openDecompose");
    view()->evolutionWin()->evolutionMainCardCanvas()->cleanCardBoxData();
    view()->evolutionWin()->cardPcikCanvas()->applyFilter();
    // A pool known already is not requested again, so it is shown at once.
    onPool();
}

/// While there is a card, its own numbers tell of the pool.
void EvolutionController::onPool() {
    if (view()->isInitialized() && !model()->mainCardItemData())
        view()->evolutionWin()->evolutionMainCardCanvas()->nowExp(model()->nowEvoExp());
}

void EvolutionController::onEffectComplete() {
    // Comes before the pool is read, so the line shows the value as this call leaves it.
    model()->playEffectComplete();
    view()->evolutionWin()->evolutionMainCardCanvas()->nowExp(model()->nowEvoExp());
}

}
