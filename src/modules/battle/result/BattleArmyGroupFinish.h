#pragma once

#include "modules/battle/result/BattleFinishPanel.h"

namespace game {

/// The result of a fight in the guild war. For ten seconds the player can have cards of the backup deck replace the
/// fallen ones; then it closes by itself.
class BattleArmyGroupFinish : public BattleFinishPanel {
public:
    BattleArmyGroupFinish(const BattleResultData& result, const BattleState& battle, Ref<BattleMapRewardData> reward);

    CustomButton* btnChooseSubCard() const { return _btnChoose.get(); }
    void setCardData(const Value& cards) override;

protected:
    double areaHeight() const override;
    void createContent() override;

private:
    void askForBackup();
    void onTick();

    const Ref<BattleMapRewardData> _reward;
    Ref<CustomLabel> _heading;
    Ref<List> _list;
    Ref<CustomButton> _btnChoose;
    Ref<CustomLabel> _lblTime;
    int _secondsLeft = 10;
};

}
