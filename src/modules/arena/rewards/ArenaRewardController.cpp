#include "modules/arena/rewards/ArenaRewardController.h"

#include "core/ModuleManager.h"
#include "data/FeatureLinks.h"

namespace game {

void ArenaRewardController::initialize() {
    model()->addEventListener("rankAwardResult", this,
                              [this] { view()->rewards->setAwards(model()->awards(ArenaAwardPeriodVO::Week)); });
    view()->addEventListener("Close", this, &ArenaRewardController::onClose);

    BadgeShopWin* const shop = view()->badgeShopWin.get();
    shop->setGoods(model()->allShopItemCollection());
    shop->addEventListener("addedToStage", this, [this] { model()->request("openMedalShop"); });
    forward("buyShopItem", "buyMedalShop");
    for (const char* const event : {"closeComfirm", ServerModel::REQUEST_FAILED})
        model()->addEventListener(event, shop, &BadgeShopWin::comfirmRemove);
}

void ArenaRewardController::onClose() {
    if (std::exchange(FeatureLinks::current().isArenaOpeningRewards, false))
        ModuleManager::openByName("skyCity");
}

}
