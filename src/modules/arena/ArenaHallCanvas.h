#pragma once

#include "modules/rooms/CommonHallRoomListCanvas.h"

namespace game {

/// The rooms that wait for opponents, and the ways into one.
///
/// Events, bubbling: "openCreateArenaWin", "openFastJoinArenaWin", "openFindArenaWin", "openArenaRankWin",
/// "openArenaShopWin"; "findRoomRequest" for a tapped room.
class ArenaHallCanvas : public Control {
public:
    void setData(const RoomBigJingVO& hall);

protected:
    void initialize() override;

private:
    const Ref<CommonHallRoomListCanvas> _rooms = make<CommonHallRoomListCanvas>();
    const Ref<CustomLabel> _activity = make<CustomLabel>(CustomLabel::FONT20);
};

}
