/*
 * Shows one tier as two centred numbers, each in its half of the row.
 */
#include "modules/levyActivity/NumListItemRenderer.h"

#include "modules/levyActivity/LevyActivityRecords.h"
#include "ui/controls/Parts.h"

namespace game {

void NumListItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    _lblCount = putLabel(*this, {}, "", 0, 6, WIDTH / 2);
    _lblNum = putLabel(*this, {}, "", WIDTH / 2, 6, WIDTH / 2);
}

bool NumListItemRenderer::isStriped() const {
    const auto tier = data().as<LevyTierVO>();
    // The stripe goes by level, not by position on screen: in a list of six shown highest first,
    // the top row has level 5 and no stripe.
    return tier && tier->lv % 2 == 0;
}

void NumListItemRenderer::commitData() {
    StripedItemRenderer::commitData();
    const auto tier = data().as<LevyTierVO>();
    if (!tier)
        return;
    // Set at each commit, because a reused row may have to turn from red back to white.
    const std::uint32_t color = tier->isMyself ? 0xFF3030 : 0xFFFFFF;
    for (const auto& [label, number] : {std::pair(_lblCount, tier->count), std::pair(_lblNum, tier->num)}) {
        label->setTextFormat(20, color, {.align = TextAlign::Center});
        label->setText(std::to_string(number));
    }
}

}
