#pragma once

#include "modules/copy/CopyModel.h"
#include "modules/copy/invitations/InvitePartnerCanvas.h"
#include "modules/rooms/CommonRoomWin.h"

namespace game {

/// The dungeon room in which the player waits with his partner, or a treasure cave. It follows the room by itself.
///
/// Events, besides those of every room: "changeCopy" when the owner wants another dungeon; bubbling,
/// "copyRoomStartFightRequest", "copyRoomReadyRequest", "copyRoomCancelReadyRequest" and those of the invitations.
class CopyRoomWin : public CommonRoomWin {
public:
    explicit CopyRoomWin(CopyModel& model);

protected:
    void initialize() override;
    void draw() override;

private:
    void addCopy();
    void addCave();
    void addLines();
    void showRoom(const RoomSmallJingVO& room);
    void showCave(const RoomSmallJingVO& room);

    const Ref<Collection> _awards;
    const Ref<InvitePartnerCanvas> _invitePanel;

    Ref<Image> _title;
    Ref<Image> _picture;
    Ref<Image> _badge;
    Ref<CustomButton> _btnChange;
    Ref<Container> _cave;
    Ref<List> _awardList;
    Ref<CustomLabel> _visits;
    Ref<CustomLabel> _reset;
    Ref<CustomLabel> _roomId;
};

}
