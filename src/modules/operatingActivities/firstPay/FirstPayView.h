#pragma once

#include "modules/activities/ActivityPage.h"
#include "modules/activities/DetailText.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/operatingActivities/ActivityStates.h"
#include "ui/rewards/AwardList.h"

namespace game {

/// The gift for the first recharge of today, and a box for that of each day.
class FirstPayView : public ActivityPage {
public:
    using State = FirstPayState;

    void setData(const Ref<FirstPayState>& activity);

protected:
    void initialize() override;

private:
    void showToday(const DayGiftData& gift, int day);

    Ref<PeriodLabel> _period;
    Ref<CustomLabel> _today;
    Ref<AwardList> _awards;
    Ref<List> _days;
    Ref<DetailText> _detail;
};

}
