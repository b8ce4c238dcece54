/*
 * Lays out the three parts of the tower window and connects them to the model's events. The parts
 * read the model themselves, so most events merely tell them to look again, while the enemies
 * travel with their event. The shop and the reward preview are kept as members and laid over the
 * window on demand. Token counts reach the shop through `showCoins`, both on opening and on every
 * "updateTowerCoins".
 */
#include "modules/tower/TowerView.h"

#include "core/CustomPopUpManager.h"
#include "core/ResourceManager.h"
#include "ui/controls/Parts.h"

namespace game {

void TowerView::initialize() {
    Window::initialize();
    const auto info = put(*this, make<TowerFloorInfoCanvas>(*model()), 34, 78);
    const auto floors = put(*this, make<TowerFloorCanvas>(*model()), 488, 74);
    const auto role = put(*this, make<TowerRoleInfoCanvas>(*model()), 34, 418);
    addButtons();

    model()->addEventListener("setTowerMainEnemyCardsData", info.get(), &TowerFloorInfoCanvas::fillEnemyCardsData);
    // One event serves two parts, since the player's numbers and the floor's title come from the
    // same record. Both calls just mark their part for redrawing.
    model()->addEventListener("fillAllRoleInfoData", this, [info = info.get(), role = role.get()] {
        role->fillAllRoleInfoData();
        info->fillAllFloorInfoData();
    });
    model()->addEventListener("updateListItemPosition", floors.get(), &TowerFloorCanvas::setListItemPosition);
    model()->addEventListener("updateTowerCoins", this, &TowerView::showCoins);
    _shop->setOffers(model()->allShopItemCollection());
    // Whoever never hears whether he has bought something looks at his tokens first.
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, [this](ServerModel::RequestEnd& end) {
        if (end.service == "buyShopItem" && !end.isAnswered)
            _shop->comfirmRemove();
    });
}

void TowerView::addButtons() {
    const auto add = [this](const char* caption, double x, Callback<> onTap) {
        const Ref<CustomButton> button = putButton(*this, CustomButton::YELLOW48, text(caption), std::move(onTap));
        button->setWidth(210);
        button->setPosition(x, 356);
    };
    add("tower_shop", 34, {this, &TowerView::openShop});
    add("tower_reward", 264, {this, &TowerView::openRewards});
}

void TowerView::openShop() {
    // The shop is added before the coins are shown: `showCoins` returns early while the shop is
    // not initialized, and the count would be missing on the first opening.
    CustomPopUpManager::addDimmed(_shop, this);
    showCoins();
}

void TowerView::showCoins() {
    // Token updates may come before the shop was ever opened. They can be dropped, as `openShop`
    // reads the current count anyway.
    if (!_shop->isInitialized())
        return;
    const std::int32_t coins = model()->babelTowerInfoVO().btc_money;
    _shop->clTowerGold()->setText(std::to_string(coins));
    _shop->buyWinState().setPrice(coins);
}

void TowerView::openRewards() {
    // There is nothing to look forward to until the floor is known.
    if (!model()->babelTowerInfoVO().isKnown())
        return;
    // The floor is set before the window is added, because the preview's drawing needs a valid
    // band.
    _rewards->setFloor(model()->babelTowerInfoVO().current_floor);
    CustomPopUpManager::addDimmed(_rewards, this);
}

}
