/*
 * Asks for consent to a raid and names its price. setGold() stores the price and marks the data
 * invalid, and draw() writes the question later. Agreeing closes the popup and sends
 * "raidsRequest"; cancelling just closes it.
 */
#include "modules/skyCity/parts/RaidsPopup.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

RaidsPopup::RaidsPopup() : Popup(POPUP_THREE) {
    setIsHasCloseButton(false);
}

void RaidsPopup::setGold(std::int32_t price) {
    _price = price;
    // SkyCityChallengeWin sets the price before it adds the popup, when the label may not exist
    // yet. So the text is left to draw().
    invalidate(Invalid::Data);
}

void RaidsPopup::initialize() {
    Popup::initialize();
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {centered(width(), 235), 24, 235, 168});
    _question = put(*panel, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 18, 0);
    _question->setTextFormat(textFormat(20, 0xFFFFFF, {.align = TextAlign::Center}));
    _question->setWidth(200);

    const auto agree = [this] {
        removeFromParent();
        dispatchEventWith("raidsRequest");
    };
    const double y = height() - 62;
    putButton(*this, CustomButton::BLUE40, text("skyCity_queding"), 40, y, {this, agree});
    const Ref<CustomButton> cancel =
        putButton(*this, CustomButton::BLUE40, text("skyCity_quxiao"), {this, [this] { removeFromParent(); }});
    cancel->setPosition(width() - 40 - cancel->width(), y);
}

void RaidsPopup::draw() {
    Popup::draw();
    if (!isInvalid(Invalid::Data))
        return;
    _question->setText(text("skyCity_saodang", _price));
    // The height depends on how the new text wraps, so it is measured before the question is
    // centred in the panel's 168.
    _question->validate();
    _question->setY(centered(168, _question->height()));
}

}
