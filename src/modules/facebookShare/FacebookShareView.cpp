/*
 * Shows what the first posts earn in a small window and hands the invitation to the platform's
 * sharing service when the button is tapped.
 */
#include "modules/facebookShare/FacebookShareView.h"

#include "platform/PlatformManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/AddImageLabel.h"

namespace game {

namespace {

void addReward(Container& parent, const char* key, double y) {
    constexpr double margin = 40;
    const auto label = put(parent, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), margin, y);
    label->setTextFormat(textFormat(24, 0xFFFFFF, {.align = TextAlign::Center}));
    // The margin is kept on both sides, so a parent 500 wide gets a label of 420, in which the
    // text is centered.
    label->setWidth(parent.width() - 2 * margin);
    label->setText(text(key));
}

}

void FacebookShareView::initialize() {
    constexpr double textWidth = 350;
    SmallWindow::initialize();
    setTabBarDataProvider({text("share_share")});

    putCenteredPicture(*this, "Facebook/FBLOGOIocn", "modulesUI5", 76);
    addReward(*this, "share_first", 164);
    addReward(*this, "share_first_day", 244);
    putLabel(*this, {24, 0xFFFFFF, {.align = TextAlign::Center}}, text("share_Usual"), centered(width(), textWidth),
             330, textWidth);
    const auto share = [] { PlatformManager::sharing().invite(); };
    // The callback captures nothing, so a tap does not depend on the state of this window.
    const Ref<CustomButton> button = putButton(*this, CustomButton::BLUE48, text("share_share"), Callback<>(share));
    button->setWidth(150);
    button->setPosition(centered(width(), 150), height() - 76);
}

}
