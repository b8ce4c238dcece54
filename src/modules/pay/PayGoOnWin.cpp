#include "modules/pay/PayGoOnWin.h"

#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "platform/PlatformManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/vip/VipRewardItemRender.h"

namespace game {

PayGoOnWin::PayGoOnWin() : BaseAlert(ALERT_TWO) {
    setSize(620, 470);
}

void PayGoOnWin::initialize() {
    const bool hasVip = PlatformManager::channelData && PlatformManager::channelData->isVip != 0;
    put(*this, _progress, centered(width(), _progress->width()), 40);
    _progress->setVisible(hasVip);
    put(*this, _lblNext, 0, 130);
    _lblNext->setVisible(hasVip);

    _rewards->setLayout(make<HorizontalLayout>(8, Align::Center));
    _rewards->setSelectable(false);
    _rewards->setCellFactory([] { return make<VipRewardItemRender>(); });
    put(*this, _rewards, {30, 170, width() - 60, 196});

    const Callback<> close(this, [this] { removeFromParent(); });
    const Ref<CustomButton> corner = putCloseButton(*this, close);
    corner->setPosition(width() - 12 - corner->width(), 12);
    const Ref<CustomButton> goOn = putButton(*this, CustomButton::RED48, text("payReward_goOnPay"), close);
    goOn->setFormat(textFormat(24, 0xEEC900, {.bold = true}));
    goOn->validate();
    goOn->setPosition(centered(width(), goOn->width()), height() - 70);
}

void PayGoOnWin::showVipReward() {
    const std::int32_t level = DataManager::userData->vip_lv;
    const bool isHighest = level >= VipInfoData::MAX_LEVEL;
    _lblNext->setText(text(isHighest ? "payReward_maxVip" : "payReward_nextVip"));
    centerAcross(*_lblNext, width());
    if (isHighest)
        return;
    const Ref<VipAwardData> next = DataManager::getVipAwardById(level + 1);
    _rewards->setDataProvider(make<Collection>(next ? next->item_Arr : std::vector<Ref<BaseAwardData>>()));
}

}
