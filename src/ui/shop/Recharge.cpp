/*
 * Offers two ways to the recharge window, a ready-made button and a question. Both end in the same
 * `GO_TO` message with `CityKeys::recharge`, so neither knows the window itself.
 */
#include "ui/shop/Recharge.h"

#include "core/ResourceManager.h"
#include "data/CityKeys.h"
#include "data/ModuleEvents.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

VipRechargeBtn::VipRechargeBtn() {
    const auto skin = [](const char* name) { return getTexture(name, "modulesUI2"); };
    setSkin(skin("vip/pay-button-up-skin"));
    setSkin(skin("vip/pay-button-down-skin"), ButtonState::Down);
    setSize(204, 74);
    setName("rechargeButton");
    addEventListener("triggered", EventCallback([] { ModuleEvents::GO_TO.send(CityKeys::recharge); }));
}

void askToRecharge(DisplayObject& asker, const std::string& question, const char* confirm) {
    const auto onAnswer = [](std::uint32_t answer) {
        // Any other answer just ends the question, and the asker is not told of it.
        if (answer == CustomAlert::OK)
            ModuleEvents::GO_TO.send(CityKeys::recharge);
    };
    CustomAlert::choose(asker, question, CustomAlert::CloseHandler(onAnswer), text(confirm));
}

}
