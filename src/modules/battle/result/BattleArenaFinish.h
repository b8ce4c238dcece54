#pragma once

#include "modules/battle/result/BattleFinishPanel.h"

namespace game {

/// The result of an arena battle, with what it has done to the points of both sides.
class BattleArenaFinish : public BattleFinishPanel {
public:
    BattleArenaFinish(const BattleResultData& result, const BattleState& battle, Ref<BattleArenaRewardData> reward);

protected:
    double areaHeight() const override;
    void createContent() override;

private:
    /// The first player of a side, below the side's heading.
    void createSide(const char* heading, double center, double y, const Value& player);

    const Ref<BattleArenaRewardData> _reward;
    const std::vector<Value> _rows;
};

}
