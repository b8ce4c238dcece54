/*
 * Shows a text above two buttons; a press sends the event of that button and then takes the box
 * off its parent. The parts are made in initialize and setData merely refills them, so it must run
 * after initialize.
 */
#include "ui/alerts/CommonConfirmAlertPopup.h"

#include "ui/controls/Centering.h"

namespace game {

void CommonConfirmAlertPopup::initialize() {
    setSize(750, 120);
    _desc = make<CustomLabel>();
    _desc->setTextFormat(24);
    _desc->setY(20);
    addChild(_desc);
    _btnLeft = addButton("ClickBtnLeftHandler");
    _btnRight = addButton("ClickBtnRightHandler");
}

Ref<CustomButton> CommonConfirmAlertPopup::addButton(const char* event) {
    auto button = make<CustomButton>(CustomButton::BLUE40);
    button->setY(65);
    button->addEventListener("triggered", this, [this, event] {
        dispatchEventWith(event);
        removeFromParent();
    });
    addChild(button);
    return button;
}

void CommonConfirmAlertPopup::setData(const std::string& desc, const std::string& leftLabel,
                                      const std::string& rightLabel) {
    _desc->setText(desc);
    // The new text has to be measured before its width can centre it.
    _desc->validate();
    _desc->setX(centered(width(), _desc->width()));
    place(*_btnLeft, leftLabel, -100);
    place(*_btnRight, rightLabel, 100);
}

// A button 150 wide with an offset of -100 starts at (750 - 150) / 2 - 100 = 200.
void CommonConfirmAlertPopup::place(CustomButton& button, const std::string& label, double offset) const {
    button.setLabel(label);
    button.validate();
    button.setX((width() - button.width()) / 2 + offset);
}

}
