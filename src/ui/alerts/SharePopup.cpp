/*
 * Brings up one shared prompt with a text and a callback. show() puts it on screen and hands it
 * both; either button takes it down, and only the share button runs the callback.
 */
#include "ui/alerts/SharePopup.h"

#include "core/CustomPopUpManager.h"
#include "core/SharedObjects.h"
#include "ui/controls/Parts.h"

namespace game {

void SharePopup::show(const std::string& text, Callback<> onShare) {
    auto& prompt = SharedObjects::get<SharePopup>();
    // This comes before setText(), which writes to a label that exists only after initialize().
    CustomPopUpManager::addDimmed(&prompt);
    prompt._onShare = std::move(onShare);
    prompt.setText(text);
}

void SharePopup::initialize() {
    setSize(620, 410);
    putCenteredPicture(*this, "Facebook/FBLOGOIocn", "scene", 18);
    _text = putLabel(*this, {24, 0xFFFFFF, {.align = TextAlign::Center}}, {}, 30, 114, width() - 60);

    const auto rewards = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 30, 180);
    rewards->setTextFormat(textFormat(24, 0xFFFFFF, {.align = TextAlign::Center}));
    rewards->setWidth(width() - 60);
    rewards->setText(text("share_first") + "#!br#" + text("share_first_day"));

    const double y = height() - 64;
    const Ref<CustomButton> share = putButton(*this, CustomButton::RED48, text("share_go"), {this, &SharePopup::share});
    // The buttons keep 20 each from the middle.
    share->setPosition(width() / 2 - 20 - share->width(), y);
    const auto cancel = [this] { removeFromParent(); };
    putButton(*this, CustomButton::BLUE48, text("share_cancel"), {this, cancel})->setPosition(width() / 2 + 20, y);
}

void SharePopup::setText(const std::string& text) {
    _text->setText(text);
}

// The prompt is taken down before the callback runs, so a callback that shows it again does not
// have it removed afterwards.
void SharePopup::share() {
    removeFromParent();
    _onShare();
}

}
