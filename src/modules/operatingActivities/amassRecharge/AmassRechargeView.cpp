#include "modules/operatingActivities/amassRecharge/AmassRechargeView.h"

#include "engine/lists/LinearLayout.h"
#include "modules/operatingActivities/amassRecharge/AmassRechargeRewardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/shop/Recharge.h"

namespace game {

void AmassRechargeView::initialize() {
    _period = put(*this, make<PeriodLabel>(), 0, 4);
    putFrame(*this, {20, 48, 920, 320});
    putPicture(*this, "Activity/red-title", "modulesUI5", 32, 72);
    _amount = putImageLabel(*this, {20}, {}, 65, 81);
    put(*this, make<VipRechargeBtn>(), 720, 58);

    _tiers =
        putList<AmassRechargeRewardItemRenderer>(*this, make<HorizontalLayout>(10, Align::Center), {30, 145, 900, 210});

    _detail = make<DetailText>(Lettering{19, 0xFFAE00, {.align = TextAlign::Center}}, Rectangle{20, 372, 920, 96});
    addChild(_detail);
}

void AmassRechargeView::setData(const Ref<DayAcclumateVO>& activity) {
    _period->setText(activity->stime + " - " + activity->etime);
    centerAcross(*_period, width());
    _amount->setText(text("activity_leijichongzhi", "#!g#", activity->pay_gold));
    _tiers->setDataProvider(make<Collection>(activity->reward));
    _detail->setText(activity->detail);
}

}
