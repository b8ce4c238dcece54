/*
 * Shows progress as a bar with numbers on it. setExp only stores the values and marks them as new;
 * the label, which initialize makes, is first touched in draw.
 */
#include "modules/pet/parts/PetExpBar.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void PetExpBar::initialize() {
    put(*this, _bar, 0, 0);
    _bar->setSize(width(), height());
    _label = putLabel(*this, {18, 0xFFFFFF, {.bold = true}}, {}, 0, 0);
    setTouchable(false);
}

void PetExpBar::setExp(std::int32_t exp, std::int32_t needed) {
    _exp = exp;
    _needed = needed;
    invalidate(Invalid::Data);
}

void PetExpBar::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    // Also guards the division below. With 30 of 120 the bar is a quarter full.
    const bool isAtEnd = _needed <= 0;
    _bar->setValue(isAtEnd ? 1 : static_cast<double>(_exp) / _needed);
    _label->setText(isAtEnd ? text("petInfo_MaxLevel") : std::to_string(_exp) + "/" + std::to_string(_needed));
    _label->validate();
    centerIn(*_label, {0, 0, width(), height()});
}

}
