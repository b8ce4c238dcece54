/*
 * Shows a chip's picture beside its count, which is either set plainly or changed with a blink.
 */
#include "modules/astrology/parts/ChipCounter.h"

#include "ui/controls/Parts.h"

namespace game {

ChipCounter::ChipCounter(int kind) : _kind(kind) {
    setSize(130, 40);
    setTouchable(false);
    // The label exists from construction, so a count can be set before initialize() puts it on
    // screen.
    setCount(0);
}

void ChipCounter::initialize() {
    putPicture(*this, "divination/piece" + std::to_string(_kind), "modulesUI4")->setSize(40, 40);
    _count->setTextFormat(24);
    put(*this, _count, 48, 6);
}

void ChipCounter::setCount(std::int32_t count) {
    _count->setOldData(count);
    _count->fadeLabel(count);
}

void ChipCounter::blinkTo(std::int32_t count) {
    // The flag tells a gain from a loss: from 5 to 7 it is true, from 5 to 3 false.
    _count->fadeLabel(count, count > _count->oldData().toInt());
}

}
