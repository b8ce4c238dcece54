/*
 * Names the hall's title picture and pairs each button with the event it sends, then fills in the
 * room list and one line of its own with the current and greatest activity.
 */
#include "modules/arena/ArenaHallCanvas.h"

#include "core/ResourceManager.h"

namespace game {

ArenaHallCanvas::ArenaHallCanvas()
    : CommonHallCanvas("title/encounter", {{"jingjipaiming", "openArenaRankWin"},
                                           {"shangdian", "openArenaShopWin"},
                                           {"chuangjian", "openCreateArenaWin"},
                                           {"chazhao", "openFindArenaWin"},
                                           {"kuaisujiaru", "openFastJoinArenaWin"}}) {}

void ArenaHallCanvas::initialize() {
    CommonHallCanvas::initialize();
    _activity = addLine(534);
}

// The activity line is made in initialize, so this may only run after it.
void ArenaHallCanvas::setData(const RoomBigJingVO& hall) {
    _rooms->setData(hall.roomList);
    _activity->setText(text("huoyue") + std::to_string(hall.curActiveNum) + '/' + std::to_string(hall.maxActiveNum));
}

}
