/*
 * Holds the tower's state, prices, floor pages and shop offers, and turns server replies into
 * events for the view. A state reply replaces `_status` first, and the prices, enemies and floor
 * pages are then derived from it. Purchases change the held record in place and announce it, so
 * that the numbers on screen follow at once. Both records start out empty instead of null, as the
 * getters dereference them without a check.
 */
#include "modules/tower/TowerModel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

constexpr int parts = 10;

}

TowerModel::TowerModel() {
    // The pages are pushed from part 9 down to part 0, so index 0 is the top of the tower.
    // TowerFloorCanvas counts on this order when it turns a floor into a page.
    for (int part = parts - 1; part >= 0; --part) {
        const auto floors = make<TowerFloorItemData>();
        floors->floorPart = part;
        _floors->push(floors);
    }
}

void TowerModel::initialize() {
    constexpr Rules pays{.once = "openBattleTower"};
    addService("openBattleTower", TowerCmd::OPEN_BABELTOWER, &TowerModel::onStatus);
    addService("preResetTowerFloor", TowerCmd::PRE_RESET_TOWER_FLOOR, &TowerModel::onResetPrice);
    addService("resetTowerFloor", TowerCmd::RESET_TOWER_FLOOR, &TowerModel::onReset, pays);
    addService("resetTowerNPC", TowerCmd::RESET_TOWER_NPC, &TowerModel::onEnemiesChanged, pays);
    addService("buyTicket", TowerCmd::BUY_TICKET, &TowerModel::onTicketBought, pays);
    addService("buyShopItem", TowerCmd::BUY_SHOP_ITEM, &TowerModel::onItemBought, pays);
    addService("fightTowerNpc", TowerCmd::FIGHT_TOWER_NPC, &TowerModel::onFight, {.once = ComesAsNews});
    addService("openTowerShop", TowerCmd::OPEN_TOWER_SHOP, &TowerModel::onShop);
}

// The climb

void TowerModel::onStatus(const Value& reply) {
    // A reply without the record goes to `isAgreed` and leaves the old state, prices and floors as
    // they were.
    const auto status = toRecord<TowerBattleInfoData>(reply["babelTowerInfoVO"]);
    if (!status)
        return void(isAgreed(reply));
    _status = status;
    _prices = DataManager::getResetFloorGold(status->current_floor);
    // A floor without a price row gets an empty record, since `nowTowerResetGold` dereferences
    // `_prices`.
    if (!_prices)
        _prices = make<TowerResetGoldData>();
    showEnemies(status->current_enemy_id);
    dispatchEventWith("fillAllRoleInfoData");
    dispatchEventWith("updateTowerCoins");
    updateFloors();
}

void TowerModel::updateFloors() {
    constexpr int floors = TowerFloorItemData::FLOORS;
    // With `current_floor` 13, 12 floors are beaten: part 1 gets 12 - 5 = 7, clamped to 5, part 2
    // gets 2, and part 3 gets -3, clamped to 0. At the top all 50 count as beaten, so that the
    // last page is full too.
    const int beaten = _status->is_top == 1 ? parts * floors : _status->current_floor - 1;
    for (const Value& item : _floors->items()) {
        const auto part = item.as<TowerFloorItemData>();
        part->floorClearNum = std::clamp(beaten - part->floorPart * floors, 0, floors);
        _floors->updateItem(item);
    }
    dispatchEventWith("updateListItemPosition");
}

void TowerModel::showEnemies(std::int32_t group) {
    dispatchEventWith("setTowerMainEnemyCardsData", DataManager::getTowerMainEnemyByID(group));
}

void TowerModel::onResetPrice(const Value& reply) {
    // The type decides which question the controller asks. Without one there is nothing to ask,
    // and the reply is treated as a refusal.
    if (reply["type"].isNull())
        return void(isAgreed(reply));
    dispatchEventWith("preResetTowerFloorResult", reply["type"].toInt());
}

void TowerModel::onReset(const Ref<ActionResult>& reply) {
    request("openBattleTower");
    showMessage(*reply);
}

void TowerModel::onEnemiesChanged(const Value& reply) {
    if (!isAgreed(reply))
        return;
    showEnemies(reply["new_npc_id"].toInt());
    showMessage(*ActionResult::headOf(reply));
}

void TowerModel::onTicketBought(const Ref<ActionResult>&) {
    CustomAlert::show(text("tower_alert9"));
    // The ticket is added to the held record before the event goes out, because the listeners read
    // the count from there.
    ++_status->challenge_ticket;
    dispatchEventWith("fillAllRoleInfoData");
}

void TowerModel::onFight(const Value& reply) {
    // A success needs nothing here, as the outcome of the fight arrives by way of the battle.
    if (ActionResult::headOf(reply)->isSuccess())
        return;
    // Only a 0 has something to say.
    isAgreed(reply, Success::AnyResult);
    fail("fightTowerNpc");
}

// The shop

void TowerModel::onShop(const Value& reply) {
    _shop->fill(reply["shopListVO"], _status->btc_money);
}

void TowerModel::onItemBought(const Ref<ActionResult>& reply, const Value& sent) {
    // The cost is worked out from what was sent, so the tokens must be lowered before the two
    // events make the view read them.
    _status->btc_money -= _shop->priceOf(sent);
    dispatchEventWith("fillAllRoleInfoData");
    dispatchEventWith("updateTowerCoins");
    showMessage(*reply);
}

}
