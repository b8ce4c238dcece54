#pragma once

#include "engine/controls/CheckBox.h"
#include "engine/controls/ToggleGroup.h"
#include "engine/lists/List.h"
#include "modules/map/MapRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/windows/Popup.h"

namespace game {

/// Fights a beaten stage again without showing it, once or five times.
///
/// Event: "quickFightEvent" with the number of runs.
class QuickFightWin : public Popup {
public:
    QuickFightWin() : Popup(POPUP_TWO) {}

    void setData(const Ref<QuickRewardListData>& reward);
    /// The runs that were asked for are done.
    void changeAwardInfoText();

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<CheckBox> addChoice(const char* key, double x);
    int chosenRuns() const { return _runs->selectedIndex() == 1 ? 5 : 1; }
    void begin();
    void showReward();

    /// Of one run.
    Ref<QuickRewardListData> _reward;
    /// What was asked for. Its answer may find the player at another stage.
    Ref<QuickRewardListData> _confirmedReward;
    int _confirmedRuns = 1;
    const Ref<ToggleGroup> _runs = make<ToggleGroup>();
    Ref<List> _awards;
    Ref<CustomButton> _btnBegin;
};

}
