/*
 * Shows the VIP level as a picture, follows the user data when it changes, and hands the VIP data
 * on to the progress bar. The button only sends an event, and whoever listens above does the
 * restoring.
 */
#include "modules/pay/PayVipPanel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void PayVipPanel::initialize() {
    _imgLevel = putPicture(*this, "vip/txt-vip0", "modulesUI2", 20, 22);
    put(*this, _progress, 145, 10);
    const Ref<CustomButton> restore = putButton(*this, CustomButton::BLUE40, text("pay_Restore_Purchases"),
                                                {this, [this] { dispatchEventWith("Refresh", true); }});
    restore->setPosition(width() - 20 - restore->width(), centered(height(), restore->height()));
    // The listener hears later changes only, so the present level is shown by hand. Both need
    // `_imgLevel`, which is made first.
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, &PayVipPanel::showLevel);
    showLevel();
}

void PayVipPanel::showLevel() {
    const std::string level = std::to_string(DataManager::userData->vip_lv);
    _imgLevel->setTexture(getTexture("vip/txt-vip" + level, "modulesUI2"));
}

void PayVipPanel::setVipData(const Ref<VipInfoData>& vipData) {
    _progress->setVipData(vipData);
}

}
