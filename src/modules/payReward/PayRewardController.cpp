#include "modules/payReward/PayRewardController.h"

#include "core/ResourceManager.h"
#include "data/ModuleEvents.h"
#include "ui/shop/Recharge.h"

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
        model()->request("getFirstPay");
    else
        askToRecharge(*view(), text("payReward_alert"), "payReward_gotoPay");
}

void PayRewardController::onTaken() {
    ModuleEvents::MARK_BUTTON.send(Value::dictionary({{"name", cityButton}, {"isVisible", false}}));
    view()->hideFirstPayView();
}

}
