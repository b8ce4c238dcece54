/*
 * Leads the player from the hall into a room, through its battle and on to the card draw. Wishes
 * from the view and from other modules become requests of the model, and the model's answers
 * change the hall, the room or the draw window. Battle preparation and the following of an
 * invitation begin before the server has answered, so onRequestFailed takes them back. The rules
 * for treasure caves differ at several steps: how they are joined, what comes after leaving, and
 * whether a victory brings a draw.
 */
#include "modules/copy/CopyController.h"

#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

// Used in caves, and also when no record is found for the room's copy.
constexpr std::int32_t caveScene = 3111;

/// How many cards are free after the next victory of the day.
std::int32_t freeDrawsAfter(std::int32_t runs) {
    // The count already includes the victory just won: 1 or 2 runs give 2 free cards, 3 or more
    // give 1 while below freeRuns, and from there on none.
    if (runs < 3)
        return 2;
    return runs < CopyHallCanvas::freeRuns ? 1 : 0;
}

}

CopyController::CopyController()
    : ControllerOf({.openHall = "open_hall",
                    .leaveRoom = "left_room",
                    .lineLost = ModuleEvents::LEAVE_DUNGEON_ROOM,
                    .resumeBattle = ModuleEvents::RESUME_DUNGEON_BATTLE}) {}

// The hall's listener uses the invitation button, which listenToInvitations makes later, so no
// hall result may be handled before this method has finished.
void CopyController::initialize() {
    ControllerOf::initialize();
    listenToHall();
    listenToRoom();
    listenToPlaces();
    listenToInvitations();
    listenToBattle();
    listenToDraw();
    model()->addEventListener(CopyModel::REQUEST_FAILED, this, &CopyController::onRequestFailed);
}

void CopyController::dispose() {
    // The button lies in the window layer and not in the view, so it has to be removed separately.
    _invitations->removeFromParent(true);
    view()->drawCardsWin->removeFromParent();
    ControllerOf::dispose();
}

// Hall and room

void CopyController::listenToHall() {
    forward("addedToStage", "open_hall");
    model()->addEventListener("hallResult", this, [this] {
        view()->hall->setData(*model()->hall());
        // Inside a room the hall's news must not release invitations that are being held.
        if (!room().isEntered())
            _invitations->take();
    });
    view()->addEventListener("createCopyRoomRequest", this, &CopyController::makeRoom);
    view()->addEventListener("findRoomRequest", this, &CopyController::joinRoom);
    owner()->addEventListener(ModuleEvents::MAKE_DUNGEON_ROOM, this, &CopyController::makeRoom);
    owner()->addEventListener(ModuleEvents::JOIN_DUNGEON_ROOM, this, &CopyController::joinRoom);
}

void CopyController::listenToRoom() {
    // The new room is reached, so leaving it later follows the usual rule of isHallNext again.
    model()->addEventListener("roomJoined", this, [this] { _isFollowing = false; });
    model()->addEventListener("roomNews", this, &CopyController::onNews);
}

void CopyController::listenToPlaces() {
    const auto pos = [](const Ref<RoomSmallUnitVO>& place) { return Value::dictionary({{"pos", place->pos}}); };
    view()->addEventListener("playerChangePos", this, [this, pos](const Ref<RoomSmallUnitVO>& place) {
        if (model()->isFreeToAct())
            model()->requestInRoom("change_pos", pos(place));
    });
    view()->addEventListener("openPos", this, [this, pos](const Ref<RoomSmallUnitVO>& place) {
        if (model()->isOpenPos(place->pos))
            model()->requestInRoom("open_pos", pos(place));
    });
    view()->addEventListener("closePos", this, [this, pos](const Ref<RoomSmallUnitVO>& place) {
        model()->requestInRoom("close_pos", pos(place));
    });
}

bool CopyController::hasRunsLeft() const {
    const Ref<RoomSmallUnitVO> own = room().ownEntry();
    // Without an entry of the player's own nothing is blocked here. With one, 4 of 5 runs pass,
    // while 5 of 5 bring the alert.
    if (!own || own->curActiveNum != own->maxActiveNum)
        return true;
    CustomAlert::show(text("copy_jinrifubencishuyiyongwan"));
    return false;
}

