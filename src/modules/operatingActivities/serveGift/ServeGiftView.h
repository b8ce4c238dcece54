#pragma once

#include "engine/controls/ProgressBar.h"
#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"
#include "modules/activities/DetailText.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/operatingActivities/ActivityStates.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// Gift boxes for garnets recharged, with a bar below them that shows how far the player has come.
class ServeGiftView : public ActivityPage {
public:
    using State = DayAcclumateVO;

    ServeGiftView() : ServeGiftView({"operatingActivities_recharge", "operatingActivities_rechargeRe", "bigbox_"}) {}
    void setData(const Ref<DayAcclumateVO>& activity);

protected:
    struct Look {
        /// Texts for what was counted, and over what is in a box.
        const char* amount;
        const char* heading;
        const char* box;
    };
    explicit ServeGiftView(const Look& look) : _look(look) {}

    void initialize() override;
    /// The line that tells the amount, and what belongs to it.
    virtual Ref<AddImageLabel> putAmount();

private:
    const Look _look;
    Ref<PeriodLabel> _period;
    Ref<AddImageLabel> _amount;
    Ref<ProgressBar> _bar;
    Ref<List> _boxes;
    Ref<DetailText> _detail;
};

/// The same for garnets spent.
class DayConsumeGiftView : public ServeGiftView {
public:
    DayConsumeGiftView() : ServeGiftView({"operatingActivities_spend", "operatingActivities_spendRe", "smallbox-"}) {}

protected:
    Ref<AddImageLabel> putAmount() override;
};

}
