#pragma once

#include "data/records/World.h"
#include "modules/tower/TowerRecords.h"
#include "server/ServerModel.h"
#include "ui/shop/ShopOffers.h"

namespace game {

/// The player's climb and the tower's shop.
///
/// Services: "openBattleTower" and "openTowerShop"; "fightTowerNpc" with {floor_id}; "preResetTowerFloor" asks what a
/// new climb costs, "resetTowerFloor" begins it; "resetTowerNPC" sends for other enemies; "buyTicket"; "buyShopItem"
/// with {item_id, num, shop_type}.
///
/// Events: "fillAllRoleInfoData" when the player's numbers have changed; "setTowerMainEnemyCardsData" with the enemies,
/// a `TowerMainEnemyData` that may be null; "updateListItemPosition" when the floors are known anew;
/// "updateTowerCoins" when there may be more or fewer; "preResetTowerFloorResult" with a `ResetPrice`.
class TowerModel : public ServerModel {
public:
    enum ResetPrice { Scroll = 0, Garnets = 1 };

    TowerModel();
    void initialize() override;

    const TowerBattleInfoData& babelTowerInfoVO() const { return *_status; }
    /// What other enemies and a new climb cost on this floor.
    const TowerResetGoldData& nowTowerResetGold() const { return *_prices; }
    /// `TowerFloorItemData`, from the top of the tower down.
    const Ref<Collection>& allTowerFloorCollection() const { return _floors; }
    const Ref<ShopOffers>& allShopItemCollection() const { return _shop; }

private:
    void onStatus(const Value& reply);
    void updateFloors();
    void showEnemies(std::int32_t group);
    void onResetPrice(const Value& reply);
    void onReset(const Ref<ActionResult>& reply);
    void onEnemiesChanged(const Value& reply);
    void onTicketBought(const Ref<ActionResult>& reply);
    void onShop(const Value& reply);
    void onItemBought(const Ref<ActionResult>& reply, const Value& sent);
    void onFight(const Value& reply);

    Ref<TowerBattleInfoData> _status = make<TowerBattleInfoData>();
    Ref<TowerResetGoldData> _prices = make<TowerResetGoldData>();
    const Ref<Collection> _floors = make<Collection>();
    const Ref<ShopOffers> _shop = make<ShopOffers>();
};

}
