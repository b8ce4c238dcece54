#pragma once

#include "modules/battle/BattleModel.h"
#include "modules/battle/field/BattleFormation.h"
#include "modules/battle/hand/BattleCardList.h"
#include "modules/battle/menu/BattleButtons.h"
#include "modules/battle/stream/Playing.h"
#include "modules/battle/turn/BattleStory.h"

namespace game {

/// Whose turn it is: the banner that says so, the hand and the buttons that go with it, the countdown.
///
/// Events: "OwnRound" and "OtherRound" when a turn begins, then "BeginCount" with {a1, a2}, the player and the turn.
class TurnChange : public EventDispatcher {
public:
    TurnChange(BattleModel& model, Container& screen, Ref<BattleFormation> formation, Ref<BattleCardList> cardList,
               Ref<BattleButtons> buttons);

    /// In a tutorial battle.
    void setStory(Ref<BattleStory> story) { _story = std::move(story); }
    /// The side whose turn it is: 1 attackers, 2 defenders; -1 before the first turn.
    std::int32_t side() const { return _side; }

    /// The time for placing cards is over.
    void endSendCard();
    /// The player's hand as it is now.
    void updateCardList(const BattleStatusData& status);
    /// The next action waits until the banner has been read.
    void swap(const BattleStatusData& status, const Ref<Playing>& playing);

private:
    bool isOwnSide(std::int32_t side) const { return side == (_model.isAttack ? 1 : 2); }
    void updateUserInfo(const BattleStatusData& status);
    void beginTurn();
    void showBanner(const Ref<Playing>& playing);
    void startCountDown();

    BattleModel& _model;
    const Ref<BattleFormation> _formation;
    const Ref<BattleCardList> _cardList;
    const Ref<BattleButtons> _buttons;
    Ref<BattleStory> _story;
    const Ref<Image> _imgRoundFlag = make<Image>();
    std::int32_t _side = -1;
};

}
