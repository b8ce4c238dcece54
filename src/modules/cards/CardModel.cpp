/*
 * Fetches the card list once and then keeps it in step. `load` repeats by timer until `onCards`
 * gets a reply; after that, entering the game anew starts `recount`, which compares a fresh list
 * with the known cards. Pushed entries, recounted ones and those from the controller all pass
 * through `updateCardCallback`.
 */
#include "modules/cards/CardModel.h"

#include "core/Module.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "platform/PlatformManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void CardModel::initialize() {
    addService("initCard", CardSetCmd::INIT_CARD, &CardModel::onCards, {.waiting = Waiting::Hidden});
    // Sends the same command as "initCard", but its reply is compared with the known cards instead
    // of loaded.
    addService("recount", CardSetCmd::INIT_CARD, &CardModel::onRecounted, {.waiting = Waiting::Hidden});
    addService("updateCard", CardPushCmd::UPDATE_CARD, &CardModel::updateCardCallback, {.waiting = Waiting::Hidden});
    PlatformManager::line().addEventListener("Entered", this, [this] {
        // A running timer means that the first list is still awaited. If nothing was asked for
        // yet, or a refusal is waiting for the player's answer, neither branch applies.
        if (_patience->isRunning())
            load();
        else if (_isLoaded)
            recount();
    });
}

void CardModel::dispose() {
    _patience->stop();
    _nextRecount->stop();
    ServerModel::dispose();
}

void CardModel::load() {
    if (_isLoaded)
        return;
    // Started before the connection is tested, so that a call without a line is also repeated
    // later.
    _patience->restart();
    if (SocketConnection::instance().isConnected())
        request("initCard");
}

void CardModel::onCards(const Value& reply) {
    // Repeated requests can bring several replies; the first successful one counts.
    if (_isLoaded)
        return;
    _patience->stop();
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    if (!head->isSuccess())
        return onRefused(head->msg);
    _isLoaded = true;
    DataManager::ownedCards.load(reply["cardInfoListVO"]["listVO"]);
    owner()->dispatchEventWith("InitCardComplete");
}

void CardModel::recount() {
    _nextRecount->restart();
    if (SocketConnection::instance().isConnected())
        request("recount");
}

void CardModel::onRecounted(const Value& reply) {
    const Value& entries = reply["cardInfoListVO"]["listVO"];
    // Returning here leaves the timer running, so the question is repeated. An empty list is not
    // null and goes on: it sets every known card to 0.
    if (!isAgreed(reply, Success::One, Refusal::Logged) || entries.isNull())
        return;
    _nextRecount->stop();
    std::map<std::int32_t, Value> held;
    for (std::size_t i = 0; i < entries.size(); ++i)
        held[entries[i]["cid"].toInt()] = entries[i];
    for (const Ref<CardItemData>& known : DataManager::ownedCards.getAllCard()) {
        // Taking each known card out leaves the new ones in `held`. With 3 of card 7 and 2 of card
        // 9 known, and a reply of 3 of card 7 and 1 of card 12, card 7 stays untouched, 9 drops to
        // 0 and 12 is added.
        const auto entry = held.extract(known->id);
        if (!entry)
            updateCardCallback(Value::dictionary({{"cid", known->id}, {"num", 0}}));
        else if (entry.mapped()["num"].toInt() != known->num)
            updateCardCallback(entry.mapped());
    }
    for (const auto& [id, entry] : held)
        updateCardCallback(entry);
}

void CardModel::onRefused(const std::string& message) {
    log("获取卡牌列表失败, msg:" + message);
    // The game cannot begin without the cards.
    const auto askAgain = [this](std::uint32_t answer) {
        if (answer == CustomAlert::OK)
            load();
    };
    CustomAlert::alert(message.empty() ? text("disconnected") : message, {this, askAgain});
}

void CardModel::updateCardCallback(const Value& entry) {
    dispatchEventWith("UpdateCard", DataManager::ownedCards.update(entry));
}

}
