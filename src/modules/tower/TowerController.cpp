/*
 * Joins the tower's view to its model: taps arrive as events, and services go out. Resets and
 * tickets pass through a question first, and their service is requested on agreement, while a shop
 * purchase is handed on without one. A fight runs through the shared `_battle`, whose finish event
 * leads back to a fresh request for the tower's state.
 */
#include "modules/tower/TowerController.h"

#include "core/ResourceManager.h"
#include "data/ModuleEvents.h"
#include "engine/base/Strings.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void TowerController::initialize() {
    view()->addEventListener("addedToStage", this, [this] {
        model()->request("openBattleTower");
        model()->request("openTowerShop");
    });
    view()->addEventListener("buyTicketRequest", this, [this] { ask(text("tower_alert5"), "buyTicket"); });
    // The price is read at the tap, not at start-up, because the model replaces its price record
    // with each new state.
    view()->addEventListener("forceUpdateDataRequest", this, [this] {
        const std::string price = std::to_string(model()->nowTowerResetGold().npc_need_gold);
        ask(joinWords({text("tower_alert4"), price, text("pay_hongzuan")}), "resetTowerNPC");
    });
    forward("preResetTowerFloorRequest", "preResetTowerFloor");
    model()->addEventListener("preResetTowerFloorResult", this, &TowerController::askForReset);
    forward("buyShopItem", "buyShopItem");

    view()->addEventListener("startFightRequest", this,
                             [this](const Value& floor) { _battle->begin(*model(), "fightTowerNpc", floor); });
    _battle->addEventListener("BattleFinish", this, &TowerController::onBattleFinish);
}

void TowerController::ask(const std::string& question, const char* service) {
    CustomAlert::ask(*view(), question, {this, [this, service] { model()->request(service); }});
}

// Despite its name, `price` is a kind of payment, 0 or 1, and not an amount. For other values no
// question appears and no reset is requested.
void TowerController::askForReset(std::int32_t price) {
    if (price == TowerModel::Scroll)
        ask(text("tower_alert6"), "resetTowerFloor");
    else if (price == TowerModel::Garnets)
        ask(joinWords({text("tower_alert7"), std::to_string(model()->nowTowerResetGold().reset_floor_gold),
                       text("tower_alert8")}),
            "resetTowerFloor");
}

// The fight

void TowerController::onBattleFinish(const std::string& result) {
    if (result == "win")
        ModuleEvents::DRAW_CARDS.send();
    // Without a result the line is lost.
    if (!result.empty())
        model()->request("openBattleTower");
}

}
