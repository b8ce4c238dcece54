/*
 * Joins the gift's view and model: showing the view asks for the state, "Collect" asks for the
 * gift or sends the player to recharge, and the model's event closes the view. Along the way it
 * keeps the city's gift button up to date.
 */
#include "modules/payReward/PayRewardController.h"

#include "core/ResourceManager.h"
#include "data/CityKeys.h"
#include "data/ModuleEvents.h"
#include "ui/shop/Recharge.h"

namespace game {

void PayRewardController::initialize() {
    view()->addEventListener("addedToStage", this, &PayRewardController::onShown);
    view()->addEventListener("Collect", this, &PayRewardController::onCollect);
    model()->addEventListener("hideFirstPayRewardView", this, &PayRewardController::onTaken);
}

void PayRewardController::onShown() {
    model()->request("openFirstPay");
    // Once the gift has been looked at, its button stops glowing; `onTaken` hides it altogether.
    ModuleEvents::MARK_BUTTON.send(Value::dictionary({{"name", CityKeys::rechargeGift}, {"isGlowing", false}}));
}

void PayRewardController::onCollect() {
    if (model()->hasPaid())
        model()->request("getFirstPay");
    else
        askToRecharge(*view(), text("payReward_alert"), "payReward_gotoPay");
}

void PayRewardController::onTaken() {
    ModuleEvents::MARK_BUTTON.send(Value::dictionary({{"name", CityKeys::rechargeGift}, {"isVisible", false}}));
    view()->hideFirstPayView();
}

}
