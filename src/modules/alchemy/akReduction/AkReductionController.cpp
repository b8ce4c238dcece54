#include "modules/alchemy/akReduction/AkReductionController.h"

namespace game {

void AkReductionController::initialize() {
    view()->addEventListener("addedToStage", this, &AkReductionController::onShown);
    view()->addEventListener("AddMainCard", this, &AkReductionController::onCard);
    view()->addEventListener("RemoveCard", model(), &AkReductionModel::takeOutOfBox);
    view()->addEventListener("EstoreCard", this, [this](Event&, const Value& card) { onRestore(card); });
    model()->addEventListener("getCardReductionResult", this,
                              [this](const Ref<CardChangeVO>& change) { box().setData(change); });
    model()->addEventListener("showReduction", this, &AkReductionController::onRestored);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, [this](const std::string& service) {
        if (service == "cardReductionPro")
            _isWaiting = false;
    });
}

void AkReductionController::onShown() {
    _isWaiting = false;
    box().init();
    view()->cardPcikCanvas()->applyFilter();
}

void AkReductionController::onCard(const Ref<CardItemData>& card) {
    model()->putIntoBox(card);
    model()->request("getCardReduction", Value::dictionary({{"cid", card->id}}));
}

void AkReductionController::onRestore(const Value& card) {
    if (std::exchange(_isWaiting, true))
        return;
    model()->request("cardReductionPro", card);
}

void AkReductionController::onRestored(int cardId) {
    _isWaiting = false;
    box().init();
    view()->showEvolutionSuccEffect(cardId);
}

}
