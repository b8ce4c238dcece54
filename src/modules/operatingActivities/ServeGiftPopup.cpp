/*
 * Fills one shared pop-up with a page's rewards and opens it. Each call replaces the heading and
 * rewards of the one before, and the pop-up closes when the page leaves the stage.
 */
#include "modules/operatingActivities/ServeGiftPopup.h"

#include "core/ResourceManager.h"
#include "core/SharedObjects.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

void ServeGiftPopup::show(DisplayObject& page, const std::vector<Ref<BaseAwardData>>& awards,
                          const std::string& heading) {
    // A page that is off the stage would send no "removedFromStage" to close the pop-up again.
    if (!RewardListTip::enabled || !page.stage())
        return;
    auto& popup = SharedObjects::get<ServeGiftPopup>();
    // List and heading are made with the object, so they can be filled before `initialize` has
    // placed them.
    popup._awards->setAwards(awards);
    popup._heading->setText(heading);
    popup._placement->open(Ref<DisplayObject>(&popup));
    page.addEventListener("removedFromStage", popup._placement.get(), &PopUpPlacement::close);
}

ServeGiftPopup::ServeGiftPopup() : BaseAlert(ALERT_TWO) {
    setSize(750, 260);
    _heading->setWidth(620);
    _heading->setTextFormat(textFormat(20, 0xFF6000, {.bold = true, .align = TextAlign::Center}));
}

void ServeGiftPopup::initialize() {
    put(*this, _heading, 65, 15);
    put(*this, _awards, {50, 50, 650, 194});
    const Ref<CustomButton> close = putCloseButton(*this, {_placement.get(), &PopUpPlacement::close});
    close->setPosition(width() - close->width() - 8, 8);
}

}
