#include "modules/operatingActivities/firstPay/FirstPayBoxItemRenderer.h"

#include "core/ResourceManager.h"
#include "modules/operatingActivities/ActivityStates.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void FirstPayBoxItemRenderer::initialize() {
    GiftBoxItemRenderer::initialize();
    showBox("Activity/smallbox-0");
    showSent(false);
    _day = putPicture(*this, "loginRaward/day-count1", "modulesUI");
    _day->setPosition(centered(width(), _day->width()), height() - _day->height());
}

void FirstPayBoxItemRenderer::commitData() {
    if (const auto gift = data().as<DayGiftData>())
        _day->setTexture(getTexture("loginRaward/day-count" + std::to_string(gift->day), "modulesUI"));
}

}
