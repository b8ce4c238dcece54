#include "modules/cards/CardModel.h"

#include "core/Module.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void CardModel::initialize() {
    addService("initCard", CardSetCmd::INIT_CARD, &CardModel::onCards, {.waiting = Waiting::Hidden});
    addService("updateCard", CardPushCmd::UPDATE_CARD, &CardModel::updateCardCallback, {.waiting = Waiting::Hidden});
}

void CardModel::onCards(const Value& reply) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    DataManager::ownedCards.load(head->isSuccess() ? reply["cardInfoListVO"]["listVO"] : Value());
    if (!head->isSuccess())
        return onRefused(head->msg);
    owner()->dispatchEventWith("InitCardComplete");
}

void CardModel::onRefused(const std::string& message) {
    log("获取卡牌列表失败, msg:" + message);
    // The game cannot begin without the cards.
    const auto askAgain = [this](std::uint32_t answer) {
        if (answer == CustomAlert::OK)
            request("initCard");
    };
    CustomAlert::alert(message.empty() ? ResourceManager::getLanguage("disconnected") : message, {this, askAgain});
}

void CardModel::updateCardCallback(const Value& entry) {
    dispatchEventWith("UpdateCard", DataManager::ownedCards.update(entry));
}

}
