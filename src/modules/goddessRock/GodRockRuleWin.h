#pragma once

#include "engine/controls/TabBar.h"
#include "engine/lists/List.h"
#include "modules/goddessRock/GoddessRockRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// The rules, and what each rank gives in each tally.
///
/// Events: "openRuleIndex" with {cur_time} when the rewards of that hour are wanted; "getAward" with the same when the
/// player claims his.
class GodRockRuleWin : public Popup {
public:
    GodRockRuleWin() : Popup(POPUP_TWO) {}

    /// The first ones select the first tab.
    void setTallies(std::vector<Ref<NvShenAwardListVO>> tallies);
    /// Turns to the player's reward in this hour's tally.
    void showTally(std::int32_t hour);
    /// Rewards of another tally than the one on show are left aside.
    void setRule(const Ref<GodRockRuleVO>& rule, std::int32_t hour);

protected:
    void initialize() override;
    void onAddedToStage() override;
    void draw() override;

private:
    /// Null when there is none.
    Ref<NvShenAwardListVO> tally() const;
    Value selectedHour() const;
    void select(int index);
    void showTabs();
    void showRewards();
    void scrollToOwnRank();

    std::vector<Ref<NvShenAwardListVO>> _tallies;
    int _selected = -1;
    /// Of the selected tally; null until it is known.
    Ref<GodRockRuleVO> _rule;
    Ref<TabBar> _tabBar;
    Ref<CustomLabel> _lblRule;
    Ref<List> _rewards;
};

}
