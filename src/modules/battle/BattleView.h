#pragma once

#include "core/View.h"
#include "modules/battle/BattleModel.h"
#include "modules/battle/actions/Playback.h"
#include "modules/battle/hand/BattleDeadCardListPopup.h"
#include "modules/battle/hand/ShuffleOffer.h"
#include "modules/battle/loading/BattleLoading.h"
#include "modules/battle/menu/BattleButtons.h"
#include "modules/battle/result/BattleFinishPanel.h"
#include "modules/battle/stream/StreamPlayer.h"
#include "modules/battle/turn/TurnChange.h"

namespace game {

/// The battle screen. It is empty until the battle is known and its pictures are there; then it puts the opening board
/// in place and plays what the server tells, one action after another.
///
/// Events: "BattleStart" when the screen is built; "BattleFinish" in the end, with "win" or "lose" from the result or
/// without data; "ShowReward" with the result. Those of `Playback`, `TurnChange`, `BattleStory` and `ShuffleOffer` pass
/// on through it.
class BattleView : public ViewOf<View, BattleModel> {
public:
    const Ref<BattleFormation>& formation() const { return _formation; }
    const Ref<BattleCardList>& cardList() const { return _cardList; }
    const Ref<BattleButtons>& buttons() const { return _buttons; }
    /// The result; null before the end.
    const Ref<BattleFinishPanel>& finishPanel() const { return _finishPanel; }

    /// Lets the running action end, and waits there. `onDoAction` goes on afterwards.
    void setStopping(bool isStopping) { _player->setStopping(isStopping); }
    bool isStopping() const { return _player->isStopping(); }
    void onDoAction();
    /// Ends the battle after the running action, without a result.
    void onClose() { _player->close(); }
    /// The outcome is known: from now on only its panel ends the battle.
    bool isDecided() const { return _result != nullptr; }

    void dispose() override;

protected:
    void initialize() override;

private:
    void listenToModel();
    void passOn(EventDispatcher& from, std::initializer_list<const char*> events);

    // Building the screen.
    void build();
    void addBackground();
    void addField();
    void addHand();
    void addExitOfReport();
    void addShuffleOffer();
    void addQuickChat();
    void addStory();
    void placeOpeningBoard();

    // The battle.
    void play(const Action& action, const Ref<Playing>& playing);
    void onCardSent(const Ref<ActionResult>& reply);
    void onRequestFailed(const std::string& service);
    void updateCountDown();
    void onReadyUser(std::int32_t id);
    void showDeadCards();
    void onShuffled(const Value& reply);

    // The end.
    void decide(const Ref<BattleResultData>& result, double secondsUntilPanel);
    void endBattle();

    Ref<StreamPlayer> _player;
    Ref<BattleLoading> _loading;
    Ref<BattleFormation> _formation;
    Ref<BattleEffect> _effect;
    Ref<BattleCardList> _cardList;
    Ref<BattleButtons> _buttons;
    Ref<Playback> _playback;
    Ref<TurnChange> _turns;
    Ref<BattleDeadCardListPopup> _deadCardList;
    Ref<ShuffleOffer> _shuffleOffer;
    /// It may come before the screen is built.
    Ref<BattleUserShuffle> _shuffleData;
    Ref<BattleResultData> _result;
    Ref<BattleFinishPanel> _finishPanel;
    bool _isBuilt = false;
};

}
