/*
 * A page for `OperatingActivityModule`, which reads `State` to learn what record to ask the model
 * for and hooks `setData` to "StateChanged".
 */
#pragma once

#include "modules/activities/ActivityPage.h"
#include "modules/activities/DetailText.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/operatingActivities/ActivityStates.h"
#include "ui/rewards/AwardList.h"

namespace game {

/// How much was recharged, and the rewards for the first amount.
class ActCumulativeRechargeView : public ActivityPage {
public:
    using State = DayAcclumateVO;

    void setData(const Ref<DayAcclumateVO>& activity);

protected:
    void initialize() override;

private:
    // These are empty until `initialize` has made them, so `setData` must not run earlier.
    Ref<PeriodLabel> _period;
    Ref<AddImageLabel> _amount;
    Ref<AddImageLabel> _target;
    Ref<AwardList> _awards;
    Ref<DetailText> _detail;
};

}
