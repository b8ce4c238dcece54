#pragma once

#include "core/Controller.h"
#include "modules/arena/ArenaModel.h"
#include "modules/arena/ArenaView.h"
#include "modules/arena/shadow/ArenaShadowBattlePopup.h"
#include "modules/battle/AwaitedBattle.h"

namespace game {

/// Leads the player from the hall into a room, through its battle and back.
class ArenaController : public ControllerOf<ArenaView, ArenaModel> {
public:
    void dispose() override;

protected:
    void initialize() override;

private:
    void listenToHall();
    void listenToRoom();
    void listenToPlaces();
    void listenToRewards();
    void listenToRanking();
    void listenToShadows();
    void listenToBattle();

    Room& room() const { return *model()->room(); }

    void onShown();
    void onRoomEntered();
    void leaveRoom();
    void onRoomLeft();
    void onNews(const Ref<RoomAction>& news);
    void follow(const Ref<RoomInviteVO>& invitation);
    void onRequestFailed(const std::string& service);
    void askForRanking();

    /// They open at this tab once it is known what is paid.
    void askForRewards(ArenaPointWin::Tab tab);
    void onRewardsClosed();

    void prepareBattle();
    void onBattleFinish(const std::string& result);

    const Ref<AwaitedBattle> _battle = make<AwaitedBattle>();
    const Ref<ArenaShadowBattlePopup> _shadows = make<ArenaShadowBattlePopup>();
};

}
