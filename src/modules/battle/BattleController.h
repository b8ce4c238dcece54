#pragma once

#include "core/Controller.h"
#include "modules/battle/BattleView.h"
#include "modules/battle/BorrowedPanels.h"

namespace game {

/// Turns what the player does into commands to the server, begins and ends the battle for the rest of the game.
class BattleController : public ControllerOf<BattleView, BattleModel> {
public:
    /// The hand card that the next chosen cell plays.
    void setSelectedCardData(const Ref<BattleCardData>& card) { _selectedCardData = card; }

protected:
    void initialize() override;

private:
    void listenToModule();
    void onStart();
    void listenToField();
    void listenToButtons();
    /// Sends a command that begins with the player's id.
    void send(const std::string& service, const Value& second = {}, const Value& third = {});
    /// The server plays an automatic turn only when it has heard that the player sees it.
    void repeatBeginCount(const Value& turn);

    void onSelectedCard(const Ref<BattleCardData>& card);
    void onAddRole(const Value& cell);
    void onEndRound();
    void onManualOrAuto();
    void onDestroy();
    void endDestroying();
    void onSurrender();

    void onReport(const std::string& key);
    void markReport(bool isReport);
    void onLineLost();
    /// The battle is over for the rest of the game, with "win", "lose" or nothing.
    void finish(const Value& status);

    Ref<BattleCardData> _selectedCardData;
    BorrowedPanels _borrowed;
    bool _isStarted = false;
    /// Of "beginCount", in this turn.
    int _repeats = 0;
};

}
