/*
 * Writes one table row: level, silver and item, each in its own column.
 */
#include "modules/vipDayReward/VipDayRewardItemRenderer.h"

#include "modules/vipDayReward/VipDayRewardVO.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void VipDayRewardItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    _level = putLabel(*this, {20, 0xFFCF5C}, {}, 15, 8);
    _silver = putImageLabel(*this, {20}, {}, 110, 5);
    _item = putLabel(*this, {20}, {}, 250, 8);
}

void VipDayRewardItemRenderer::commitData() {
    StripedItemRenderer::commitData();
    const auto row = data().as<VipDayRewardRow>();
    if (!row)
        return;
    _level->setText("VIP" + std::to_string(row->vip_lv));
    _silver->setText(std::to_string(row->silver()) + "#!s#");
    _item->setText(row->item());
    // The column starts at 250, so 500 - 255 = 245 keeps 5 free at the right. Measuring needs the
    // new text, hence the order.
    shrinkToFit(*_item, width() - 255);
}

}
