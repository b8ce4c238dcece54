/*
 * Keeps three lists and the friend count in step with the server. initialize binds each service to
 * a handler, which changes the lists and, in most cases, announces it with an event. Some replies
 * bring whole lists; for others the change is made here, with the player's id taken from what was
 * sent. The collections are never replaced, only their contents, so whoever holds one keeps seeing
 * the current state.
 */
#include "modules/friendShip/FriendShipModel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

// Used to register, to send and to recognize a failed request, which must all name the same
// service.
constexpr const char* askService = "friendShipAddService";

// Sorts by state, where ONLINE (1) precedes OFFLINE (2), then by falling level through the minus
// sign. Online 10, offline 50, online 30 become online 30, online 10, offline 50. Equals keep the
// server's order because the sort is stable.
std::vector<Ref<FriendShipFriendVO>> onlineFirst(const Value& list) {
    auto players = toRecords<FriendShipFriendVO>(list);
    std::ranges::stable_sort(players, {}, [](const Ref<FriendShipFriendVO>& player) {
        return std::pair(player->online_state, -player->level);
    });
    return players;
}

// Gives -1 when nobody in the list has this id.
int indexOf(const Collection& players, int userId) {
    for (int i = 0; i < players.length(); ++i)
        if (players.get(i).as<FriendShipFriendVO>()->user_id == userId)
            return i;
    return -1;
}

}

void FriendShipModel::initialize() {
    constexpr Rules once{.once = "friendShipGetInfoService"};
    // Services that act on one player take this rule; those that act on a whole list take the one
    // above.
    constexpr Rules oncePerPlayer{.onceEach = "friendShipGetInfoService"};
    addService("friendShipGetInfoService", FriendShipCmd::GET_INFO, &FriendShipModel::onLists);
    addService("friendShipProcService", FriendShipCmd::FRIEND_PROC, &FriendShipModel::onApplicantDone, oncePerPlayer);
    addService(askService, FriendShipCmd::ADD_FRIEND, &FriendShipModel::onAsked, oncePerPlayer);
    addService("friendShipRefreshService", FriendShipCmd::REFRESH_FRIEND, &FriendShipModel::onSuggestions, once);
    addService("friendShipBatchAcceptService", FriendShipCmd::BATCH_ACCEPT, &FriendShipModel::onAllAccepted, once);
    addService("friendShipBatchRejectService", FriendShipCmd::BATCH_REJECT, &FriendShipModel::onAllRejected, once);
    addService("friendShipBatchAddService", FriendShipCmd::BATCH_ADD, &FriendShipModel::onAllAdded, once);
    addService("friendShipDelFriendService", FriendShipCmd::DEL_FRIEND, &FriendShipModel::onRemoved, oncePerPlayer);
    // Only asking has to be undone, as it alone changes a record before the server has answered.
    addEventListener(REQUEST_FAILED, this, [this](RequestEnd& end) {
        if (end.service == askService)
            setAsked(end.sent["user_id"].toInt(), false);
    });
}

// Lists

void FriendShipModel::requestLists() {
    request("friendShipGetInfoService", Value::dictionary({{"user_id", DataManager::userData->id}}));
}

void FriendShipModel::onLists(const Value& reply) {
    // Without a reply the old lists stay and no event is sent.
    if (reply.isNull())
        return;
    _friends->setItems(onlineFirst(reply["friend_list"]));
    _applicants->setItems(toRecords<FriendShipFriendVO>(reply["apply_list"]));
    _suggestions->setItems(onlineFirst(reply["invite_list"]));
    takeNum(reply["num_info"]);
    dispatchEventWith("openFriendShipResult");
}

void FriendShipModel::takeNum(const Value& num) {
    // Keeps the former record when the reply holds none, so _num is never null and
    // friendShipNumData can always dereference it.
    if (Ref<FriendShipNumVO> record = toRecord<FriendShipNumVO>(num))
        _num = std::move(record);
}

// Applicants

void FriendShipModel::onApplicantDone(const Ref<ActionResult>& reply, const Value& sent) {
    constexpr int accepted = 1;
    // The count is raised here, since the reply brings no new one; a refusal leaves it alone. The
    // new friend joins _friends only with the next onLists.
    if (sent["proc_flag"].toInt() == accepted)
        ++_num->cur_num;
    _applicants->removeAt(indexOf(*_applicants, sent["user_id"].toInt()));
    dispatchEventWith("friendShipProcResult");
    showMessage(*reply);
}

void FriendShipModel::onAllAccepted(const Value& reply) {
    // This handler takes the raw reply, because it needs the lists in it, and therefore checks the
    // server's consent itself.
    if (reply.isNull() || !isAgreed(reply))
        return;
    // Some may be left when there is no room for more friends.
    _applicants->setItems(toRecords<FriendShipFriendVO>(reply["friendinfo"]["apply_list"]));
    takeNum(reply["friendinfo"]["num_info"]);
    showMessage(*ActionResult::headOf(reply));
    dispatchEventWith("friendShipBatchAcceptResult");
}

void FriendShipModel::onAllRejected(const Ref<ActionResult>& reply) {
    showMessage(*reply);
    _applicants->removeAll();
    dispatchEventWith("friendShipBatchRejectResult");
}

// Suggestions

void FriendShipModel::requestFriend(const Value& player) {
    // Marked before sending, so that the list shows it at once; the listener in initialize takes
    // the mark back on failure.
    setAsked(player["user_id"].toInt(), true);
    request(askService, player);
}

void FriendShipModel::onAsked(const Ref<ActionResult>& reply) {
    showMessage(*reply);
}

void FriendShipModel::setAsked(int userId, bool isAsked) {
    const int index = indexOf(*_suggestions, userId);
    // Players who were never suggested can be asked too, and then there is nothing to mark.
    if (index < 0)
        return;
    _suggestions->get(index).as<FriendShipFriendVO>()->have_seen = isAsked ? 1 : 0;
    // The record was changed in place, which the collection cannot notice by itself.
    _suggestions->updateItemAt(index);
}

void FriendShipModel::onSuggestions(const Value& reply) {
    if (reply.isNull())
        return;
    // Here the reply itself is the list, not an object with the list inside.
    _suggestions->setItems(onlineFirst(reply));
    dispatchEventWith("friendShipRefreshResult");
}

void FriendShipModel::onAllAdded(const Ref<ActionResult>& reply) {
    _suggestions->removeAll();
    showMessage(*reply);
    dispatchEventWith("friendShipBatchAddResult");
}

// Friends

void FriendShipModel::onRemoved(const Ref<ActionResult>&, const Value& sent) {
    // The friend is found by the id that was sent. List and count are both lowered here, so that
    // they agree before the next fetch.
    _friends->removeAt(indexOf(*_friends, sent["user_id"].toInt()));
    --_num->cur_num;
    CustomAlert::show(text("friendShip_shanchuchenggong"));
    dispatchEventWith("friendShipDelFriendResult");
}

}
