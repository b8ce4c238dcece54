#pragma once

#include "engine/lists/List.h"
#include "modules/battle/records/ResultRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

struct BattleState;

/// Proclaims how the battle ended and what it gave. This is also all that others need to know of whichever panel is
/// open.
///
/// Event: "BattleFinish", bubbling, with "win" or "lose", once, when the player has seen enough.
class BattleFinishPanel : public Control {
public:
    static constexpr double panelWidth = 750;

    /// The panel that goes with the battle's reward.
    static Ref<BattleFinishPanel> create(const BattleResultData& result, const BattleState& battle);

    void closeBattle();
    CustomButton* exitButton() const { return _btnExit.get(); }
    /// Cards of the player's backup deck, a list of {cid, num}, which take the place of fallen ones in the guild war.
    virtual void setCardData(const Value&) {}

    void dispose() override;

protected:
    BattleFinishPanel(const BattleResultData& result, const BattleState& battle);
    void initialize() override;

    /// How much room the panel's content needs below the title.
    virtual double areaHeight() const = 0;
    /// Fills the area between the row of numbers and the button.
    virtual void createContent() = 0;

    bool isWin() const { return _isWin; }
    Container& area() const { return *_area; }
    Ref<CustomLabel> addLine(const std::string& text, double y, std::uint32_t color, bool bold = false);
    /// Where a last line stands above the button.
    double lastLine() const { return _btnExit->y() - 35; }
    /// The points that an arena battle has cost.
    Ref<CustomLabel> addLostPoints(const BattleArenaRewardData& arena, double y);
    void addExtraSilver(const char* key, std::int32_t silver);
    /// Shows up to four tiles at once.
    Ref<List> addRewards(const std::vector<Value>& rows, double y, double height);
    static void setRewards(List& list, const std::vector<Value>& rows);
    /// After a lost campaign battle the player finds hints on how to get better.
    void showHints() const;
    /// What closes the panel by itself. It ends with the panel.
    void setPendingClose(Ref<DelayedCall> call) { _pendingClose = std::move(call); }

private:
    void createTitle();
    void createNumbers();
    void addNumber(const char* picture, double x, const std::string& text);

    const bool _isWin;
    const bool _hasHints;
    const std::int32_t _rounds;
    const std::int32_t _fightTime;
    Ref<Container> _area;
    Ref<CustomButton> _btnExit;
    Ref<DelayedCall> _pendingClose;
    bool _isClosed = false;
};

}
