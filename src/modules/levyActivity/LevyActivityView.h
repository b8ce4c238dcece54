/*
 * The race page, which keeps the latest race and the controls that show it. initialize() creates
 * those controls in three steps, and draw() relies on them being there.
 */
#pragma once

#include "engine/controls/ProgressBar.h"
#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/levyActivity/LevyActRankListItemRenderer.h"
#include "modules/levyActivity/LevyActivityRecords.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// Who mines most on the left, the player's way to gift packs on the right. Event: "openPacks".
class LevyActivityView : public ActivityPage {
public:
    void setSelectedData(const Value& event) override;
    void setData(const Ref<LevyRaceVO>& race);

protected:
    void initialize() override;
    void draw() override;

private:
    void addRanking();
    void addTiers();
    void addPacks();

    // Null until the first result arrives; draw() does nothing before that.
    Ref<LevyRaceVO> _race;
    const Ref<PeriodLabel> _period = make<PeriodLabel>(PeriodLabel::Caption::Words);
    Ref<List> _ranking;
    // The player's own line, apart from the list.
    Ref<LevyActRankListItemRenderer> _own;
    // Shows the tiers highest first, the reverse of their order in the record.
    Ref<List> _tiers;
    Ref<ProgressBar> _progress;
    Ref<CustomLabel> _lblPacks;
    Ref<CustomButton> _btnOpen;
};

}
