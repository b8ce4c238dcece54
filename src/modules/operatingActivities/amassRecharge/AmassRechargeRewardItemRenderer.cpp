#include "modules/operatingActivities/amassRecharge/AmassRechargeRewardItemRenderer.h"

#include "modules/operatingActivities/ActivityStates.h"
#include "modules/operatingActivities/ServeGiftPopup.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

AmassRechargeRewardItemRenderer::AmassRechargeRewardItemRenderer() {
    setSize(200, 205);
    setQuickHitArea(false);
}

void AmassRechargeRewardItemRenderer::initialize() {
    const auto panel = make<Panel>();
    panel->setSize(width(), height());
    addChild(panel);
    const Lettering centred{20, 0xFFFFFF, {.align = TextAlign::Center}};
    _amount = putImageLabel(*this, centred, {}, 0, 8, width());
    putLabel(*this, {20, 0xFFFF00, {.align = TextAlign::Center}}, text("activity_kehuode"), 0, 38, width());
    _box = make<CustomButton>();
    _box->addEventListener("triggered", this, &AmassRechargeRewardItemRenderer::openBox);
    put(*this, _box, 50, 90);
}

void AmassRechargeRewardItemRenderer::commitData() {
    const auto tier = data().as<DayAcclumateRewardVO>();
    if (!tier)
        return;
    _amount->setText(text("activity_leijichongzhi2", "#!g#", tier->gold));
    _box->setSkin(getTexture("Activity/bigbox_" + std::to_string(std::max(6 - index(), 1)), "modulesUI5"));
    _box->setSize(100, 95);
}

void AmassRechargeRewardItemRenderer::openBox() {
    const auto tier = data().as<DayAcclumateRewardVO>();
    const std::string amount = "<font color='#FFFFFF'>" + std::to_string(tier->gold) + "</font>";
    ServeGiftPopup::show(*this, tier->awards(),
                         "<font color='#EEAD0E'>" + text("activity_leijichongzhi3", "#!g#", amount) + "</font>");
}

}
