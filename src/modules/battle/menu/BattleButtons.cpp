/*
 * Lays out the battle's buttons at the right end of a centred bar and puts the menu list above
 * them. The constructor dresses and names the buttons, while initialize places them, since that
 * needs the control's size. The setters only change looks and enabled states; the one tap handled
 * here opens or closes the menu list.
 */
#include "modules/battle/menu/BattleButtons.h"

#include "data/BattleInfoData.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double barWidth = 960;
constexpr double barHeight = 158;
constexpr double buttonHeight = 54;
constexpr double margin = 6;

Ref<Texture> skin(const char* name) {
    return getTexture(name, "battle");
}

}

BattleButtons::BattleButtons() {
    _btnEndRound->setSkin(skin("endround-up-skin"));
    _btnEndRound->setSkin(skin("endround-down-skin"), ButtonState::Down);
    _btnEndRound->setSkin(skin("endround-disabled-skin"), ButtonState::Disabled);
    _btnEndRound->setName("endRound");
    _btnManualOrAuto->setSkin(skin("auto-up-skin"));
    _btnManualOrAuto->setSkin(skin("manual-up-skin"), ButtonState::SelectedUp);
    _btnManualOrAuto->setName("manualOrAuto");
    _btnMenu->setSkin(skin("menu-up-skin"));
    _btnMenu->setSkin(skin("menu-down-skin"), ButtonState::Down);
    _btnMenu->setSkin(skin("menu-disabled-skin"), ButtonState::Disabled);
    _btnMenu->setName("menu");
    _btnMenu->addEventListener("triggered", this,
                               [this] { _menuList->isOpen() ? _menuList->close() : _menuList->open(); });
}

void BattleButtons::initialize() {
    const double top = height() - barHeight - buttonHeight - margin;
    // Buttons are laid from right to left, so the loop runs in the reverse of the order on screen.
    // On a width of 1136 the bar ends at 1048, and a menu button 100 wide starts at 942.
    double left = (width() + barWidth) / 2;
    for (const Ref<CustomButton>& button : {_btnMenu, _btnManualOrAuto, _btnEndRound}) {
        addChild(button);
        button->validate();
        left -= button->width() + margin;
        button->setPosition(left, top);
    }
    _btnEndRound->setFormat(textFormat(16));
    _btnEndRound->setLabelOffset(0, 14);
    // Here left is the x of the end-round button, the last one placed, so that button must stay
    // last in the loop. The picture exists only from here on, so showDeadRound must not be called
    // before.
    _imgDeadRound = putPicture(*this, "dead-round", "battle");
    _imgDeadRound->setPosition(left + (_btnEndRound->width() - _imgDeadRound->width()) / 2,
                               top - _imgDeadRound->height() - margin);
    _imgDeadRound->setVisible(false);

    put(*this, _menuList, _btnMenu->x() + _btnMenu->width() - _menuList->width(), top - _menuList->height());
    put(*this, _destroyControl, (width() - _destroyControl->width()) / 2, 70);
    _destroyControl->setVisible(false);
    setMenuVisible(BattleInfoData::current().isOpenMenu);
}

void BattleButtons::setButtonEnabled(bool enabled) {
    _btnEndRound->setEnabled(enabled);
    // Surrender, automatic end and the menu button are left as they are.
    _menuList->btnDestroy().setEnabled(enabled);
}

void BattleButtons::setRound(int round) {
    _btnEndRound->setLabel("(" + std::to_string(round) + ")");
}

void BattleButtons::setMenuVisible(bool visible) {
    _btnMenu->setVisible(visible);
    _btnManualOrAuto->setVisible(visible);
}

void BattleButtons::setDestroying(bool isDestroying) {
    _menuList->btnDestroy().setSelected(isDestroying);
    _destroyControl->setVisible(isDestroying);
}

}
