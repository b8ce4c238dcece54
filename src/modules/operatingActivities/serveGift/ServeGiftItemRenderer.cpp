#include "modules/operatingActivities/serveGift/ServeGiftItemRenderer.h"

#include "modules/operatingActivities/ActivityStates.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void ServeGiftItemRenderer::initialize() {
    GiftBoxItemRenderer::initialize();
    putPicture(*this, "Activity/red-point", "modulesUI5", centered(width(), 20), 95);
}

void ServeGiftItemRenderer::commitData() {
    const auto tier = data().as<DayAcclumateRewardVO>();
    if (!tier)
        return;
    showBox(numbered(_picture, index() + 1));
    showSent(tier->status == 1);
    showCaption(std::to_string(tier->gold), 118);
}

}
