/*
 * Asks for the week each time the view comes on stage, and hands it over when the model has it.
 * When the server refuses a reward, the day's mark is set back to what the model holds.
 */
#include "modules/loginRaward/LoginRawardController.h"

#include "data/CityKeys.h"
#include "data/ModuleEvents.h"

namespace game {

void LoginRawardController::initialize() {
    view()->addEventListener("addedToStage", this, &LoginRawardController::onShown);
    forward("giveLoginRawardRequest", "giveLoginRawardService");
    model()->addEventListener("openLoginRawardResult", this, [this] { view()->setLoginRawardData(model()->week()); });
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &LoginRawardController::onRefused);
}

void LoginRawardController::onShown() {
    model()->request("openLoginRawardService");
    // The player has found it.
    ModuleEvents::MARK_BUTTON.send(Value::dictionary({{"name", CityKeys::loginRewards}, {"isGlowing", false}}));
}

void LoginRawardController::onRefused(ServerModel::RequestEnd& refused) {
    if (refused.service != "giveLoginRawardService")
        return;
    // Messages count days from 1 and the week from 0, so day 3 is looked up at index 2.
    const auto day = static_cast<std::size_t>(refused.sent["day"].toInt() - 1);
    view()->showFlag(day, model()->week().days.at(day).flag);
}

}
