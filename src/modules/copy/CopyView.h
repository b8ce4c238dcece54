#pragma once

#include "modules/copy/CopyHallCanvas.h"
#include "modules/copy/CopyRoomWin.h"
#include "modules/copy/choice/CopyCreateRoomWin.h"
#include "modules/copy/draw/DrawCardsWin.h"
#include "modules/copy/rooms/CommonFindRoomWin.h"
#include "ui/windows/FullWindow.h"

namespace game {

/// The dungeons: the hall, or the room in which the player is.
///
/// Events, besides those that bubble from the room: "closeRoom"; "createCopyRoomRequest" with {copy_id, room_pass} to
/// make a room, or to choose another dungeon for the one that the player has; "findCopyRoomRequest" with what is known
/// of the room to join.
class CopyView : public FullWindow {
public:
    void showHall() { show(*hall); }
    void showRoom() { show(*room()); }
    /// The dungeon is chosen.
    void closeChoice() { _choice->removeFromParent(); }
    /// After a victory. Others than this screen may call for it, too.
    void setLuckyDraw(const Ref<CardRollVO>& roll, std::int32_t roomId);

    const Ref<CopyHallCanvas> hall = make<CopyHallCanvas>();
    const Ref<DrawCardsWin> drawCardsWin = make<DrawCardsWin>();

protected:
    void initialize() override;

private:
    CopyRoomWin* room();
    void show(const Control& part);
    void openChoice();
    void joinQuickly();
    void openChat();

    Ref<CopyRoomWin> _room;
    const Ref<CopyCreateRoomWin> _choice = make<CopyCreateRoomWin>();
    const Ref<CommonFindRoomWin> _search = make<CommonFindRoomWin>();
};

}
