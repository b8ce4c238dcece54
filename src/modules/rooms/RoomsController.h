#pragma once

#include "core/Controller.h"
#include "data/ModuleEvents.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/rooms/RoomModel.h"
#include "modules/rooms/RoomsView.h"

namespace game {

/// Leads the player into a room, through its battle and out again, whoever ends it. A feature adds its own hall and
/// rules:
///
///     class CopyController : public ControllerOf<CopyView, CopyModel, RoomsController>
class RoomsController : public ControllerOf<RoomsView, RoomModel> {
public:
    void dispose() override;

protected:
    struct Names {
        /// Services of the model.
        const char* openHall;
        const char* leaveRoom;
        /// The line is lost in the room.
        ModuleEvent lineLost;
        ModuleEvent resumeBattle;
    };
    explicit RoomsController(const Names& names) : _names(names) {}

    void initialize() override;
    Room& room() const { return *model()->room(); }
    /// Asks for the hall anew: the room that did not let the player in is no longer as shown.
    void renewHall();

    virtual void onRoomEntered();
    virtual void onRoomLeft(const Ref<RoomSmallJingVO>& left);
    /// Whether the player who has left this room finds himself in the hall. Otherwise the screen closes.
    virtual bool isHallNext(const RoomSmallJingVO& left) const = 0;
    /// Before the server may begin the room's battle.
    virtual void prepareBattle() = 0;
    virtual void onBattleFinish(const std::string& result) = 0;

    const Ref<AwaitedBattle> _battle = make<AwaitedBattle>();

private:
    void leaveRoom();
    void freeFromBattle();

    const Names _names;
};

}
