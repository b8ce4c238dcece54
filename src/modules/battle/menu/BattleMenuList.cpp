/*
 * Builds a column of three buttons, hidden at first, with a countdown over the surrender button.
 * Opening it starts a watch for taps beside it; such a tap calls close, which ends the watch and
 * hides the column. Visibility itself is the open state, so there is no flag to keep in step.
 */
#include "modules/battle/menu/BattleMenuList.h"

#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double buttonWidth = 150;
constexpr double buttonHeight = 50;
constexpr double rowHeight = 55;

}

// addButton runs while the members are still being set, so it may use the base class but none of
// this class's fields.
BattleMenuList::BattleMenuList()
    : _btnSurrender(
          addButton(0, "surrender-up-skin", "surrender-down-skin", "surrender-disabled-skin", "surrender-up-skin")),
      _btnAutoEnd(addButton(1, "manual-end-up-skin", "manual-end-up-skin", "manual-end-up-skin", "auto-end-up-skin")),
      _btnDestroy(addButton(2, "destroy-up-skin", "destroy-down-skin", "destroy-disabled-skin", "destroy-down-skin")),
      _lblTime(make<CustomLabel>()), _tapBeside(make<StageTap>(Callback<>(this, &BattleMenuList::close), this)) {
    setSize(buttonWidth, 3 * rowHeight);
    setVisible(false);
    _btnSurrender->setName("surrender");
    _btnAutoEnd->setName("autoEnd");
    _btnDestroy->setName("destroy");
    // Lets taps on the number reach the surrender button beneath.
    _lblTime->setTouchable(false);
    _lblTime->setTextFormat(18, 0xFF7100);
    addChild(_lblTime);
}

Ref<CustomButton> BattleMenuList::addButton(int row, const char* up, const char* down, const char* disabled,
                                            const char* selected) {
    const auto button = make<CustomButton>();
    const auto skin = [](const char* name) { return getTexture(name, "battle"); };
    button->setSkin(skin(up));
    button->setSkin(skin(down), ButtonState::Down);
    button->setSkin(skin(disabled), ButtonState::Disabled);
    button->setSkin(skin(selected), ButtonState::SelectedUp);
    return put(*this, button, 0, row * rowHeight);
}

void BattleMenuList::setTimeCount(std::int32_t seconds) {
    // It still takes taps, and then says that it is too early.
    _btnSurrender->setSkin(getTexture(seconds > 0 ? "surrender-disabled-skin" : "surrender-up-skin", "battle"));
    _lblTime->setVisible(seconds > 0);
    _lblTime->setText(std::to_string(seconds));
    _lblTime->validate();
    // The lower right corner of the first button: a number 20 wide and 22 high lands at 125, 28.
    _lblTime->setPosition(buttonWidth - _lblTime->width() - 5, buttonHeight - _lblTime->height());
}

void BattleMenuList::open() {
    // Keeps the watch from being started twice. The list must be on the stage by now, as the watch
    // is given stage().
    if (isVisible())
        return;
    setVisible(true);
    _tapBeside->start(stage());
}

void BattleMenuList::close() {
    _tapBeside->stop();
    setVisible(false);
}

}