// Outside a room, or for a cave, this makes a new room. Inside a room the same service changes the
// copy, and choosing the present copy only brings an alert.
void CopyController::makeRoom(const Value& request) {
    // A treasure map leads to a cave of its own.
    if (!room().isEntered() || isTreasureCave(request["copy_id"].toInt()))
        return model()->request("make_room", request);
    if (request["copy_id"].toInt() == room().data()->copyId)
        CustomAlert::show(text("copy_dangqianfuben"));
    else
        model()->requestInRoom("make_room", request);
}

void CopyController::joinRoom(const Value& request) {
    model()->request(isTreasureCave(request["copy_id"].toInt()) ? "join_cangb" : "join_room", request);
}

void CopyController::onRoomEntered() {
    RoomsController::onRoomEntered();
    // Kept from the time of entering; onBattleFinish asks this flag and not the room.
    _isCave = room().isCave();
    // The chat turns this number into the address for room lines, so room 42 becomes
    // "GUserByRoom42".
    ModuleEvents::ROOM_CHAT.send(std::to_string(room().data()->roomId));
    askForCandidates();
}

void CopyController::askForCandidates() {
    model()->request("invite_list", Value::dictionary({{"copy_id", room().data()->copyId}}));
}

void CopyController::onRoomLeft(const Ref<RoomSmallJingVO>& left) {
    ModuleEvents::ROOM_CHAT.send("");
    view()->drawCardsWin->removeFromParent();
    RoomsController::onRoomLeft(left);
}

// Leaving a cave does not lead to the hall, unless the player is on the way to another room by
// invitation.
bool CopyController::isHallNext(const RoomSmallJingVO& left) const {
    return _isFollowing || !isTreasureCave(left.copyId);
}

void CopyController::onNews(const Ref<RoomAction>& news) {
    switch (news->action) {
    case RoomAction::LEFT:
    case RoomAction::CLOSED:
        return model()->resetCandidates();
    // For this action the field pos carries the ID of the new copy, not a place.
    case RoomAction::COPY_CHANGED:
        return changeCopy(news->pos);
    case RoomAction::CARD_DRAWN:
        return view()->drawCardsWin->drawCard(news);
    default:
        return;
    }
}

void CopyController::changeCopy(std::int32_t copyId) {
    // The ID must be set first, because askForCandidates reads it from the room. If the new copy
    // has no record, the battle keeps its former scene.
    room().setCopyId(copyId);
    askForCandidates();
    if (const Ref<CopyData> copy = DataManager::getCopyByID(copyId))
        _battle->setScene(copy->bgIcon);
    view()->closeChoice();
    CustomAlert::show(text("copy_fubengenghuanchenggong"));
}

// Invitations

void CopyController::listenToInvitations() {
    _invitations = make<InviteButton>(model()->invitations());
    // Beneath all windows, but over every screen.
    LayerManager::window()->addChildAt(_invitations, 0);
    _invitations->addEventListener("onComfirmInvite", this, &CopyController::follow);
    model()->addEventListener("beInviteResult", _invitations.get(), &InviteButton::announce);
    owner()->addEventListener(ModuleEvents::HOLD_INVITATIONS, _invitations.get(), &InviteButton::hold);
    owner()->addEventListener(ModuleEvents::TAKE_INVITATIONS, _invitations.get(), &InviteButton::take);
    // Closing the view lets the button take invitations again.
    view()->addEventListener("Close", _invitations.get(), &InviteButton::take);

    view()->addEventListener("invitePlayerList", this, &CopyController::askForCandidates);
    view()->addEventListener("invitePlayer", this, [this](const Ref<RoomInviteVO>& player) {
        model()->requestInRoom("invite_user",
                               Value::dictionary({{"invite_id", player->userId}, {"isPartner", player->isPartner}}));
    });
}

// Leaves the present room first, then chooses the way. A code of 0 or less goes to the arena, or
// is dropped if that module is not there. A positive code goes to the arena too while this view is
// off the stage; otherwise the room is joined directly.
void CopyController::follow(const Ref<RoomInviteVO>& invitation) {
    if (room().isEntered())
        model()->requestInRoom("left_room");
    // Only the arena knows whether the player is bound there.
    const bool isArenaAsked = invitation->roomCode <= 0 || !view()->isOnStage();
    if (isArenaAsked && ModuleManager::getModuleByName("arena"))
        return ModuleEvents::FOLLOW_INVITATION.send(invitation);
    if (invitation->roomCode <= 0)
        return;
    // Set before joining, so that leaving a cave on the way still leads to the hall. It is cleared
    // when the room is joined or the joining fails.
    _isFollowing = true;
    ModuleManager::openByView(view(), false);
    joinRoom(invitation->wayIn());
}

