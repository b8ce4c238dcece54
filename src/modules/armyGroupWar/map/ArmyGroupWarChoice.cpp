/*
 * Counts seconds down on a plate that keeps to the right edge. start() only stores the state and
 * restarts the timer; it is tick() that makes the plate visible, which is also why hide() lasts
 * just until the next tick. Zero is still shown, and the tick that falls below it stops the count
 * and sends "complete". A call to stop() from elsewhere ends the count without that event.
 */
#include "modules/armyGroupWar/map/ArmyGroupWarChoice.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

ArmyGroupWarChoice::ArmyGroupWarChoice() {
    setSize(400, 52);
}

void ArmyGroupWarChoice::initialize() {
    const Ref<Texture> plate = getTexture("ArmyGroup/lblEntry_bg", "modulesUI5");
    _imgInfoRight = put(*this, make<SlicedImage>(SlicedTexture::grid(plate, {120, 20, 10, 10})), 0, 0);
    _label = putLabel(*this, {18, 0xC6FF00, {.bold = true}}, {}, 0, 15);
    _label->setMarkup(true);
    setTouchable(false);
    setVisible(false);
}

void ArmyGroupWarChoice::start(int seconds, bool isProtected) {
    _seconds = seconds;
    _isProtected = isProtected;
    _timer->restart();
}

void ArmyGroupWarChoice::stop() {
    _timer->stop();
    hide();
}

void ArmyGroupWarChoice::tick() {
    _seconds -= Timer::tickCount();
    if (_seconds < 0) {
        stop();
        return dispatchEventWith("complete");
    }
    setVisible(true);
    _label->setText(
        text(_isProtected ? "family_baohuzhong" : "family_kejinzhu", "<font color='#C6FF00'>", _seconds, "</font>"));
    _label->validate();
    // The plate grows to the left with its words: a label 100 wide gives a plate of 136, placed at
    // 400 - 136 = 264.
    const double plate = _label->width() + 36;
    _imgInfoRight->setSize(plate, height());
    _imgInfoRight->setX(width() - plate);
    centerAcross(*_label, plate, width() - plate);
}

}
