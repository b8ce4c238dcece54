#include "modules/armyGroupWar/map/ArmyGroupWarLeftBottomTimer.h"

#include "ui/controls/Parts.h"

namespace game {

void ArmyGroupWarLeftBottomTimer::initialize() {
    _icon = putPicture(*this, "ArmyGroup/move", "modulesUI5", 0, 8);
    _label = putLabel(*this, {24, 0xFFD700, {.bold = true}}, {}, 56, 18);
    _label->setMarkup(true);
    setTouchable(false);
    setVisible(false);
}

void ArmyGroupWarLeftBottomTimer::setTimerType(Type type) {
    constexpr int coolDown = 30;
    constexpr int revival = 60;
    _type = type;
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
    if (--_seconds > 0)
        return show(_type);
    if (_type == Type::Reviving)
        return hide();
    setTimerType(Type::MayMove);
}

void ArmyGroupWarLeftBottomTimer::show(Type type) {
    constexpr std::array pictures = {"ArmyGroup/move", "ArmyGroup/cooldown", "ArmyGroup/dead"};
    _icon->setTexture(
        ResourceManager::instance().getTexture(pictures.at(static_cast<std::size_t>(type)), "modulesUI5"));
    _label->setText(type == Type::MayMove ? text("family_keyidong")
                                          : text("family_miao", "<font color='#ff0000'>", _seconds, "</font>"));
}

}
