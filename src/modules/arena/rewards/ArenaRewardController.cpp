/*
 * Connects the window of rewards and medals to its model: weekly awards go to the first page,
 * offers and purchases to the shop.
 */
#include "modules/arena/rewards/ArenaRewardController.h"

namespace game {

void ArenaRewardController::initialize() {
    model()->addEventListener("rankAwardResult", this,
                              [this] { view()->rewards->setAwards(model()->awards(ArenaAwardPeriodVO::Week)); });

    BadgeShopWin* const shop = view()->badgeShopWin.get();
    // The shop holds the model's own collection, so later replies reach it without another call.
    shop->setOffers(model()->allShopItemCollection());
    shop->addEventListener("addedToStage", this, [this] { model()->request("openMedalShop"); });
    forward("buyShopItem", "buyMedalShop");
    for (const char* const event : {"closeComfirm", ServerModel::REQUEST_FAILED})
        model()->addEventListener(event, shop, &BadgeShopWin::comfirmRemove);
}

}
