/*
 * Lets the base class draw the item, then adds its count and `intensifyLv`.
 */
#include "ui/rewards/PayRewardItemItemRenderer.h"

namespace game {

void PayRewardItemItemRenderer::commitData() {
    SlotItemRenderer::commitData();
    if (const auto item = data().as<RoleItemData>())
        showOwned(item->num, item->intensifyLv);
}

}
