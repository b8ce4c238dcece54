#include "modules/operatingActivities/serveGift/ServeGiftView.h"

#include "engine/lists/TiledLayout.h"
#include "modules/operatingActivities/ServeGiftPopup.h"
#include "modules/operatingActivities/TierBar.h"
#include "modules/operatingActivities/serveGift/ServeGiftItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/shop/Recharge.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double left = 40;
constexpr double innerWidth = 960 - 2 * left;

}

void ServeGiftView::initialize() {
    _period = put(*this, make<PeriodLabel>(), 0, 0);
    putPicture(*this, "copy/light-line", "modulesUI", left, 40)->setWidth(innerWidth);
    _amount = putAmount();

    put(*this, make<Panel>(), {left, 126, innerWidth, 207});
    _bar = put(*this, make<ProgressBar>(), left, 240);
    _bar->setSize(innerWidth, 20);
    _boxes = putList(*this, make<TiledRowsLayout>(Point{46, 0}, Align::Center), {left, 145, innerWidth, 150},
                     [box = _look.box] { return make<ServeGiftItemRenderer>(box); });
    _boxes->addEventListener("itemTapped", this, [this](const Ref<DayAcclumateRewardVO>& tier) {
        ServeGiftPopup::show(*this, tier->awards(), game::text(_look.heading, "#!g#" + std::to_string(tier->gold)));
    });

    _detail =
        make<DetailText>(Lettering{20, 0xFFE4AB, {.align = TextAlign::Center}}, Rectangle{left, 338, innerWidth, 130});
    addChild(_detail);
}

Ref<AddImageLabel> ServeGiftView::putAmount() {
    put(*this, make<VipRechargeBtn>(), left + innerWidth - 204, 46);
    return putImageLabel(*this, {20}, {}, left, 70);
}

Ref<AddImageLabel> DayConsumeGiftView::putAmount() {
    putPicture(*this, "Activity/purple-title", "modulesUI5", left, 60)->setWidth(innerWidth);
    return putImageLabel(*this, {24, 0xFFFFFF, {.bold = true, .align = TextAlign::Center}}, {}, 0, 69, width());
}

void ServeGiftView::setData(const Ref<DayAcclumateVO>& activity) {
    _period->setText(activity->stime + "-" + activity->etime);
    centerAcross(*_period, width());
    _amount->setText(game::text(_look.amount) + "#!g#" + std::to_string(activity->pay_gold));
    _bar->setRange(0, tierBarLength(*activity));
    _bar->setValue(tierBarValue(*activity));
    _boxes->setDataProvider(make<Collection>(activity->reward));
    _detail->setText(activity->detail);
}

}
