#pragma once

#include "core/Controller.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/copy/CopyModel.h"
#include "modules/copy/CopyView.h"
#include "modules/copy/invitations/InviteButton.h"

namespace game {

/// Leads the player from the hall or an invitation into a room, through its battle and to the draw.
class CopyController : public ControllerOf<CopyView, CopyModel> {
public:
    void dispose() override;

protected:
    void initialize() override;

private:
    void listenToHall();
    void listenToRoom();
    void listenToPlaces();
    void listenToInvitations();
    void listenToBattle();
    void listenToDraw();

    Room& room() const { return *model()->room(); }
    bool hasRunsLeft() const;

    void makeRoom(const Value& request);
    void joinRoom(const Value& request);
    void leaveRoom();
    void onRoomEntered();
    void onRoomLeft(const Ref<RoomSmallJingVO>& left);
    void onNews(const Ref<RoomAction>& news);
    void changeCopy(std::int32_t copyId);
    void askForCandidates();
    void follow(const Ref<RoomInviteVO>& invitation);

    void prepareBattle();
    void onBattleFinish(const std::string& result);
    void countRun();
    void onRequestFailed(const std::string& service);
    void onDrawClosed();

    Ref<InviteButton> _invitations;
    const Ref<AwaitedBattle> _battle = make<AwaitedBattle>();
};

}
