#pragma once

#include "modules/arena/ArenaModel.h"
#include "modules/arena/ArenaView.h"
#include "modules/arena/shadow/ArenaShadowBattlePopup.h"
#include "modules/rooms/RoomsController.h"

namespace game {

/// The encounter arena's hall and rooms, with the windows that lie over them.
class ArenaController : public ControllerOf<ArenaView, ArenaModel, RoomsController> {
public:
    ArenaController();
    void dispose() override;

protected:
    void initialize() override;
    void onRoomEntered() override;
    void onRoomLeft(const Ref<RoomSmallJingVO>& left) override;
    bool isHallNext(const RoomSmallJingVO&) const override;
    void prepareBattle() override;
    void onBattleFinish(const std::string& result) override;

private:
    void listenToHall();
    void listenToRoom();
    void listenToPlaces();
    void listenToRewards();
    void listenToRanking();
    void listenToShadows();
    void listenToBattle();

    void onShown();
    void onNews(const Ref<RoomAction>& news);
    void follow(const Ref<RoomInviteVO>& invitation);
    void onRequestFailed(const std::string& service);
    void askForRanking();

    /// Asks what is paid, and then opens the rewards at this tab.
    void askForRewards(ArenaPointWin::Tab tab);
    void onRewardsClosed();

    const Ref<ArenaShadowBattlePopup> _shadows = make<ArenaShadowBattlePopup>();
};

}
