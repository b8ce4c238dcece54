/*
 * Shows a tier as its amount above a single reward, however many rewards the tier has.
 */
#include "modules/operatingActivities/amassConsumeTomorrow/AmassConsumeRewardItemRenderer.h"

#include "modules/operatingActivities/ActivityStates.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

AmassConsumeRewardItemRenderer::AmassConsumeRewardItemRenderer() {
    setSize(125, 200);
    setQuickHitArea(false);
}

void AmassConsumeRewardItemRenderer::initialize() {
    _amount = putImageLabel(*this, {20, 0xFFFFFF, {.align = TextAlign::Center}}, {}, 0, 10, width());
    // The award is made with the renderer, so its width is there to centre by.
    put(*this, _award, centered(width(), _award->width()), 14);
}

void AmassConsumeRewardItemRenderer::commitData() {
    const auto tier = data().as<DayAcclumateRewardVO>();
    if (!tier)
        return;
    _amount->setText("#!g#" + std::to_string(tier->gold));
    // A tier without rewards hides the award and empties it, so nothing of the tile's former tier
    // remains and `front()` isn't called on an empty list.
    _award->setVisible(!tier->listinfo.empty());
    _award->setData(tier->listinfo.empty() ? Value() : Value(tier->listinfo.front()));
}

}
