#pragma once

#include "engine/lists/List.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/goddessRock/GoddessRockRecords.h"

namespace game {

/// The day's tallies side by side, with the ways to the rules and to the ranking.
///
/// Events: "openRanking"; "clickRule", with a `NvShenAwardListVO` when the player has something to collect there.
class GoddessRockWin : public Control {
public:
    GoddessRockWin() { setSize(960, 475); }
    void setData(const Ref<GoddessRockVO>& rock);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<GoddessRockVO> _rock;
    const Ref<PeriodLabel> _period = make<PeriodLabel>();
    Ref<List> _tallies;
};

}
