/*
 * Lays out a table of all levels' daily rewards on the left and today's chest on the right. The
 * chest parts stay hidden until `setVipDayResultData` brings the state, and `setChest` then sets
 * both buttons and the words together. A tap on either button dispatches the same request, leaving
 * the decision to the listener; `cannotGetReward` closes the chest once it has been collected.
 */
#include "modules/vipDayReward/VipDayRewardView.h"

#include "engine/lists/LinearLayout.h"
#include "modules/vipDayReward/VipDayRewardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// The part beside the table.
constexpr double right = 575;
// Centring on the right counts from 575 over this width, so the part ends at 940.
constexpr double rightWidth = 365;

// Silver on the first line and the item below it; without a row for today only the introductory
// words remain.
std::string chestOf(const Ref<VipDayRewardRow>& today) {
    return text("vip_canGet") + (today ? std::to_string(today->silver()) + "#!s#\n" + today->item() : "");
}

}

void VipDayRewardView::initialize() {
    putTable();
    _yourLevel = putLabel(*this, {24}, text("vip_yourviplevel"), 0, 18);
    _level = putPicture(*this, {}, {}, 0, 12);
    _level->setVisible(false);
    // Centred alone for now; `setVipDayResultData` moves it once the level picture stands beside
    // it.
    centerAcross(*_yourLevel, rightWidth, right);
    _chest = putChest("vipDayReward/chest_close", "vipDayReward/chest_open", 70);
    _chest->setName("chest");
    _today = putImageLabel(*this, {22, 0xFFE4AB, {.align = TextAlign::Center}}, {}, right, 225, rightWidth);
    _collect = putChest("vipDayReward/getGiftBag_skin", "vipDayReward/getGiftBag_enable", 310);
    _collect->setName("collect");
    putLabel(*this, {20, 0xBFB4E0, {.align = TextAlign::Center}}, text("vip_dayResetTime"), right, 390, rightWidth);
    // Until the server has told, nothing is claimed and nothing waits.
    showChest(false);
}

// The chest, its words and the collect button appear only together.
void VipDayRewardView::showChest(bool isKnown) {
    for (Control* const part : std::initializer_list<Control*>{_chest.get(), _today.get(), _collect.get()})
        part->setVisible(isKnown);
}

void VipDayRewardView::putTable() {
    constexpr Rectangle frame{20, 4, 540, 464};
    putFrame(*this, frame);
    const Ref<Image> title = putPicture(*this, "vipDayReward/title", "modulesUI4", 0, frame.y + 12);
    title->setX(frame.x + centered(frame.width, title->width()));
    // The list starts at 4 + 58 = 62 and ends at 452, 16 above the lower edge of the frame.
    _levels = putList<VipDayRewardItemRenderer>(*this, make<VerticalLayout>(), {frame.x + 20, frame.y + 58, 500, 390});
}

// The `done` picture is the skin of the disabled state, so switching the button off also shows it
// as opened or collected. The size comes from the `waiting` picture.
Ref<CustomButton> VipDayRewardView::putChest(const char* waiting, const char* done, double y) {
    const Ref<Texture> picture = getTexture(waiting, "modulesUI4");
    const auto button = make<CustomButton>();
    button->setSkin(picture);
    button->setSkin(getTexture(done, "modulesUI4"), ButtonState::Disabled);
    button->setSize(picture->width(), picture->height());
    button->addEventListener("triggered", this, [this] { dispatchEventWith("getVipDayRewardRequest"); });
    return put(*this, button, right + centered(rightWidth, button->width()), y);
}

void VipDayRewardView::setVipDayResultData(const Ref<VipDayRewardVO>& info) {
    _levels->setDataProvider(make<Collection>(info->listVip));
    _level->setTexture(getTexture("vip/txt-vip" + std::to_string(info->vip_lv), "modulesUI2"));
    _level->setVisible(true);
    // Label and picture are centred as one: their widths are added, the label starts the pair and
    // the picture begins where the label ends.
    const double length = _yourLevel->width() + _level->width();
    _yourLevel->setX(right + centered(rightWidth, length));
    _level->setX(_yourLevel->x() + _yourLevel->width());

    // Whatever is neither `NoVip` nor `Waiting` counts as collected, so a number unknown to the
    // enum closes the chest too.
    if (info->is_get != VipDayRewardVO::NoVip && info->is_get != VipDayRewardVO::Waiting)
        return cannotGetReward();
    // Without VIP the chest can still be tapped, which leads to the recharge offer, while the
    // collect button is off. With `Waiting` both are on.
    setChest(true, info->is_get == VipDayRewardVO::Waiting,
             info->vip_lv > 0 ? chestOf(info->today()) : text("vip_noVip"));
}

// Serves both a reply that says the chest is collected and the moment when the player has just
// collected it.
void VipDayRewardView::cannotGetReward() {
    setChest(false, false, text("vip_yilingqu"));
}

void VipDayRewardView::setChest(bool canBeTapped, bool canBeCollected, const std::string& words) {
    // The first known state makes the parts visible, whichever state it is.
    showChest(true);
    _chest->setEnabled(canBeTapped);
    _collect->setEnabled(canBeCollected);
    _today->setText(words);
}

}
