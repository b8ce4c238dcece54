/*
 * Ties the arena's view and model to rewards, ranking, shadows and battle. `initialize` sets the
 * listeners area by area, and from then on view events become requests and replies drive the view.
 * Requests about a room go through `requestInRoom`. News of a started search prepares the battle
 * and shows the matching, which ends with news of waiting, on leaving the room or at the battle's
 * start. While the shared flag `isArenaOpeningRewards` is set, showing the view asks for the
 * rewards instead of the hall, and closing them leads away from the arena.
 */
#include "modules/arena/ArenaController.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/arena/rewards/ArenaRewardController.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/hud/ScrollTip.h"

namespace game {

namespace {

constexpr std::int32_t arenaScene = 3113;

/// The player has come for the rewards only.
bool isForRewards() {
    return FeatureLinks::current().isArenaOpeningRewards;
}

}

ArenaController::ArenaController()
    : ControllerOf({.openHall = "OpenArenaHall",
                    .leaveRoom = "LeaveArenaRoom",
                    .lineLost = ModuleEvents::LEAVE_ARENA_ROOM,
                    .resumeBattle = ModuleEvents::RESUME_ARENA_BATTLE}) {}

void ArenaController::initialize() {
    ControllerOf::initialize();
    listenToHall();
    listenToRoom();
    listenToPlaces();
    listenToRewards();
    listenToRanking();
    listenToShadows();
    listenToBattle();
    model()->addEventListener(ArenaModel::REQUEST_FAILED, this, &ArenaController::onRequestFailed);
}

// The shadows popup lies on the window layer, not inside the view, so it would stay on screen if
// it were not removed here.
void ArenaController::dispose() {
    _shadows->removeFromParent();
    ControllerOf::dispose();
}

// Hall

void ArenaController::listenToHall() {
    view()->addEventListener("addedToStage", this, &ArenaController::onShown);
    // The flag belongs to one visit; left set, it would keep the next one from asking for the
    // hall.
    view()->addEventListener("removedFromStage", this, [] { FeatureLinks::current().isArenaOpeningRewards = false; });
    model()->addEventListener("hallResult", this, [this] { view()->hall->setData(*model()->hall()); });
    forward("createArenaRoomRequest", "CreateArenaRoom");
    forward("findRoomRequest", "FindArenaRoom");
    owner()->addEventListener(ModuleEvents::MAKE_ARENA_ROOM, this,
                              [this](const Value& wanted) { model()->request("CreateArenaRoom", wanted); });
    owner()->addEventListener(ModuleEvents::FOLLOW_INVITATION, this, &ArenaController::follow);
}

void ArenaController::onShown() {
    if (isForRewards())
        askForRewards(ArenaPointWin::Shop);
    else
        model()->request("OpenArenaHall");
}

// A refused room closes the view only if nothing else is there to see: no multiuser, no room
// entered and no rewards to fetch. Otherwise a failed "FindArenaRoom" renews the hall, while a
// failed "CreateArenaRoom" leaves it as it is.
void ArenaController::onRequestFailed(const std::string& service) {
    // Without a hall there would be nothing to see.
    const bool isEmpty = !DataManager::isMultiuser && !room().isEntered() && !isForRewards();
    const bool isRefusedRoom = service == "CreateArenaRoom" || service == "FindArenaRoom";
    if (isRefusedRoom && isEmpty && view()->isOnStage())
        view()->dispatchEventWith("Close");
    else if (service == "FindArenaRoom" && !isForRewards())
        renewHall();
}

// The room code decides the way: 0 or less leads to an arena room, a positive one to a dungeon
// room. On the second way the player's present arena room is left before the other is joined. A
// player who is not free to act stays where he is, and the invitation is dropped.
void ArenaController::follow(const Ref<RoomInviteVO>& invitation) {
    if (!model()->isFreeToAct())
        return;
    ScrollTip::instance().hide();
    if (invitation->roomCode <= 0) {
        ModuleManager::openByView(view(), false);
        return model()->request("FindArenaRoom", invitation->wayIn());
    }
    if (room().isEntered())
        model()->requestInRoom("LeaveArenaRoom");
    ModuleManager::openByName("copy", false);
    ModuleEvents::JOIN_DUNGEON_ROOM.send(invitation->wayIn());
}

// Room

void ArenaController::listenToRoom() {
    model()->addEventListener("roomNews", this, &ArenaController::onNews);
}

void ArenaController::listenToPlaces() {
    // Makes a listener for one service. It holds copies of `this` and `service`, so it stays valid
    // after this method has returned. A tap while the player is not free to act is ignored.
    const auto ask = [this](const char* service) {
        return [this, service](const Ref<RoomSmallUnitVO>& place) {
            if (model()->isFreeToAct())
                model()->requestInRoom(service, Value::dictionary({{"pos", place->pos}}));
        };
    };
    view()->addEventListener("playerChangePos", this, ask("ArenaUserChangePos"));
    view()->addEventListener("closePos", this, ask("ArenaRoomOwnerClosePos"));
    // Opening a place, unlike closing one, needs multiuser; otherwise the player gets a notice and
    // no request is sent.
    view()->addEventListener("openPos", this, [open = ask("ArenaRoomOwnerOpenPos")](const Ref<RoomSmallUnitVO>& place) {
        if (DataManager::isMultiuser)
            open(place);
        else
            CustomAlert::show(text("arena_2VS2disable"));
    });
}

void ArenaController::onRoomEntered() {
    RoomsController::onRoomEntered();
    askForRanking();
}

void ArenaController::onRoomLeft(const Ref<RoomSmallJingVO>& left) {
    view()->room().stopMatching();
    RoomsController::onRoomLeft(left);
}

bool ArenaController::isHallNext(const RoomSmallJingVO&) const {
    return DataManager::isMultiuser;
}

// A started search counts only inside a room, while news of waiting ends the matching display in
// any case. Other actions are ignored here.
void ArenaController::onNews(const Ref<RoomAction>& news) {
    if (news->action == RoomAction::STARTED && room().isEntered()) {
        // The search can be over before its request is answered.
        prepareBattle();
        view()->room().startMatching();
    } else if (news->action == RoomAction::WAITING) {
        view()->room().stopMatching();
    }
}

// The rewards

void ArenaController::listenToRewards() {
    // The rewards have a controller of their own for their view and model; what follows only
    // handles when they open and close.
    join<ArenaRewardController>(view()->rewards.get(), model()->rewards.get());
    view()->addEventListener("rankAward", this, [this] { askForRewards(ArenaPointWin::Rewards); });
    view()->addEventListener("openArenaShopWin", this, [this] { askForRewards(ArenaPointWin::Shop); });
    model()->rewards->addEventListener("rankAwardResult", view(), &ArenaView::openRewards);
    view()->rewards->addEventListener("Close", this, &ArenaController::onRewardsClosed);
    // A failed request is treated like a closed window, or a player who came for the rewards alone
    // would be left with nothing to see.
    model()->rewards->addEventListener(ArenaRewardModel::REQUEST_FAILED, this, [this](const std::string& service) {
        if (service == "ArenaRankAward")
            onRewardsClosed();
    });
}

// Sets the tab at once, but the window is opened only by the answer, through `openRewards`.
void ArenaController::askForRewards(ArenaPointWin::Tab tab) {
    view()->rewards->setTabIndex(tab);
    model()->rewards->request("ArenaRankAward");
}

void ArenaController::onRewardsClosed() {
    // There is nothing else here for who has only come for them.
    const bool isDone = std::exchange(FeatureLinks::current().isArenaOpeningRewards, false);
    if (isDone && !ModuleManager::openByName("skyCity"))
        view()->dispatchEventWith("Close");
}

// Ranking

void ArenaController::listenToRanking() {
    view()->addEventListener("openArenaRankWin", this, [] { ModuleManager::openByName("arenaInfo"); });
    owner()->addEventListener(ModuleEvents::SHOW_ARENA_RANKING, view(), &ArenaView::openRanking);
    view()->addEventListener("rankListRequest", this,
                             [this](const Value& wanted) { model()->ranking->request("ArenaRankList", wanted); });
}

// Asked on entering a room and after a battle, when the standing may have changed.
void ArenaController::askForRanking() {
    model()->ranking->request("ArenaRankList", Value::dictionary({{"type", ArenaRankModel::OneAgainstOne}}));
}

// Shadows

void ArenaController::listenToShadows() {
    model()->addEventListener("shadowBattleOpenResult", this, [this](const Value& shadows) {
        // Over whatever the player does meanwhile.
        CustomPopUpManager::addDimmed(_shadows, LayerManager::window());
        _shadows->setData(shadows);
    });
    // Either reply ends the choice of shadows. "shadowBattleStartResult" has a second listener,
    // which prepares the battle.
    for (const char* const end : {"shadowBattleCloseResult", "shadowBattleStartResult"})
        model()->addEventListener(end, this, [this] { _shadows->removeFromParent(); });
    _shadows->addEventListener("shadowBattleStartRequest", this,
                               [this](const Value& chosen) { model()->request("SHADOW_BATTLE_START", chosen); });
}

// The battle

void ArenaController::listenToBattle() {
    for (const auto& [event, service] : {std::pair("arenaRoomStartMatchingRequest", "ArenaRoomStartMatching"),
                                         {"arenaRoomCancelMatchingRequest", "ArenaRoomCancelMatching"},
                                         {"arenaRoomReadyRequest", "ArenaRoomReady"},
                                         {"arenaRoomCancelReadyRequest", "ArenaRoomReadyCancel"}})
        view()->addEventListener(event, this, [this, service = service] { model()->requestInRoom(service); });
    model()->addEventListener("shadowBattleStartResult", this, &ArenaController::prepareBattle);
    // The search is over once the battle begins, so the room must not go on showing it.
    _battle->addEventListener("BattleStart", this, [this] { view()->room().stopMatching(); });
}

// Serves both a search in a room and a shadow battle, which share one scene.
void ArenaController::prepareBattle() {
    _battle->prepare({.scene = arenaScene});
}

// An empty result counts as no battle. Otherwise the player's remaining count is lowered here
// without asking the server: 3 becomes 2, and 0 stays 0. The counters are then updated from it.
// Without an own entry in the room only the ranking is fetched.
void ArenaController::onBattleFinish(const std::string& result) {
    if (result.empty())
        return;
    if (const Ref<RoomSmallUnitVO> own = room().ownEntry()) {
        own->curActiveNum = std::max(0, own->curActiveNum - 1);
        room().updateCounters();
    }
    askForRanking();
}

}
