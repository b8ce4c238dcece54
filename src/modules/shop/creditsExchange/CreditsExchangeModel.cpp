/*
 * Keeps the machine's cards, the points and the draws left as the server last told them. A draw
 * lowers the points here at once, and the next "openChange" brings the server's own numbers.
 */
#include "modules/shop/creditsExchange/CreditsExchangeModel.h"

#include "server/MessageTypes.h"

namespace game {

void CreditsExchangeModel::initialize() {
    addService("openChange", CardSetCmd::CHANGE_CARD_LIST, &CreditsExchangeModel::onOpened);
    addService("changeCard", CardSetCmd::CHANGE_CARD, &CreditsExchangeModel::onDrawn,
               {.success = Success::AnyResult, .once = "openChange"});
}

void CreditsExchangeModel::onOpened(const Value& reply) {
    const auto machine = toRecord<CreditsExchangeVO>(reply);
    if (!machine)
        return;
    // Also a refusal may tell how the machine stands.
    isAgreed(reply, Success::AnyResult);
    // Cards or points missing from the reply keep their last values.
    if (machine->pointChangeCardVO)
        _arrChangeCard = toRecords<CreditsExchangeCardVO>(machine->pointChangeCardVO);
    if (machine->pointInfoVO)
        _points = machine->pointInfoVO;
    _remain = machine->remain;
    dispatchEventWith("OpenChangeReturn");
}

void CreditsExchangeModel::onDrawn(const Ref<DrawnCardVO>& reply, const Value& sent) {
    // Card 0 means that none came out. It counts as a failure of "changeCard", the service for
    // which the controller frees the lever.
    if (reply->cid == 0)
        return fail("changeCard", sent);
    _points->cur_point -= _points->reduce;
    dispatchEventWith("ChangeCardReturn", reply->cid);
}

}