// The battle

void CopyController::listenToBattle() {
    view()->addEventListener("copyRoomStartFightRequest", this, [this] {
        if (!hasRunsLeft())
            return;
        // The battle is prepared before the request, so it is ready when the match begins; a
        // refusal abandons it.
        prepareBattle();
        model()->requestInRoom("match_room");
    });
    view()->addEventListener("copyRoomReadyRequest", this, [this] {
        if (hasRunsLeft())
            model()->requestInRoom("room_ready");
    });
    view()->addEventListener("copyRoomCancelReadyRequest", this, [this] { model()->requestInRoom("cancel_ready"); });
}

void CopyController::prepareBattle() {
    // A cave is not looked up at all, and the empty reference then selects the cave scene. Only
    // battles outside caves finish by themselves.
    const Ref<CopyData> copy = room().isCave() ? Ref<CopyData>() : DataManager::getCopyByID(room().data()->copyId);
    _battle->prepare({.scene = copy ? copy->bgIcon : caveScene, .isAutoFinish = !room().isCave()});
}

void CopyController::onBattleFinish(const std::string& result) {
    // A defeat or a cave battle neither opens the draw nor counts as a run.
    if (result != "win" || _isCave)
        return;
    view()->setLuckyDraw(model()->cardRoll(), room().data()->roomId);
    countRun();
}

void CopyController::countRun() {
    const Ref<RoomSmallUnitVO> own = room().ownEntry();
    if (!own)
        return;
    // Counts on the client right after the victory. The free cards are worked out from the raised
    // number: a second run becoming the third gives freeDrawsAfter(3), not 2. The counters are
    // redrawn last, from both new values.
    ++own->curActiveNum;
    own->curJingNum = freeDrawsAfter(own->curActiveNum);
    room().updateCounters();
}

// Takes back what was done ahead of the answer, depending on the service that failed. Services not
// named here need nothing undone.
void CopyController::onRequestFailed(CopyModel::RequestEnd& end) {
    const std::string& service = end.service;
    if (service == "match_room" || service == "room_ready") {
        _battle->abandon();
    } else if (service == "OpenFreeCard" || service == "OpenGoldCard") {
        // The request that was sent still tells which card was turned, so just that one is reset.
        view()->drawCardsWin->resetDrawCard(end.sent["x_pos"].toInt());
    } else if (service == "join_room" || service == "join_cangb") {
        _isFollowing = false;
        // The joining has failed, so the hall is asked for again to show its present rooms.
        renewHall();
    } else if (service == "invite_user") {
        model()->resetCandidates();
    }
}

// The draw

void CopyController::listenToDraw() {
    DrawCardsWin& draw = *view()->drawCardsWin;
    draw.addEventListener("openFreeCard", this,
                          [this](const Value& card) { model()->requestInRoom("OpenFreeCard", card); });
    draw.addEventListener("openGoldCard", this,
                          [this](const Value& card) { model()->requestInRoom("OpenGoldCard", card); });
    draw.addEventListener("Close", this, &CopyController::onDrawClosed);
    const auto show = [this] { view()->setLuckyDraw(model()->cardRoll(), room().data()->roomId); };
    owner()->addEventListener(ModuleEvents::DRAW_CARDS, this, show);
    // A new roll is shown at once only while the draw is open. Otherwise it waits in the model,
    // where the next opening reads it.
    model()->addEventListener("cardRoll", this, [this, show] {
        if (view()->drawCardsWin->isOnStage())
            show();
    });
}

// After the last run of the day closing the draw also leaves the room; with runs left, or without
// an own entry, the player stays.
void CopyController::onDrawClosed() {
    const Ref<RoomSmallUnitVO> own = room().ownEntry();
    if (own && own->curActiveNum == own->maxActiveNum)
        model()->request("left_room");
}

}
