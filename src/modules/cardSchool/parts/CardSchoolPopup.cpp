/*
 * Shows a message over two buttons whose labels and effects depend on the offer given at
 * construction. setText() only marks the data as invalid; draw() then measures the text and
 * centres it. Either button closes the pop-up: the left one leaves the next step to a listener,
 * the right one opens another module itself.
 */
#include "modules/cardSchool/parts/CardSchoolPopup.h"

#include "core/ModuleManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

CardSchoolPopup::CardSchoolPopup(Offer offer) : _offer(offer) {
    setSize(700, 180);
}

void CardSchoolPopup::setText(const std::string& text) {
    _text->setText(text);
    invalidate(Invalid::Data);
}

void CardSchoolPopup::initialize() {
    Popup::initialize();
    _text->setWordWrap(true);
    _text->setMaxSize(width() - 120, height());
    addChild(_text);
    // A side of -1 or 1 moves the button by its own width from the middle, which leaves a gap
    // between the two.
    const auto addButton = [this](const char* style, const char* label, int side, void (CardSchoolPopup::*onTap)()) {
        const Ref<CustomButton> button = putButton(*this, style, text(label), {this, onTap});
        button->setPosition(centered(width(), button->width()) + side * button->width(),
                            height() - button->height() - 30);
    };
    const bool isPutIn = _offer == Offer::PutIn;
    addButton(CustomButton::BLUE48, isPutIn ? "cardSchool_fangru" : "cardSchool_chuangjian", -1,
              &CardSchoolPopup::onConfirm);
    addButton(CustomButton::RED48, isPutIn ? "cardSchool_shangcheng" : "cardSchool_bianji", 1,
              &CardSchoolPopup::onCancel);
}

void CardSchoolPopup::draw() {
    Popup::draw();
    if (!isInvalid(Invalid::Data))
        return;
    // The wrapped text is measured first, as its place depends on its size.
    _text->validate();
    _text->setPosition(centered(width(), _text->width()), centered(height(), _text->height()) - 20);
}

void CardSchoolPopup::onConfirm() {
    removeFromParent();
    dispatchEventWith(_offer == Offer::PutIn ? "cardSchoolPopupRequst" : "buildCardSet");
}

void CardSchoolPopup::onCancel() {
    removeFromParent();
    // What opens takes the academy's place, with all that lies over it.
    ModuleManager::openByName(_offer == Offer::PutIn ? "shop" : "CardSet");
}

}
