/*
 * Stacks a title, a wrapped description and a quit button in one column. initialize() makes the
 * parts and sets what does not depend on the texts. setData() then fills in the texts and places
 * each part by the measured height of the one above, so it needs the parts that initialize()
 * makes.
 */
#include "ui/alerts/ErrorTip.h"

#include "ui/controls/Centering.h"

namespace game {

ErrorTip::ErrorTip(Callback<> quit) : Popup(POPUP_THREE), _quit(std::move(quit)) {
    setIsHasCloseButton(false);
}

void ErrorTip::initialize() {
    Popup::initialize();
    _title = make<CustomLabel>();
    _title->setTextFormat(24);
    _title->setY(50);
    addChild(_title);

    _desc = make<CustomLabel>();
    _desc->setTextFormat(20, 0xF2FBAC, {.align = TextAlign::Center});
    _desc->setWordWrap(true);
    _desc->setWidth(240);
    addChild(_desc);

    _btnQuit = make<CustomButton>(CustomButton::RED48);
    _btnQuit->setLabel("Quit");
    _btnQuit->addEventListener("triggered", this, [this] { _quit(); });
    addChild(_btnQuit);
    _btnQuit->validate();
    _btnQuit->setX(centered(width(), _btnQuit->width()));
}

void ErrorTip::setData(const std::string& title, const std::string& desc) {
    _title->setText(title);
    _title->validate();
    _title->setX((width() - _title->width()) / 2);
    _desc->setText(desc);
    // The height of the wrapped text is known only after this, and the button's place depends on
    // it.
    _desc->validate();
    _desc->setPosition(centered(width(), _desc->width()), _title->y() + _title->height() + 20);
    _btnQuit->setY(_desc->y() + _desc->height() + 20);
}

}
