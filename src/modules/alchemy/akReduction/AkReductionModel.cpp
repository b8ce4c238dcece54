/*
 * Passes the server's answers about restoring on as events. An offer is checked against the box
 * first, while a finished restoring is announced in any case.
 */
#include "modules/alchemy/akReduction/AkReductionModel.h"

#include "server/MessageTypes.h"

namespace game {

void AkReductionModel::initialize() {
    BoxedCardsModel::initialize();
    addService("getCardReduction", CardSetCmd::CARD_REDUCTION, &AkReductionModel::onOffered);
    addService("cardReductionPro", CardSetCmd::CARD_REDUCTION_PRO, &AkReductionModel::onRestored,
               {.once = ComesAsNews});
}

void AkReductionModel::addNewCard(const Ref<CardItemData>& card) {
    insertCard(card);
    if (card->isWakeUp() == CardItemData::IS_WAKE_UP)
        pickCardCollection()->push(card);
}

void AkReductionModel::onOffered(const Ref<CardChangeVO>& change, const Value& sent) {
    // The player may have put another card there meanwhile.
    if (isInBox(sent["cid"].toInt()))
        dispatchEventWith("getCardReductionResult", change);
}

void AkReductionModel::onRestored(const Ref<CardChangeVO>& change) {
    dispatchEventWith("showReduction", change->ncid);
}

}
