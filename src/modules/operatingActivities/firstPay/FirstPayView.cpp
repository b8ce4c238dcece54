#include "modules/operatingActivities/firstPay/FirstPayView.h"

#include "engine/lists/LinearLayout.h"
#include "modules/operatingActivities/ServeGiftPopup.h"
#include "modules/operatingActivities/firstPay/FirstPayBoxItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/shop/Recharge.h"
#include "ui/windows/Panel.h"

namespace game {

void FirstPayView::initialize() {
    _period = put(*this, make<PeriodLabel>(), 0, 0);

    putFrame(*this, {40, 44, 880, 187});
    _today = putLabel(*this, {18, 0xFFFFFF, {.align = TextAlign::Center}}, "loading...", 40, 54, 880);
    _today->setMarkup(true);
    _awards = put(*this, make<AwardList>(), {50, 56, 860, 194});

    put(*this, make<VipRechargeBtn>(), 960 - 40 - 204, 270);
    put(*this, make<Panel>(), {40, 241, 640, 137});
    putLabel(*this, {20, 0xFFFFFF, {.align = TextAlign::Center}}, text("operatingActivities_ViewDaily"), 40, 244, 640);
    putPicture(*this, "copy/light-line", "modulesUI", 50, 270)->setWidth(620);
    _days = putList<FirstPayBoxItemRenderer>(*this, make<HorizontalLayout>(), {50, 274, 620, 102});
    _days->addEventListener("itemTapped", this, [this](const Ref<DayGiftData>& gift) {
        ServeGiftPopup::show(*this, gift->awards(), text("operatingActivities_DayGift", gift->day));
    });

    _detail = make<DetailText>(Lettering{20, 0xFFE4AB, {.align = TextAlign::Center}}, Rectangle{40, 384, 880, 84});
    addChild(_detail);
}

void FirstPayView::setData(const Ref<FirstPayState>& activity) {
    _period->setText(activity->stime + "-" + activity->etime);
    centerAcross(*_period, width());
    const auto today = static_cast<std::size_t>(activity->cur_day) - 1;
    if (today < activity->reward.size())
        showToday(*activity->reward[today], activity->cur_day);
    // The newest day is the first box.
    _days->setDataProvider(make<Collection>(std::vector<Value>(activity->reward.rbegin(), activity->reward.rend())));
    _detail->setText(activity->detail);
}

void FirstPayView::showToday(const DayGiftData& gift, int day) {
    _today->setText(text("operatingActivities_Recharge", gift.gold) + "<font size='22' color='#FF3600'>" +
                    text("operatingActivities_DayGift", day) + "</font>");
    _awards->setAwards(gift.awards());
}

}
