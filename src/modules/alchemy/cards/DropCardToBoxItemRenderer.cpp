/*
 * Draws a card slot whose hint lies beneath the card. Setting the data shows or hides the card,
 * and taps on it are passed on as the slot's own event.
 */
#include "modules/alchemy/cards/DropCardToBoxItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

// The hint gets its format and text here, so owners can replace both before initialize() has run.
DropCardToBoxItemRenderer::DropCardToBoxItemRenderer() {
    setSize(126, 163);
    setQuickHitArea(false);
    _lblText->setTextFormat(20, 0xFFE4AB);
    _lblText->setText(text("smelt_cailiao"));
    _lblText->setTouchable(false);
}

void DropCardToBoxItemRenderer::initialize() {
    const Rectangle area{0, 0, width(), height()};
    centerIn(*putPicture(*this, "alchemy/card-bg", "modulesUI"), area);
    // Added before the card renderer, so that the card covers it.
    addChild(_lblText);
    placeText();
    _cardItemRenderer = put(*this, make<TapCardItemRenderer>(), 0, 0);
    centerIn(*_cardItemRenderer, area);
    _cardItemRenderer->addEventListener(ControlsEvent::TAP, this, [this] { dispatchEventWith(ControlsEvent::TAP); });
}

void DropCardToBoxItemRenderer::setText(std::string text) {
    _lblText->setText(std::move(text));
    placeText();
}

void DropCardToBoxItemRenderer::setTextFormat(const Ref<TextFormat>& format) {
    _lblText->setFormat(format);
    placeText();
}

void DropCardToBoxItemRenderer::placeText() {
    // Measures the label first, since centring needs its current size. That is why each change of
    // text or format ends here.
    _lblText->validate();
    centerIn(*_lblText, {0, 0, width(), height()});
}

void DropCardToBoxItemRenderer::setFlash(bool flash) {
    _blink->setOn(flash);
}

void DropCardToBoxItemRenderer::commitData() {
    const auto card = data().as<CardItemData>();
    _cardItemRenderer->setVisible(card != nullptr);
    _cardItemRenderer->setData(card);
    // Only an arriving card stops the blinking. Emptying the slot leaves it as it was.
    if (card)
        setFlash(false);
}

}
