/*
 * Asks for a quantity: a name and a total above, a number field with buttons to change it, and two
 * answers at the foot. The field's text is the only store of the number, so typing and the buttons
 * all work on the same value through number and setNumber.
 */
#include "ui/windows/QuantityPopup.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double rowMiddle = 100;

}

QuantityPopup::QuantityPopup(const char* operateKey) : Popup(POPUP_THREE), _operateKey(operateKey) {
    // Set before initialize runs, so no corner button is made and leave still works; _btnClose at
    // the foot closes it instead.
    setIsHasCloseButton(false);
}

void QuantityPopup::initialize() {
    Popup::initialize();
    _lblName = putLabel(*this, {24, 0xFFFFFF, {.align = TextAlign::Center}}, {}, 20, 18, width() - 40);
    _lblTotal = putLabel(*this, {20, 0xEAC45C, {.align = TextAlign::Center}}, {}, 20, 50, width() - 40);
    _lblNum = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 0);
    _lblNum->setText(text("role_num"));
    _txtNum = make<TextInput>("1");
    _txtNum->setName("quantity");
    _txtNum->setAllowedCharacters("0-9");
    // Four digits keep the typed number at 9999 or below.
    _txtNum->setMaxLength(4);
    _txtNum->addEventListener("enter", this, [this] {
        // A soft keyboard's return key is there to put it away.
        if (number() <= 0 || Keyboard::system().isSoft)
            return;
        // Or a held key would do it many times.
        _txtNum->clearFocus();
        onTapOperate();
    });
    addChild(_txtNum);
    _txtNum->setWidth(120);

    _btnSub = putButton(*this, CustomButton::SUB, "", {this, &QuantityPopup::onTapSubNum});
    _btnAdd = putButton(*this, CustomButton::ADD, "", {this, &QuantityPopup::onTapAddNum});
    _btnMax = putButton(*this, CustomButton::RED40, text("role_max"), {this, &QuantityPopup::onTapMaxNum});
    _btnOperate = putButton(*this, CustomButton::BLUE48, text(_operateKey), {this, &QuantityPopup::onTapOperate});
    _btnClose = putButton(*this, CustomButton::BLUE48, text("role_close"), {this, &QuantityPopup::onClose});

    double x = 38;
    for (Control* const part :
         std::initializer_list<Control*>{_lblNum.get(), _btnSub.get(), _txtNum.get(), _btnAdd.get()}) {
        // Sizes must be known before the row is placed from left to right, 5 apart. Each part is
        // centred on rowMiddle, so one 40 high starts at 80.
        part->validate();
        part->setPosition(x, rowMiddle - part->height() / 2);
        x += part->width() + 5;
    }
    // Stands under the number field, centred on it, and so needs the field's final place.
    _btnMax->setPosition(_txtNum->x() + centered(_txtNum->width(), _btnMax->width()), rowMiddle + 32);
    placeAnswers(*_btnOperate, *_btnClose, 35, 15);
}

std::int32_t QuantityPopup::number() const {
    return Value(_txtNum->text()).toInt();
}

void QuantityPopup::setNumber(std::int32_t number) {
    // Never writes less than 1, though the player may still type 0, which the enter key does not
    // accept.
    _txtNum->setText(std::to_string(std::max(number, 1)));
}

void QuantityPopup::describe(const std::string& name, const std::string& total) {
    _lblName->setText(name);
    _lblTotal->setText(total);
}

void QuantityPopup::onTapAddNum() {
    // Stops at most(): with a limit of 5, a 4 becomes 5 and a 5 stays.
    if (number() < most())
        setNumber(number() + 1);
}

}
