#pragma once

#include "core/Controller.h"
#include "modules/armyGroupWar/ArmyGroupWarModel.h"
#include "modules/armyGroupWar/ArmyGroupWarView.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/battle/BorrowedPanels.h"

namespace game {

/// Conducts the war as the server tells it: where the player's army goes, his fights, and what comes after the war.
///
/// News, a `FamilyComVO` each, arrive at any time, also while the window is closed or a fight is shown.
class ArmyGroupWarController : public ControllerOf<ArmyGroupWarView, ArmyGroupWarModel> {
protected:
    void initialize() override;

private:
    void joinGuild();
    void listenToView();
    void listenToModel();
    /// What the window shows it has asked for itself.
    void listenToAnswers();
    void listenToBattle();

    void onRequestFailed(const std::string& service);
    void onShown();
    void onGone();
    void leave();
    void backToGuild();
    /// The window is on screen, and not hidden behind what came after it.
    bool isShown() const { return view()->isOnStage(); }

    void onNews(const Ref<FamilyComVO>& news);
    void enterCity(const FamilyComVO& news);
    void watch();

    void awaitFight();
    void onFightBegun();
    void onFightOver(const std::string& result);
    void borrowChat();

    void endWar(int state);
    void showEnd();
    void onCities(const Ref<FamilyAreaListVO>& cities);
    void onRanks(const Ref<Collection>& ranks);
    void onUser(const Ref<FamilyBattleUserInfoVO>& user);

    const Ref<AwaitedBattle> _battle = make<AwaitedBattle>();
    BorrowedPanels _chat;
    /// The cities of the running war.
    std::string _strOpenCities;
    /// News of the army's city that came during a fight.
    Ref<FamilyComVO> _coreRecord;
    bool _isFighting = false;
    bool _isOver = false;
    /// The war's end state: 0 when there are rewards to be looked at.
    int _stateOfWar = 0;
    enum class Ranking { None, Asked, AfterWar };
    Ranking _awaitedRanking = Ranking::None;
    /// The player has lost a fight, and is told so once it is known how many he has left.
    bool _isShowLifeReduce = false;
};

}
