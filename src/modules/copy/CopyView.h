#pragma once

#include "modules/copy/CopyHallCanvas.h"
#include "modules/copy/CopyModel.h"
#include "modules/copy/CopyRoomWin.h"
#include "modules/copy/choice/CopyCreateRoomWin.h"
#include "modules/copy/draw/DrawCardsWin.h"
#include "modules/rooms/RoomsView.h"

namespace game {

/// The dungeons' hall and room.
///
/// Events, besides those of every such screen: "createCopyRoomRequest" with {copy_id, room_pass} to make a room, or to
/// choose another dungeon for the one that the player has; "findRoomRequest" with what is known of the room to join.
class CopyView : public ViewOf<RoomsView, CopyModel> {
public:
    /// Closes the choice of a dungeon.
    void closeChoice() { _choice->removeFromParent(); }
    /// After a victory. Others than this screen may call for it, too.
    void setLuckyDraw(const Ref<CardRollVO>& roll, std::int32_t roomId);

    const Ref<CopyHallCanvas> hall = make<CopyHallCanvas>();
    const Ref<DrawCardsWin> drawCardsWin = make<DrawCardsWin>();

protected:
    void initialize() override;
    void show(const Ref<Control>& part) override;
    /// From a room, on the channel to the world.
    void openChat() override;

private:
    void openChoice();
    void joinQuickly();

    const Ref<CopyCreateRoomWin> _choice = make<CopyCreateRoomWin>();
};

}
