/*
 * Like the other pages of its kind it names its record as `State`, from which
 * `OperatingActivityModule` builds the model that feeds `setData`.
 */
#pragma once

#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"
#include "modules/activities/DetailText.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/operatingActivities/ActivityStates.h"

namespace game {

/// Dungeons, and what clearing each gives.
class ActDailyCopyPassView : public ActivityPage {
public:
    using State = DungeonClearState;

    void setData(const Ref<DungeonClearState>& activity);

protected:
    void initialize() override;

private:
    Ref<PeriodLabel> _period;
    Ref<List> _dungeons;
    Ref<DetailText> _detail;
};

}
