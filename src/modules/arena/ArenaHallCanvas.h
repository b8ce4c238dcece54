#pragma once

#include "modules/rooms/CommonHallCanvas.h"

namespace game {

/// The rooms that wait for opponents.
///
/// Events, besides those of every hall: "openCreateArenaWin", "openFastJoinArenaWin", "openFindArenaWin",
/// "openArenaRankWin", "openArenaShopWin".
class ArenaHallCanvas : public CommonHallCanvas {
public:
    ArenaHallCanvas();
    void setData(const RoomBigJingVO& hall);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> _activity;
};

}
