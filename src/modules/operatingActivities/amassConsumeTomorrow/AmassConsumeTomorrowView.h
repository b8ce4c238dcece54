#pragma once

#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"
#include "modules/activities/DetailText.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/operatingActivities/ActivityStates.h"

namespace game {

/// How much was spent today, and what each amount gives tomorrow.
class AmassConsumeTomorrowView : public ActivityPage {
public:
    using State = DayAcclumateVO;

    void setData(const Ref<DayAcclumateVO>& activity);

protected:
    void initialize() override;

private:
    Ref<PeriodLabel> _period;
    Ref<AddImageLabel> _amount;
    Ref<List> _tiers;
    Ref<DetailText> _detail;
};

}
