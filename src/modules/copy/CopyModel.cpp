/*
 * Turns replies and pushes about rooms, candidates, invitations and card rolls into state, then
 * announces each with an event. initialize() ties every command to its handler. A room that was
 * made, joined, pushed or found as a cave goes through enter(), which fills the awards, sets the
 * room and dispatches "roomEntered"; "roomJoined" follows only if the player asked for the entry.
 * The collections are refilled in place, so views that were given them once stay bound to them.
 */
#include "modules/copy/CopyModel.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

/// The treasure caves have no party size of their own.
constexpr std::int32_t caveModel = 170021;

}

void CopyModel::initialize() {
    constexpr Rules pushed{.waiting = Waiting::Hidden};
    addService("open_hall", CopyCmd::COPY_OPEN_HALL, &CopyModel::onCopyHall);
    addService("make_room", CopyCmd::COPY_MAKE_ROOM, &CopyModel::onRoomMade);
    addService("join_room", CopyCmd::COPY_JOIN_ROOM, &CopyModel::onRoomJoined);
    addService("join_cangb", CopyCmd::JOIN_CANGB, &CopyModel::onCaveJoined);
    addService("push_join_room", CopyCmd::COPY_PUSH_ROOM_JOIN, &CopyModel::onRoomPushed, pushed);
    addPush("push_action", CopyCmd::COPY_PUSH_ACTION, &CopyModel::onNews);

    addService("match_room", CopyCmd::COPY_MATCH_ROOM, &CopyModel::onBound);
    addService("room_ready", CopyCmd::COPY_ROOM_READY, &CopyModel::onBound);
    addService("cancel_ready", CopyCmd::COPY_CANCEL_READY, &CopyModel::onFree);
    addService("left_room", CopyCmd::COPY_LEFT_ROOM, &CopyModel::onLeft);
    addService("open_pos", CopyCmd::COPY_ROOM_OPEN_POS, &CopyModel::onAccepted);
    addService("close_pos", CopyCmd::COPY_ROOM_CLOSE_POS, &CopyModel::onAccepted);
    addService("change_pos", CopyCmd::COPY_ROOM_CHANGE_POS, &CopyModel::onAccepted);

    addService("invite_list", CopyCmd::COPY_INVITE_LIST, &CopyModel::onCandidates);
    addService("invite_user", CopyCmd::COPY_INVITE_USER, &CopyModel::onAccepted);
    addPush("BeInvite", CopyCmd::INVITE_ACTION, &CopyModel::onInvitation);

    addPush("CardRoll", CopyCmd::CARD_ROLL_ACTION, &CopyModel::onCardRoll);
    addService("OpenFreeCard", CopyCmd::COPY_OPEN_FREE_CARD, &CopyModel::onAccepted, {.onceEach = ComesAsNews});
    addService("OpenGoldCard", CopyCmd::COPY_OPEN_GOLD_CARD, &CopyModel::onAccepted, {.onceEach = ComesAsNews});
}

// Outside a cave this reads the room's data, so a room must have been entered. A dungeon missing
// from the table counts as 0 players, and a size below 1 or above 3 closes no position. With
// needNum 2, positions 1 and 2 are open and 3 is not.
bool CopyModel::isOpenPos(int pos) const {
    const Ref<CopyData> copy = DataManager::tables.copyMap.find(room()->isCave() ? caveModel : room()->data()->copyId);
    const std::int32_t players = copy ? copy->needNum : 0;
    return players < 1 || players > 3 || pos <= players;
}

void CopyModel::onCopyHall(const Value& reply) {
    if (const Array* const rooms = reply["roomList"].asArray()) {
        // The sort works on a copy of the items. It puts higher roomStatus first and, being
        // stable, keeps the server's order among equals: 0, 1, 0, 1 becomes both ones, then both
        // zeros. The sorted array must be back in the reply before onHall() reads it.
        std::vector<Value> sorted = rooms->items;
        std::ranges::stable_sort(sorted, std::greater(), [](const Value& one) { return one["roomStatus"].toInt(); });
        reply.asDictionary()->set("roomList", Value::array(std::move(sorted)));
    }
    onHall(reply);
}

