#include "ui/alerts/SharePopup.h"

#include "core/CustomPopUpManager.h"
#include "core/SharedObjects.h"
#include "engine/base/Strings.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void SharePopup::show(const std::string& text, Callback<> onShare) {
    auto& prompt = SharedObjects::get<SharePopup>();
    CustomPopUpManager::addDimmed(&prompt);
    prompt._onShare = std::move(onShare);
    prompt.setText(text);
}

void SharePopup::initialize() {
    setSize(620, 330);
    const Ref<Image> logo = putPicture(*this, "Facebook/FBLOGOIocn", "scene", 0, 18);
    logo->setX(centered(width(), logo->width()));
    _text = put(*this, make<CustomLabel>(), 30, 114);
    _text->setTextFormat(24, 0xFFFFFF, {.align = TextAlign::Center});
    _text->setWordWrap(true);
    _text->setWidth(width() - 60);

    const auto rewards = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 30, 180);
    rewards->setTextFormat(ResourceManager::instance().createTextFormat(20, 0xFFD65C, {.align = TextAlign::Center}));
    rewards->setWidth(width() - 60);
    rewards->setText(replaceAll(text("share_first") + "#!br#" + text("share_first_day"), "#!br# ", " "));

    const double y = height() - 64;
    const Ref<CustomButton> share = putButton(*this, CustomButton::RED48, text("share_go"), {this, &SharePopup::share});
    share->setPosition(width() / 2 - 20 - share->width(), y);
    const auto cancel = [this] { removeFromParent(); };
    putButton(*this, CustomButton::BLUE48, text("share_cancel"), {this, cancel})->setPosition(width() / 2 + 20, y);
}

void SharePopup::setText(const std::string& text) {
    _text->setText(text);
}

void SharePopup::share() {
    removeFromParent();
    _onShare();
}

}
