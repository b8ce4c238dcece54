/*
 * Asks for a name and sends it in a bubbling event, then closes without waiting for an answer. The
 * price comes through setData and is written in draw, so it can be set before the label exists.
 * The confirming button follows the input, and the field is emptied whenever the window leaves the
 * stage.
 */
#include "modules/corps/rank/CorpsCreatePopup.h"

#include "ui/controls/Parts.h"

namespace game {

CorpsCreatePopup::CorpsCreatePopup() {
    setIsHasCloseButton(false);
    setSize(560, 310);
}

void CorpsCreatePopup::setData(const Ref<CorpsPriceVO>& price) {
    _price = price;
    invalidate(Invalid::Data);
}

void CorpsCreatePopup::initialize() {
    Popup::initialize();
    putCenteredPicture(*this, "ArmyGroup/juntuan_create", "modulesUI5", 22);
    _lblPrice = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 40, 78);
    _lblPrice->setTextFormat(textFormat(20, 0xFFFFFF, {.align = TextAlign::Center}));
    _lblPrice->setWidth(width() - 80);

    const Ref<CustomLabel> caption = putLabel(*this, {24}, text("corps_juntuanmingchen"), 40, 166);
    // Measured now, because the input starts 8 behind the caption and takes the width that is
    // left, up to 40 from the right edge.
    caption->validate();
    const double left = caption->x() + caption->width() + 8;
    _txtName = put(*this, make<PromptInput>("corps_qingshurujuntuan"), left, 156);
    _txtName->setSize(width() - 40 - left, 50);
    _txtName->addEventListener("change", this, [this] { _btnOk->setEnabled(_txtName->isFilled()); });
    // Enter goes round the button, so it has to respect the button's state itself; otherwise an
    // empty name could be sent.
    _txtName->addEventListener("enter", this, [this] {
        if (_btnOk->isEnabled())
            create();
    });

    _btnOk = putButton(*this, CustomButton::BLUE48, text("queding"), {this, &CorpsCreatePopup::create});
    const Ref<CustomButton> cancel =
        putButton(*this, CustomButton::RED48, text("quxiao"), {this, [this] { removeFromParent(); }});
    placeAnswers(*_btnOk, *cancel, 90, 28, 150);
    _btnOk->setEnabled(false);
}

void CorpsCreatePopup::draw() {
    Popup::draw();
    if (isInvalid(Invalid::Data) && _price)
        _lblPrice->setText(text("corps_chuangjianTips", _price->markup()));
}

void CorpsCreatePopup::onAddedToStage() {
    Popup::onAddedToStage();
    _txtName->awaitTyping();
}

void CorpsCreatePopup::onRemovedFromStage() {
    // Every way of closing passes here, so the next opening starts with an empty field.
    _txtName->setText({});
    Popup::onRemovedFromStage();
}

void CorpsCreatePopup::create() {
    // The name must be read before removeFromParent, which leads to the field being emptied.
    dispatchEventWith("createCorpsRequest", true, Value::dictionary({{"family_name", _txtName->text()}}));
    removeFromParent();
}

}
