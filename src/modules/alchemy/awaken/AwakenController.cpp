/*
 * Ties the awakening tab to its model. Cards that enter or leave the boxes go to the model, which
 * counts the copies in use, and a new main card also triggers a request for its offer. The offer
 * comes back as "getWakeCardDataResult" and goes into the boxes, while a finished awakening
 * empties them and shows the new card. Failed requests and missing cards decide how much of the
 * boxes is cleared.
 */
#include "modules/alchemy/awaken/AwakenController.h"

namespace game {

void AwakenController::initialize() {
    view()->addEventListener("addedToStage", this, &AwakenController::onShown);
    view()->addEventListener("AddMainCard", this, &AwakenController::onMainCard);
    view()->addEventListener("AddMaterialCard", model(), &AwakenModel::putIntoBox);
    view()->addEventListener("RemoveCard", model(), &AwakenModel::takeOutOfBox);
    forward("WakeUpCard", "cardWake");
    model()->addEventListener("getWakeCardDataResult", this,
                              [this](const Ref<CardChangeVO>& change) { boxes().setData(change); });
    model()->addEventListener("showWakeUp", this, &AwakenController::onAwakened);
    model()->addEventListener("CardMissing", this, &AwakenController::onCardMissing);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &AwakenController::onRequestFailed);
}

void AwakenController::onShown() {
    boxes().removeMainCard();
    view()->cardPcikCanvas()->applyFilter();
}

// Does for the main card what "AddMaterialCard" does directly through the model, and also asks for
// the offer, since only the main card has one.
void AwakenController::onMainCard(const Ref<CardItemData>& card) {
    model()->putIntoBox(card);
    model()->request("getCardWake", Value::dictionary({{"cid", card->id}}));
}

void AwakenController::onAwakened(int cardId) {
    boxes().removeMainCard();
    view()->showEvolutionSuccEffect(cardId);
}

/// An awakening that goes wrong takes the material all the same.
void AwakenController::onCardMissing(const Ref<CardItemData>& card) {
    // With no copy left of the main card, both boxes are emptied. If a copy remains, or the card
    // is not the main one, only the material goes.
    if (card->num == 0 && boxes().isMainCard(card->id))
        boxes().removeMainCard();
    else
        boxes().removeMaterialCard();
}

// Compares the id that was sent with the main card, since the player may have changed it
// meanwhile. If the offer for 105 fails while 200 lies there, nothing is cleared.
void AwakenController::onRequestFailed(ServerModel::RequestEnd& request) {
    const int card = request.sent["cid"].toInt();
    const bool isUnknown = request.service == "getCardWake" && boxes().isMainCard(card);
    // The card may have been awakened, and is offered if not.
    const bool isOld = request.service == "cardWake" && !request.isAnswered;
    if (isUnknown || isOld)
        boxes().removeMainCard();
    else if (request.service == "cardWake" && boxes().isMainCard(card))
        // Only the first attempt is free.
        model()->request("getCardWake", Value::dictionary({{"cid", card}}));
}

}
