/*
 * Keeps one question at a time and lays it out on the next draw. The call to show only stores the
 * question, picks the picture's name and marks the data as invalid; draw then has commitQuestion
 * fill the labels and place everything, each part from the size of those before it. One button
 * sends the question's event and removes the pop-up, the other goes to onClose.
 */
#include "ui/shop/TradePopup.h"

#include "ui/controls/Centering.h"

namespace game {

TradePopup::TradePopup() : Popup(POPUP_THREE) {
    setIsHasCloseButton(false);
}

void TradePopup::show(Question question) {
    _question = std::move(question);
    if (_question.priceType == "S")
        _icon = "silver-icon";
    else if (_question.priceType == "G")
        _icon = "red-diamond";
    invalidate(Invalid::Data);
}

void TradePopup::initialize() {
    Popup::initialize();
    _plate = make<Panel>(Panel::PANEL_TWO);
    addChild(_plate);
    for (Ref<CustomLabel>* const label : {&_lblDesc, &_lblPrice, &_lblConfirmBuy}) {
        *label = make<CustomLabel>(CustomLabel::FONT24);
        addChild(*label);
    }
    _lblPrice->setMarkup(true);
    _imgGold = make<Image>();
    addChild(_imgGold);

    _buyBtn = addButton();
    _buyBtn->addEventListener("triggered", this, [this] { buy(); });
    _btnClose = addButton();
    _btnClose->addEventListener("triggered", this, &TradePopup::onClose);
}

Ref<CustomButton> TradePopup::addButton() {
    auto button = make<CustomButton>(CustomButton::BLUE48);
    addChild(button);
    return button;
}

void TradePopup::draw() {
    Popup::draw();
    if (isInvalid(Invalid::Data))
        commitQuestion();
}

void TradePopup::commitQuestion() {
    _lblDesc->setText(_question.desc);
    _lblPrice->setText(_question.price);
    _lblConfirmBuy->setText(_question.confirm);
    for (const auto& label : {_lblDesc, _lblPrice, _lblConfirmBuy})
        centerAcross(*label, width());
    _lblDesc->setY(40);
    // With a description 30 high, the price stands at 90 and the confirmation at 150.
    _lblPrice->setY(_lblDesc->y() + _lblDesc->height() + 20);
    _lblConfirmBuy->setY(_lblDesc->y() + _lblDesc->height() + 80);
    _plate->setPosition(30, _lblPrice->y() - 8);
    _plate->setSize(width() - 60, _lblPrice->height() + 16);

    // Must come before the picture is placed, because that takes its position from the label's
    // right edge.
    if (_question.hasIcon)
        _lblPrice->setX(_lblPrice->x() - 15);
    _imgGold->setVisible(_question.hasIcon);
    _imgGold->setTexture(getTexture(_icon, "scene"));
    _imgGold->setPosition(_lblPrice->x() + _lblPrice->width() + 5, _lblPrice->y() - 3);

    _buyBtn->setLabel(_question.btnLabel);
    _btnClose->setLabel(_question.closeLabel);
    // Both buttons are laid out now, since the positions below are reckoned from their sizes.
    _buyBtn->validate();
    _btnClose->validate();
    _buyBtn->setPosition(35, height() - 24 - _buyBtn->height());
    _btnClose->setPosition(width() - 35 - _btnClose->width(), _buyBtn->y());
}

void TradePopup::buy() {
    // A listener may call show while the event is under way and so replace the member; the copy
    // keeps name and data intact.
    const Question question = _question;
    dispatchEventWith(question.event, true, question.data);
    removeFromParent();
}

}
