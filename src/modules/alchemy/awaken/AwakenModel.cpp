/*
 * Sends the two awakening requests and turns their answers into events for the controller.
 */
#include "modules/alchemy/awaken/AwakenModel.h"

#include "server/MessageTypes.h"

namespace game {

void AwakenModel::initialize() {
    BoxedCardsModel::initialize();
    addService("getCardWake", CardSetCmd::GET_CARD_WAKE, &AwakenModel::onOffered);
    addService("cardWake", CardSetCmd::CARD_WAKE, &AwakenModel::onAwakened, {.once = ComesAsNews});
}

// Takes the id from the request and sets it before the event goes out, so listeners can tell which
// card the offer belongs to.
void AwakenModel::onOffered(const Ref<CardChangeVO>& change, const Value& sent) {
    change->cid = sent["cid"].toInt();
    dispatchEventWith("getWakeCardDataResult", change);
}

void AwakenModel::onAwakened(const Ref<CardChangeVO>& change) {
    dispatchEventWith("showWakeUp", change->ncid);
}

}
