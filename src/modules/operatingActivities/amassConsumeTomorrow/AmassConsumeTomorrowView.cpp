/*
 * Shows what was spent, the tiers in a row and the description. The frame, title and fixed line
 * are placed once in `initialize`; the rest is refilled by `setData` each time the model reports a
 * state, after it has settled the ids of the rewards.
 */
#include "modules/operatingActivities/amassConsumeTomorrow/AmassConsumeTomorrowView.h"

#include "engine/lists/LinearLayout.h"
#include "modules/operatingActivities/amassConsumeTomorrow/AmassConsumeRewardItemRenderer.h"
#include "ui/controls/Centering.h"

namespace game {

void AmassConsumeTomorrowView::initialize() {
    _period = put(*this, make<PeriodLabel>(), 0, 0);
    putCenteredPicture(*this, "Activity/purple-title", "modulesUI5", 38);
    _amount = putImageLabel(*this, {24, 0xFFFFFF, {.align = TextAlign::Center}}, {}, 0, 46, width());

    putFrame(*this, {20, 88, 920, 285});
    putLabel(*this, {20, 0xFFFF00, {.align = TextAlign::Center}}, text("activity_xiaofeicirisong2"), 45, 100, 870);
    _tiers =
        putList<AmassConsumeRewardItemRenderer>(*this, make<HorizontalLayout>(10, Align::Center), {30, 158, 900, 205});

    _detail = make<DetailText>(Lettering{19, 0xFFAE00, {.align = TextAlign::Center}}, Rectangle{20, 376, 920, 92});
    addChild(_detail);
}

void AmassConsumeTomorrowView::setData(const Ref<DayAcclumateVO>& activity) {
    _period->setText(activity->stime + " - " + activity->etime);
    // Centred anew each time, after the text is set, because the label's width follows from the
    // text.
    centerAcross(*_period, width());
    _amount->setText(text("activity_leijixiaofei", "#!g#", activity->pay_gold));
    // The tiers stand in the order in which the state lists them; nothing is sorted here.
    _tiers->setDataProvider(make<Collection>(activity->reward));
    _detail->setText(activity->detail);
}

}
