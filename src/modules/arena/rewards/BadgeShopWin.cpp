/*
 * Sets up the medal shop as a page of 900 by 548 with the player's medals as its purse, and has
 * its list filled with `BadgeShopItemRenderer` cells.
 */
#include "modules/arena/rewards/BadgeShopWin.h"

#include "core/ResourceManager.h"
#include "modules/arena/rewards/BadgeShopItemRenderer.h"

namespace game {

BadgeShopWin::BadgeShopWin() {
    showAsPage(900, 548);
    setPurse({.caption = text("arena_myHuiZhang"), .icon = "jingji/star-icon", .currency = &UserData::medal});
}

void BadgeShopWin::initialize() {
    TowerShopWin::initialize();
    _clbDesc->setTextFormat(18, 0xFFCC00);
    _clbDesc->setText(text("arena_bagedesc"));
}

Ref<ListCell> BadgeShopWin::itemRendererFactory() {
    return make<BadgeShopItemRenderer>();
}

}
