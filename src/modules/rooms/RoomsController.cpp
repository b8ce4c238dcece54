#include "modules/rooms/RoomsController.h"

#include "data/DataManager.h"

namespace game {

void RoomsController::initialize() {
    model()->addEventListener("roomEntered", this, &RoomsController::onRoomEntered);
    model()->addEventListener("roomJoined", this, [this] {
        // Who has given up waiting would never know that he sits there.
        if (!view()->isOnStage())
            model()->requestInRoom(_names.leaveRoom);
    });
    model()->addEventListener("roomLeft", this, &RoomsController::onRoomLeft);
    view()->addEventListener("closeRoom", this, &RoomsController::leaveRoom);
    room().addEventListener("timeUp", this, &RoomsController::leaveRoom);
    owner()->addEventListener(_names.lineLost, model(), &RoomModel::leaveRoom);

    model()->addEventListener("roomBound", this, &RoomsController::prepareBattle);
    model()->addEventListener("roomFree", _battle.get(), &AwaitedBattle::abandon);
    owner()->addEventListener(_names.resumeBattle, _battle.get(), &AwaitedBattle::resume);
    _battle->addEventListener("BattleFinish", this, [this](const std::string& result) {
        if (result.empty() && SocketConnection::instance().isConnected())
            freeFromBattle();
        onBattleFinish(result);
    });
}

void RoomsController::dispose() {
    _battle->abandon();
    room().leave();
    ControllerOf::dispose();
}

/// The battle that should go on was over, and the server has no more to say of it.
void RoomsController::freeFromBattle() {
    DataManager::userData->fight_flag = 0;
    if (room().isEntered())
        room().setState(0);
}

void RoomsController::onRoomEntered() {
    ModuleEvents::HOLD_INVITATIONS.send();
    view()->showRoom();
}

void RoomsController::renewHall() {
    if (view()->isOnStage() && !room().isEntered())
        model()->request(_names.openHall);
}

void RoomsController::leaveRoom() {
    if (model()->isFreeToAct())
        model()->requestInRoom(_names.leaveRoom);
}

void RoomsController::onRoomLeft(const Ref<RoomSmallJingVO>& left) {
    _battle->abandon();
    // The player may have gone on to a room of the other kind already.
    if (DataManager::userData->room_flag == 0)
        ModuleEvents::TAKE_INVITATIONS.send();
    view()->showHall();
    if (!view()->isOnStage())
        return;
    if (isHallNext(*left))
        model()->request(_names.openHall);
    else
        view()->dispatchEventWith("Close");
}

}