void CopyModel::onRoomMade(const Value& reply) {
    if (reply.isNull())
        return;
    // An agreed reply whose room has copyId 0 still counts as a failure, since there is no dungeon
    // to enter.
    if (!isAgreed(reply, Success::One, Refusal::OfFight) || reply["smallRoom"]["copyId"].toInt() == 0)
        return fail("make_room");
    enter(reply, Way::Made);
    dispatchEventWith("roomJoined");
}

// The service name tells how the room came. A pushed room was not asked for, so it raises neither
// "roomJoined" nor a failure. A null reply changes nothing.
void CopyModel::takeRoom(const Value& reply, const std::string& service) {
    if (reply.isNull())
        return;
    const bool isAsked = service != "push_join_room";
    const bool isLetIn = isAgreed(reply);
    const Value& sent = reply["smallRoom"];
    if (isLetIn && sent["copyId"].toInt() != 0) {
        enter(reply, Way::Joined);
        if (isAsked)
            dispatchEventWith("roomJoined");
        return;
    }
    if (isAsked)
        fail(service);
    // Only a refusal closes the modules here; an agreed cave without a copyId leaves them open.
    if (!isLetIn && service == "join_cangb")
        ModuleManager::closeAllModule();
    // Agreed, but the room that was sent has copyId 0. If no room was sent at all, this message is
    // left out.
    if (isLetIn && !sent.isNull())
        CustomAlert::show(text("copy_bucunzai"));
}

void CopyModel::enter(const Value& reply, Way way) {
    const Array* const awards = reply["award"].asArray();
    // A reply without awards empties the collection, so nothing from an earlier room stays in it.
    _awards->setItems(awards ? awards->items : std::vector<Value>());
    enterRoom(toRecord<RoomSmallJingVO>(reply["smallRoom"]));
    std::int32_t& fight = DataManager::userData->fight_flag;
    // The flag is cleared for both ways of entering, so that a later entry does not resume the
    // same battle again. This happens before "roomEntered", whose listeners thus find the room in
    // its final state.
    if (fight == 3 || fight == 7) {
        fight = 0;
        // A new room has no battle that could go on.
        if (way == Way::Joined)
            room()->resumeBattle();
    }
    dispatchEventWith("roomEntered");
}

void CopyModel::onCandidates(const Value& reply) {
    std::vector<Ref<RoomInviteVO>> players = toRecords<RoomInviteVO>(reply["inviteList"]);
    // The player himself may be among those sent and must not be offered as his own partner.
    const auto self = std::ranges::find(players, DataManager::userData->id, &RoomInviteVO::userId);
    if (self != players.end())
        players.erase(self);
    // The group number is also the index into _candidates. A player whose isPartner is not 0, 1 or
    // 2 appears in no group.
    for (std::int32_t group = 0; group < 3; ++group) {
        std::vector<Value> members;
        for (const Ref<RoomInviteVO>& one : players)
            if (one->isPartner == group)
                members.push_back(one);
        _candidates[static_cast<std::size_t>(group)]->setItems(std::move(members));
    }
    // Must follow the filling, because it writes the flag into the new records.
    resetCandidates();
    dispatchEventWith("invitePlayerListResult");
}

// In a full room everybody is marked as invited already, otherwise nobody is. The records are
// changed in place, so each needs updateItemAt() for the lists to notice.
void CopyModel::resetCandidates() {
    const bool isFull = room()->playerCount() >= room()->places()->length();
    for (const Ref<Collection>& group : _candidates)
        for (int i = 0; i < group->length(); ++i) {
            group->get(i).as<RoomInviteVO>()->isInvite = isFull;
            group->updateItemAt(i);
        }
}

// Keeps one entry for each userId. A first invitation goes to the front; a repeated one overwrites
// the known record and keeps its place. The event is sent in both cases.
void CopyModel::onInvitation(const Ref<RoomInviteVO>& invitation) {
    const auto known = std::ranges::find(_invitations->items(), invitation->userId,
                                         [](const Value& one) { return one.as<RoomInviteVO>()->userId; });
    if (known == _invitations->items().end()) {
        _invitations->insert(0, invitation);
    } else {
        known->as<RoomInviteVO>()->copy(*invitation);
        _invitations->updateItem(*known);
    }
    dispatchEventWith("beInviteResult");
}

void CopyModel::onCardRoll(const Ref<CardRollVO>& roll) {
    // Stored first, because the event carries no data and listeners have to fetch the roll from
    // cardRoll().
    _cardRoll = roll;
    dispatchEventWith("cardRoll");
}

}
