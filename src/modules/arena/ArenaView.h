#pragma once

#include "modules/arena/ArenaEnterRoomWin.h"
#include "modules/arena/ArenaHallCanvas.h"
#include "modules/arena/ArenaModel.h"
#include "modules/arena/ArenaRoomWin.h"
#include "modules/arena/ranking/ArenaRankListWin.h"
#include "modules/arena/rewards/ArenaPointWin.h"
#include "modules/rooms/RoomsView.h"

namespace game {

/// The encounter arena's hall and room. Where players only meet one against one there is no hall: the arena opens with
/// a room and closes with it.
///
/// Whatever the player asks for bubbles from the hall, the room and the pop-ups that lie over them.
class ArenaView : public ViewOf<RoomsView, ArenaModel> {
public:
    ArenaView() : ViewOf(true) {}
    ArenaRoomWin& room();
    void openRewards();
    void openRanking();

    const Ref<ArenaHallCanvas> hall = make<ArenaHallCanvas>();
    const Ref<ArenaPointWin> rewards = make<ArenaPointWin>();

protected:
    void initialize() override;
    void show(const Ref<Control>& part) override;

private:
    void openEntry(ArenaEnterRoomWin::Type type);

    Ref<ArenaRoomWin> _room;
    Ref<ArenaRankListWin> _ranking;
    const Ref<ArenaEnterRoomWin> _entry = make<ArenaEnterRoomWin>();
};

}
