/*
 * Carries events between the restoring tab and its model. A card put into the box is noted in the
 * model and asked about, the reply fills the box, and a finished restoring empties it again.
 */
#include "modules/alchemy/akReduction/AkReductionController.h"

namespace game {

void AkReductionController::initialize() {
    view()->addEventListener("addedToStage", this, &AkReductionController::onShown);
    view()->addEventListener("AddMainCard", this, &AkReductionController::onCard);
    view()->addEventListener("RemoveCard", model(), &AkReductionModel::takeOutOfBox);
    forward("EstoreCard", "cardReductionPro");
    model()->addEventListener("getCardReductionResult", this,
                              [this](const Ref<CardChangeVO>& change) { box().setData(change); });
    model()->addEventListener("showReduction", this, &AkReductionController::onRestored);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, [this](ServerModel::RequestEnd& end) {
        // The card may have been restored, and is offered if not.
        if (end.service == "cardReductionPro" && !end.isAnswered)
            box().init();
    });
}

void AkReductionController::onShown() {
    // Emptying comes first, so the card has been given back through "RemoveCard" before the filter
    // is applied.
    box().init();
    view()->cardPcikCanvas()->applyFilter();
}

void AkReductionController::onCard(const Ref<CardItemData>& card) {
    // Noted before asking, because the model passes on an offer only for a card that is in the
    // box.
    model()->putIntoBox(card);
    model()->request("getCardReduction", Value::dictionary({{"cid", card->id}}));
}

void AkReductionController::onRestored(int cardId) {
    box().init();
    view()->showEvolutionSuccEffect(cardId);
}

}
