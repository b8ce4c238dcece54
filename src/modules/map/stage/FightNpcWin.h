#pragma once

#include "modules/map/stage/NpcTypeButton.h"
#include "modules/map/stage/QuickFightWin.h"
#include "modules/map/stage/StrategyCanvas.h"

namespace game {

/// A stage before the fight: its difficulties, what is told of it, what it gives the first time, and how others have
/// beaten it. It opens when the server has told its rewards.
///
/// Events, with {hero_order_id, type_army, map_id}: "fightNpc", "openQuickFightEvent", and "quickFightEvent" with `num`
/// besides. "openAward" with {hero_order_id, type_army} asks for the rewards of another stage.
class FightNpcWin : public Popup {
public:
    FightNpcWin();

    /// The stage to show next.
    void setData(const Ref<ArmyInfoData>& stage);
    void setAwards(const Ref<StageAwards>& awards);
    /// What a run of a sweep brings; the player chooses how many.
    void setQuickFightWin(const Ref<QuickRewardListData>& reward);
    void setQuickFightFinish() { _quickFightWin->changeAwardInfoText(); }

    /// The guide points at it.
    Ref<CustomButton> fightBtn;

protected:
    void initialize() override;
    void draw() override;

private:
    void createDescription();
    void createButtons();
    void commitTabs();
    void commitDifficulty();
    void onTab(const NpcTypeButton& tab);
    void onStrategy();
    void showReplays(bool isShown);
    /// The difficulty's own entry of one of the stage's lists; a default one where there is none.
    template <class Entry>
    Entry ofDifficulty(const std::vector<Entry>& entries) const {
        const auto index = static_cast<std::size_t>(_difficulty - 1);
        return index < entries.size() ? entries[index] : Entry();
    }
    Value fight() const;

    Ref<ArmyInfoData> _stage;
    Ref<NpcInfoData> _info;
    Ref<StageAwards> _awards;
    /// 1 to 3.
    std::int32_t _difficulty = 1;

    std::array<Ref<NpcTypeButton>, 3> _tabs;
    Ref<Container> _story;
    Ref<CustomLabel> _description;
    Ref<List> _awardList;
    Ref<StrategyCanvas> _replays;
    Ref<CustomButton> _btnQuickFight;
    Ref<CustomButton> _btnStrategy;
    const Ref<QuickFightWin> _quickFightWin = make<QuickFightWin>();
};

}
