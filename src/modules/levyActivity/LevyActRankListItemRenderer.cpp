/*
 * Fills one row of the race: badge with rank, name, count and bonus, at fixed columns. The view
 * uses it for the list and again for the player's own line below.
 */
#include "modules/levyActivity/LevyActRankListItemRenderer.h"

#include "modules/levyActivity/LevyActivityRecords.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void LevyActRankListItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    _badge = putPicture(*this, "levyActivity/rankBg", "modulesUI4", 6, 1);
    _lblRank = putLabel(*this, {20, 0xFFFFFF, {.bold = true, .align = TextAlign::Center}}, "", 6, 11, 44);
    _lblName = putLabel(*this, {20}, "", 64, 12);
    _lblNum = putLabel(*this, {20}, "", 270, 12);
    _lblAdd = putLabel(*this, {20}, "", 380, 12);
}

bool LevyActRankListItemRenderer::isStriped() const {
    const auto row = data().as<LevyRankVO>();
    // Odd ranks get the stripe, so 1, 3 and 5 do; a row without data does not.
    return row && row->rank % 2 == 1;
}

void LevyActRankListItemRenderer::commitData() {
    StripedItemRenderer::commitData();
    const auto row = data().as<LevyRankVO>();
    if (!row)
        return;
    // Badge and number go together, and both are set either way because a row may be reused for
    // other data.
    _badge->setVisible(row->rank > 0);
    _lblRank->setText(row->rank > 0 ? std::to_string(row->rank) : "");
    _lblName->setText(row->nickname);
    // Fitted once the text is known. From x 64, a width of 195 ends at 259, short of the next
    // column at 270.
    shrinkToFit(*_lblName, 195);
    _lblNum->setText(text("levyActivity_levyNum", row->col_pro));
    _lblAdd->setText(text("levyActivity_add", row->add));
}

}
