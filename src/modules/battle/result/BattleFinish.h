#pragma once

#include "modules/battle/result/BattleFinishPanel.h"

namespace game {

/// The result of most battles. It closes by itself where the feature that began the battle wants it so.
class BattleFinish : public BattleFinishPanel {
public:
    BattleFinish(const BattleResultData& result, const BattleState& battle);

protected:
    double areaHeight() const override;
    void createContent() override;

private:
    void createArenaLines(const BattleArenaRewardData& arena);

    const Ref<Record> _reward;
    const std::vector<Value> _rows;
};

}
