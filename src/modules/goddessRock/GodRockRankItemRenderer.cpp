/*
 * Fills three centred columns with a player's place, name and total, or with the column titles. A
 * row without a record keeps its texts, so the titles set by showCaptions() survive commitData().
 */
#include "modules/goddessRock/GodRockRankItemRenderer.h"

#include "modules/goddessRock/GoddessRockRecords.h"
#include "ui/controls/Parts.h"

namespace game {

void GodRockRankItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    const Lettering lettering{20, 0xFFFFFF, {.align = TextAlign::Center}};
    _lblOrder = putLabel(*this, lettering, "", 0, 7, 100);
    _lblName = putLabel(*this, lettering, "", 100, 7, 260);
    _lblTokens = putLabel(*this, lettering, "", 360, 7, 150);
}

// The place is text and is converted first: "2" is striped, "3" is not. Without a record there is
// no stripe.
bool GodRockRankItemRenderer::isStriped() const {
    const auto row = data().as<NvShenNameListVO>();
    return row && Value(row->order).toInt() % 2 == 0;
}

// The labels are made in initialize(), so the row must be initialized before this is called.
void GodRockRankItemRenderer::showCaptions() {
    _lblOrder->setText(text("goddessRock_ruleRank"));
    _lblName->setText(text("goddessRock_rankName"));
    _lblTokens->setText(text("goddessRock_rankNum"));
}

void GodRockRankItemRenderer::commitData() {
    StripedItemRenderer::commitData();
    const auto row = data().as<NvShenNameListVO>();
    if (!row)
        return;
    _lblOrder->setText(row->order);
    _lblName->setText(row->user_name);
    _lblTokens->setText(std::to_string(row->total_gold));
}

}
