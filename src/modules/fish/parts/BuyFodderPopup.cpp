/*
 * Builds a question box whose text and outcome hang on one stored pid. Either offer call sets the
 * pid and the text together, and buy later reads the pid to choose the event. Both offers write to
 * the label that initialize creates, so the popup must be initialized first. The price is only
 * shown; neither event carries it.
 */
#include "modules/fish/parts/BuyFodderPopup.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

BuyFodderPopup::BuyFodderPopup() : Popup(POPUP_THREE) {
    setIsHasCloseButton(false);
}

void BuyFodderPopup::initialize() {
    Popup::initialize();
    const Ref<CustomLabel> title = putLabel(*this, {24, 0xFFD65C, {.bold = true}}, text("fish_goumaisiliao"), 0, 20);
    centerAcross(*title, width());
    putPicture(*this, "copy/light-line", "modulesUI", 30, 58)->setWidth(width() - 60);
    _description = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 30, 0);
    _description->setTextFormat(textFormat(22, 0xFFFFFF, {.align = TextAlign::Center}));
    _description->setWidth(width() - 60);

    const double y = height() - 70;
    putButton(*this, CustomButton::RED48, text("fish_goumai"), 40, y, {this, &BuyFodderPopup::buy});
    const Ref<CustomButton> leave =
        putButton(*this, CustomButton::RED48, text("fish_guanbi"), {this, [this] { removeFromParent(); }});
    leave->setPosition(width() - 40 - leave->width(), y);
}

// The pid must not be 0, or buy would ask for all fish.
void BuyFodderPopup::offer(std::int32_t pid, std::int32_t price) {
    _pid = pid;
    setDescription("fish_maisiliaoDesc", price);
}

void BuyFodderPopup::offerAll(std::int32_t price) {
    _pid = 0;
    setDescription("fish_quanbumaisiliaoDesc", price);
}

void BuyFodderPopup::setDescription(const char* key, std::int32_t price) {
    _description->setText(text(key, "<font color='#00ff00'>" + std::to_string(price) + "</font> #!g#"));
    // The height follows the wrapped text, so it is validated before it is read. The text is
    // centered in a band of 130 that starts at 64: a height of 50 puts it at 104.
    _description->validate();
    _description->setY(64 + centered(130, _description->height()));
}

void BuyFodderPopup::buy() {
    if (_pid != 0)
        dispatchEventWith("FishSpeedUpRequest", true, Value::dictionary({{"pid", _pid}}));
    else
        dispatchEventWith("OneRipeRequest", true);
    removeFromParent();
}

}
