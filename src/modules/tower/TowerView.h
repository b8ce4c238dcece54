#pragma once

#include "modules/tower/TowerModel.h"
#include "modules/tower/parts/TowerFloorCanvas.h"
#include "modules/tower/parts/TowerFloorInfoCanvas.h"
#include "modules/tower/parts/TowerRewardWin.h"
#include "modules/tower/parts/TowerRoleInfoCanvas.h"
#include "ui/shop/TowerShopWin.h"
#include "ui/windows/Window.h"

namespace game {

/// The tower: the next floor with its enemies, all floors, and what the player brings along. Over it open the shop and
/// the preview of rewards.
///
/// Events: those that bubble from its parts and from the shop.
class TowerView : public ViewOf<Window, TowerModel> {
public:
    TowerView() : ViewOf("tower") {}

protected:
    void initialize() override;

private:
    void addButtons();
    void openShop();
    void showCoins();
    void openRewards();

    const Ref<TowerShopWin> _shop = make<TowerShopWin>("tower-shop");
    const Ref<TowerRewardWin> _rewards = make<TowerRewardWin>();
};

}
