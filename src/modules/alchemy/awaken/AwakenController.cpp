#include "modules/alchemy/awaken/AwakenController.h"

namespace game {

void AwakenController::initialize() {
    view()->addEventListener("addedToStage", this, &AwakenController::onShown);
    view()->addEventListener("AddMainCard", this, &AwakenController::onMainCard);
    view()->addEventListener("AddMaterialCard", model(), &AwakenModel::putIntoBox);
    view()->addEventListener("RemoveCard", model(), &AwakenModel::takeOutOfBox);
    view()->addEventListener("WakeUpCard", this, [this](Event&, const Value& cards) { onWakeUp(cards); });
    model()->addEventListener("getWakeCardDataResult", this,
                              [this](const Ref<CardChangeVO>& change) { boxes().setData(change); });
    model()->addEventListener("showWakeUp", this, &AwakenController::onAwakened);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &AwakenController::onRequestFailed);
}

void AwakenController::onShown() {
    _isWaiting = false;
    boxes().removeMainCard();
    view()->cardPcikCanvas()->applyFilter();
}

void AwakenController::onMainCard(const Ref<CardItemData>& card) {
    model()->putIntoBox(card);
    model()->request("getCardWake", Value::dictionary({{"cid", card->id}}));
}

void AwakenController::onWakeUp(const Value& cards) {
    if (std::exchange(_isWaiting, true))
        return;
    model()->request("cardWake", cards);
}

void AwakenController::onAwakened(int cardId) {
    _isWaiting = false;
    boxes().removeMainCard();
    view()->showEvolutionSuccEffect(cardId);
}

void AwakenController::onRequestFailed(const std::string& service) {
    if (service == "getCardWake")
        boxes().removeMainCard();
    else
        _isWaiting = false;
}

}
