/*
 * Shows a picture and words for one of three states and counts down the two that pass.
 * setTimerType() is the way into each state, and tick() uses it too when a cooldown of 30 seconds
 * turns into the leave to move. A revival of 60 seconds ends with the plate hidden.
 */
#include "modules/armyGroupWar/map/ArmyGroupWarLeftBottomTimer.h"

#include "ui/controls/Parts.h"

namespace game {

void ArmyGroupWarLeftBottomTimer::initialize() {
    const Ref<Texture> plate = getTexture("ArmyGroup/lblEntry_bg", "modulesUI5");
    _plate = put(*this, make<SlicedImage>(SlicedTexture::grid(plate, {120, 20, 10, 10})), 20, 8);
    _icon = putPicture(*this, "ArmyGroup/move", "modulesUI5", 0, 10);
    _label = putLabel(*this, {20, 0xFFD700, {.bold = true}}, {}, 56, 22);
    _label->setMarkup(true);
    setTouchable(false);
    setVisible(false);
}

void ArmyGroupWarLeftBottomTimer::setTimerType(Type type) {
    constexpr int coolDown = 30;
    constexpr int revival = 60;
    _type = type;
    // MayMove gets 60 as well, but nothing reads it: its words hold no number and its timer stands
    // still.
    _seconds = type == Type::CoolDown ? coolDown : revival;
    setVisible(true);
    show(type);
    if (type == Type::MayMove)
        _timer->stop();
    else
        _timer->restart();
}

void ArmyGroupWarLeftBottomTimer::hide() {
    setVisible(false);
    _timer->stop();
}

void ArmyGroupWarLeftBottomTimer::tick() {
    _seconds -= Timer::tickCount();
    // Zero is not shown here: the tick that reaches it already changes the state.
    if (_seconds > 0)
        return show(_type);
    if (_type == Type::Reviving)
        return hide();
    setTimerType(Type::MayMove);
}

void ArmyGroupWarLeftBottomTimer::show(Type type) {
    // The value of Type is the index, so the order must match the enum. A type added without a
    // picture makes at() throw.
    constexpr std::array pictures = {"ArmyGroup/move", "ArmyGroup/cooldown", "ArmyGroup/dead"};
    _icon->setTexture(getTexture(pictures.at(static_cast<std::size_t>(type)), "modulesUI5"));
    _label->setText(type == Type::MayMove ? text("family_keyidong")
                                          : text("family_miao", "<font color='#ff0000'>", _seconds, "</font>"));
    _label->validate();
    _plate->setSize(_label->x() + _label->width(), 52);
}

}
