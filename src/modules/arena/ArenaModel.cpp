/*
 * Binds the arena's server commands to handlers and turns their replies into room state and events
 * for the controller and the windows. Replies that carry a room go through onRoom, while
 * readiness, matching and leaving are left mostly to handlers shared with other rooms. Ranking and
 * rewards are parts with models of their own, attached here.
 */
#include "modules/arena/ArenaModel.h"

#include "server/MessageTypes.h"

namespace game {

struct ArenaRoomReply : Record {
    Ref<RoomSmallJingVO> smallRoom;
};
// Lists the fields for Boost.Describe; one left out here would be unknown to code that walks the
// record through it.
BOOST_DESCRIBE_STRUCT(ArenaRoomReply, (Record), (smallRoom))

void ArenaModel::initialize() {
    constexpr Rules pushed{.waiting = Waiting::Hidden};
    addService("OpenArenaHall", ArenaCmd::ARENA_OPEN_HALL, &ArenaModel::onHall);
    addService("CreateArenaRoom", ArenaCmd::ARENA_MAKE_ROOM, &ArenaModel::onRoom);
    addService("FindArenaRoom", ArenaCmd::ARENA_JOIN_ROOM, &ArenaModel::onRoom);
    addService("PushFindArenaRoom", ArenaCmd::ARENA_PUSH_ROOM_JOIN, &ArenaModel::onRoom, pushed);
    addPush("PushArenaRoomAction", ArenaCmd::ARENA_PUSH_ACTION, &ArenaModel::onNews);

    addService("ArenaRoomStartMatching", ArenaCmd::ARENA_MATCH_ROOM, &ArenaModel::onBound,
               {.refusal = Refusal::OfFight});
    addService("ArenaRoomReady", ArenaCmd::ARENA_ROOM_READY, &ArenaModel::onBound);
    addService("ArenaRoomReadyCancel", ArenaCmd::ARENA_CANCEL_READY, &ArenaModel::onFree);
    addService("ArenaRoomCancelMatching", ArenaCmd::ARENA_CANCEL_MATCH, &ArenaModel::onMatchingCancelled);
    addService("LeaveArenaRoom", ArenaCmd::ARENA_LEFT_ROOM, &ArenaModel::onLeft);
    addService("ArenaRoomOwnerOpenPos", ArenaCmd::ARENA_ROOM_OPEN_POS, &ArenaModel::onAccepted);
    addService("ArenaRoomOwnerClosePos", ArenaCmd::ARENA_ROOM_CLOSE_POS, &ArenaModel::onAccepted);
    addService("ArenaUserChangePos", ArenaCmd::ARENA_ROOM_CHANGE_POS, &ArenaModel::onAccepted);

    addService("ArenaRoomInviteList", ArenaCmd::ARENA_INVITE_LIST, &ArenaModel::onCandidates);
    addService("ArenaRoomInvite", ArenaCmd::ARENA_INVITE_USER, &ArenaModel::onAccepted);

    addService("SHADOW_BATTLE_OPEN", ArenaCmd::SHADOW_BATTLE_OPEN, &ArenaModel::onShadows, pushed);
    addService("SHADOW_BATTLE_CLOSE", ArenaCmd::SHADOW_BATTLE_CLOSE, &ArenaModel::onShadowsGone, pushed);
    addService("SHADOW_BATTLE_START", ArenaCmd::SHADOW_BATTLE_START, &ArenaModel::onShadowAccepted,
               {.once = ComesAsNews});

    addPart(ranking);
    addPart(rewards);
}

// Serves the replies to making and joining a room as well as the room that the server pushes.
// "roomEntered" is sent in each case once there is a room, "roomJoined" only after it and only
// when something was sent, so a pushed room with nothing sent gives the first event alone.
void ArenaModel::onRoom(const Ref<ArenaRoomReply>& reply, const Value& sent) {
    // The server may only say that it has heard; the room then comes by itself.
    if (!reply->smallRoom)
        return;
    enterRoom(reply->smallRoom);
    dispatchEventWith("roomEntered");
    if (!sent.isNull())
        dispatchEventWith("roomJoined");
}

void ArenaModel::onCandidates(const Value& reply) {
    // The same collection is refilled rather than replaced, so whoever holds candidates() keeps
    // seeing the current list, and it is full before the event goes out.
    _candidates->setItems(toRecords<RoomInviteVO>(reply["inviteList"]));
    dispatchEventWith("invitePlayerListResult");
}

void ArenaModel::onShadows(const Value& shadows) {
    // Nobody could get past an offer of none.
    const Array* const list = shadows.asArray();
    // A reply that is no list is dropped like an empty one.
    if (list && !list->items.empty())
        dispatchEventWith("shadowBattleOpenResult", shadows);
}

}
