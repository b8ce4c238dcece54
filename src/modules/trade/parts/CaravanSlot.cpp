/*
 * Builds a tile of two layers, the caravan and a blinking shine above it. The setters work on
 * these layers, so they need initialize() to have run.
 */
#include "modules/trade/parts/CaravanSlot.h"

#include "core/FilterManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

CaravanSlot::CaravanSlot(int quality) : _quality(quality) {
    setSize(WIDTH, HEIGHT);
    setTouchable(false);
}

void CaravanSlot::initialize() {
    const Rectangle area{0, 0, WIDTH, HEIGHT};
    _caravan = put(*this, make<Container>(), 0, 0);
    putPicture(*_caravan, "trade/trade-bg", "modulesUI3")->setSize(WIDTH, HEIGHT);
    centerIn(*putPicture(*_caravan, "trade/s_car_" + std::to_string(_quality), "modulesUI3"), area);
    _shine = put(*this, make<Container>(), 0, 0);
    for (int i = 0; i < 2; ++i)
        centerIn(*putPicture(*_shine, "pay/pay_item_shine", "modulesUI2"), area);
    _pulse = make<Blink>(_shine, 0.5);
    setShining(false);
    // _isOffered starts as true, so this call counts as a change and sets the grey filter.
    setOffered(false);
}

void CaravanSlot::setOffered(bool offered) {
    // The exchange stores the new value and yields the old one, so an unchanged value leaves the
    // filter alone.
    if (std::exchange(_isOffered, offered) != offered)
        _caravan->setFilter(offered ? nullptr : FilterManager::disabledFilter());
}

void CaravanSlot::setShining(bool shining) {
    _shine->setVisible(shining);
    _pulse->setOn(shining);
}

}
