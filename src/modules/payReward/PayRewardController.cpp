#include "modules/payReward/PayRewardController.h"

#include "core/ResourceManager.h"
#include "data/ModuleEvents.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

constexpr const char* cityButton = "首充奖励";

}

void PayRewardController::initialize() {
    view()->addEventListener("addedToStage", this, &PayRewardController::onShown);
    view()->addEventListener("Collect", this, &PayRewardController::onCollect);
    model()->addEventListener("hideFirstPayRewardView", this, &PayRewardController::onTaken);
}

void PayRewardController::onShown() {
    model()->request("openFirstPay");
    ModuleEvents::MARK_BUTTON.send(Value::dictionary({{"name", cityButton}, {"isGlowing", false}}));
}

void PayRewardController::onCollect() {
    if (model()->hasPaid())
        return model()->request("getFirstPay");
    const auto onAnswer = [](std::uint32_t answer) {
        if (answer == CustomAlert::OK)
            ModuleEvents::GO_TO.send("PAY");
    };
    CustomAlert::choose(*view(), text("payReward_alert"), {this, onAnswer}, text("payReward_gotoPay"));
}

void PayRewardController::onTaken() {
    ModuleEvents::MARK_BUTTON.send(Value::dictionary({{"name", cityButton}, {"isVisible", false}}));
    view()->hideFirstPayView();
}

}
