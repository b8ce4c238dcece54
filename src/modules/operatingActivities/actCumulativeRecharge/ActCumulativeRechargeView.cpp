/*
 * Shows the period, the amount recharged and the first tier with its rewards. The layout is built
 * once in `initialize`; `setData` then overwrites the contents with every state that arrives, and
 * needs the labels to exist by then.
 */
#include "modules/operatingActivities/actCumulativeRecharge/ActCumulativeRechargeView.h"

#include "ui/shop/Recharge.h"
#include "ui/windows/Panel.h"

namespace game {

void ActCumulativeRechargeView::initialize() {
    putPicture(*this, "goddess/girl", "modulesUI3", 0, 20);
    _period = put(*this, make<PeriodLabel>(), 300, 12);
    putFrame(*this, {300, 60, 640, 405});
    _amount = putImageLabel(*this, {24}, {}, 330, 92);
    put(*this, make<VipRechargeBtn>(), 724, 70);

    put(*this, make<Panel>(), {320, 150, 600, 230});
    _target = putImageLabel(*this, {20, 0xFFCC00, {.align = TextAlign::Center}}, {}, 330, 160, 580);
    _awards = put(*this, make<AwardList>(), {330, 182, 580, 194});

    _detail = make<DetailText>(Lettering{24, 0xFFFF99}, Rectangle{330, 384, 580, 74});
    addChild(_detail);
}

void ActCumulativeRechargeView::setData(const Ref<DayAcclumateVO>& activity) {
    _period->setText(activity->stime + " - " + activity->etime);
    _amount->setText(text("AccDayconsumeGold_CumulativeGoldLabel", activity->pay_gold));
    _detail->setText(activity->detail);
    // Without tiers the target and the rewards are emptied, or those of an earlier state would
    // stay on the page; it also keeps `front()` off an empty list.
    if (activity->reward.empty()) {
        _target->setText({});
        return _awards->setAwards({});
    }
    const DayAcclumateRewardVO& first = *activity->reward.front();
    // The tag turns the number white within a line that is otherwise 0xFFCC00.
    _target->setText(text("AccDayconsumeGold_TotalCumulativeGoldLabel",
                          "<font color='#ffffff'>" + std::to_string(first.gold) + "</font>"));
    _awards->setAwards(first.awards());
}

}
