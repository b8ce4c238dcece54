#pragma once

#include "modules/copy/CopyModel.h"
#include "modules/copy/CopyView.h"
#include "modules/copy/invitations/InviteButton.h"
#include "modules/rooms/RoomsController.h"

namespace game {

/// The dungeons' hall and rooms, the invitations to rooms of every kind, and the draw after a victory.
class CopyController : public ControllerOf<CopyView, CopyModel, RoomsController> {
public:
    CopyController();
    void dispose() override;

protected:
    void initialize() override;
    void onRoomEntered() override;
    void onRoomLeft(const Ref<RoomSmallJingVO>& left) override;
    bool isHallNext(const RoomSmallJingVO& left) const override;
    void prepareBattle() override;
    void onBattleFinish(const std::string& result) override;

private:
    void listenToHall();
    void listenToRoom();
    void listenToPlaces();
    void listenToInvitations();
    void listenToBattle();
    void listenToDraw();

    bool hasRunsLeft() const;

    void makeRoom(const Value& request);
    void joinRoom(const Value& request);
    void onNews(const Ref<RoomAction>& news);
    void changeCopy(std::int32_t copyId);
    void askForCandidates();
    void follow(const Ref<RoomInviteVO>& invitation);

    void countRun();
    void onRequestFailed(CopyModel::RequestEnd& end);
    void onDrawClosed();

    Ref<InviteButton> _invitations;
    /// The room that was entered last leads to a treasure cave. It may end before its battle.
    bool _isCave = false;
    /// The player leaves one room to be let into another.
    bool _isFollowing = false;
};

}
