#pragma once

#include "modules/activities/ActivityPage.h"
#include "modules/goddessRock/GodRockRuleWin.h"
#include "modules/goddessRock/GoddessRockRankWin.h"
#include "modules/goddessRock/GoddessRockWin.h"

namespace game {

/// The day's tallies, and over them either the rules with all rewards or the ranking.
///
/// Events: "openRanking"; "openRuleIndex" and "getAward" with {cur_time}.
class GoddessRockView : public ActivityPage {
public:
    void setData(const Ref<GoddessRockVO>& rock);
    void setRule(const Ref<GodRockRuleVO>& rule, std::int32_t hour) { _ruleWin->setRule(rule, hour); }
    void showRanking(const Ref<GodRockRankingVO>& ranking);
    /// Hides the tallies until they are known anew.
    void hideTallies() { _rockWin->setVisible(false); }

protected:
    void initialize() override;

private:
    /// At the player's reward of a tally, if there is one.
    void showRule(const Ref<NvShenAwardListVO>& tally);

    const Ref<GoddessRockWin> _rockWin = make<GoddessRockWin>();
    const Ref<GodRockRuleWin> _ruleWin = make<GodRockRuleWin>();
    const Ref<GoddessRockRankWin> _rankWin = make<GoddessRockRankWin>();
};

}
