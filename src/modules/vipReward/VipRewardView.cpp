/*
 * Shows the rewards of one VIP level at a time, with arrows to step through the levels.
 * initialize() lays out the fixed parts and leaves the reward list empty; showLevel() fills it and
 * is reached both from the arrows and from setVipData(). The rewards themselves are read from
 * DataManager, while the progress bar needs the data that setVipData() brings.
 */
#include "modules/vipReward/VipRewardView.h"

#include "core/ModuleManager.h"
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "engine/lists/LinearLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/PictureButton.h"
#include "ui/vip/VipRewardItemRender.h"
#include "ui/windows/Panel.h"
#include "ui/windows/Popup.h"

namespace game {

void VipRewardView::initialize() {
    const auto background = make<Popup>(Popup::POPUP_TWO);
    background->setIsHasCloseButton(false);
    addChild(background);
    // The background is stretched before the window takes over its size, because everything below
    // is centered on width().
    background->setWidth(background->width() * 1.2);
    setSize(background->width(), background->height());
    putCenteredPicture(*this, "title/VipReward", "modulesUI", 10);
    const Ref<CustomButton> close = putCloseButton(*this, {this, &VipRewardView::onClose});
    close->setPosition(width() - close->width() - 8, 6);
    put(*this, _progress, centered(width(), _progress->width()), 62);

    const auto panel = make<Panel>();
    panel->setSize(550, 280);
    put(*this, panel, centered(width(), panel->width()), 134);
    putLabel(*this, {20, 0xFFE4AB, {.align = TextAlign::Center}}, text("vip_benefit"), 0, 144, width());
    // Level 0, a player without VIP, starts on the page of level 1, the lowest there is.
    _shownLevel = std::clamp(DataManager::userData->vip_lv, 1, VipInfoData::MAX_LEVEL);
    _level = putCenteredPicture(*this, "vip/txt-vip" + std::to_string(_shownLevel), "modulesUI2", 172);
    _rewards = putList<VipRewardItemRender>(*this, make<HorizontalLayout>(5, Align::Center),
                                            {centered(width(), 500), 212, 500, 194});
    _back = putArrow("arrow-left", 18, -1);
    _forward = putArrow("arrow-right", width() - 18 - 32, 1);

    putButton(*this, CustomButton::BLUE48, text("vip_power"), 151, 428, {[] { ModuleManager::openByName("VIP"); }});
    putButton(*this, CustomButton::RED48, text("vip_recharge"), 411, 428,
              {[] { ModuleEvents::GO_TO.send(CityKeys::recharge); }});
}

Ref<CustomButton> VipRewardView::putArrow(const char* picture, double x, int step) {
    const auto arrow = make<PictureButton>(getTexture(picture, "scene"));
    arrow->setName(picture);
    arrow->setMinTouchSize(60, 100);
    // The step is added to the level shown at the moment of the tap, not to the one at creation;
    // showLevel() keeps the sum in range.
    arrow->addEventListener("triggered", this, [this, step] { showLevel(_shownLevel + step); });
    return put(*this, arrow, x, 252);
}

void VipRewardView::setVipData(const Ref<VipInfoData>& vipData) {
    _progress->setVipData(vipData);
    // Returns to the player's own level, even if he has turned pages before the data came.
    showLevel(DataManager::userData->vip_lv);
}

void VipRewardView::showLevel(int level) {
    _shownLevel = std::clamp(level, 1, VipInfoData::MAX_LEVEL);
    // Each arrow vanishes where its step would lead out of range, so at level 1 only the forward
    // arrow is left.
    _back->setVisible(_shownLevel > 1);
    _forward->setVisible(_shownLevel < VipInfoData::MAX_LEVEL);
    _level->setTexture(getTexture("vip/txt-vip" + std::to_string(_shownLevel), "modulesUI2"));
    const Ref<VipAwardData> rewards = DataManager::getVipAwardById(_shownLevel);
    // A level without an award entry empties the list; otherwise the previous level's items would
    // stay under the new title.
    _rewards->setDataProvider(rewards ? make<Collection>(rewards->item_Arr) : nullptr);
}

}
