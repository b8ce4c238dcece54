/*
 * Asks a question that contains a price and offers two buttons. The label exists from construction
 * on, so the price can be set before initialize has placed it.
 */
#include "modules/pet/parts/PetPricePopup.h"

#include "ui/controls/Parts.h"

namespace game {

PetPricePopup::PetPricePopup(const Texts& texts, Callback<> onAgreed)
    : Popup(POPUP_THREE), _texts(texts), _onAgreed(std::move(onAgreed)) {
    setIsHasCloseButton(false);
    _label->setWidth(300);
    _label->setTextFormat(textFormat(20, 0xFFFFFF, {.align = TextAlign::Center}));
}

void PetPricePopup::initialize() {
    Popup::initialize();
    put(*this, _label, 50, 62);
    // The popup is off the screen before the callback runs. Agreeing does not go through onClose.
    const auto agree = [this] {
        removeFromParent();
        _onAgreed();
    };
    const auto yes = putButton(*this, CustomButton::BLUE48, text(_texts.agree), {this, agree});
    // Ends 20 left of the middle, whatever its width; the other button starts 20 right of it.
    yes->setPosition(width() / 2 - 20 - yes->width(), 184);
    putButton(*this, CustomButton::BLUE48, text(_texts.close), width() / 2 + 20, 184, {this, [this] { onClose(); }});
}

void PetPricePopup::setGold(std::int32_t price) {
    _label->setText(text(_texts.question, price));
}

}
