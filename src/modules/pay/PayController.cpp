#include "modules/pay/PayController.h"

#include "data/DataManager.h"
#include "platform/PlatformManager.h"

namespace game {

void PayController::initialize() {
    view()->setProducts(model()->payCollection());
    view()->addEventListener("addedToStage", this, [this] {
        model()->findProducts();
        model()->request("openVipReward");
    });
    view()->addEventListener("BuyRedDiamond", this, &PayController::onChosen);
    view()->addEventListener("BuyConfirmed", model(), &PayModel::buy);
    view()->addEventListener("Refresh", this, [] { PlatformManager::purchases().restore(); });
    model()->addEventListener("InitView", this, &PayController::onVipInfo);
    model()->addEventListener("finishPay", this, [this] {
        if (view()->isOnStage())
            model()->request("openVipReward");
    });
}

void PayController::onChosen(const std::string& payId) {
    const auto largest = model()->payCollection()->items().back().as<PayData>();
    if (model()->isFirstPayDue() && payId != largest->pay_id)
        view()->offerLargest(DataManager::getPayDataById(payId), largest);
    else
        model()->buy(payId);
}

void PayController::onVipInfo() {
    view()->setVipData(model()->vipData());
    if (view()->isOnStage() && model()->takeFinishedPay())
        view()->addGoOnPayWinPopup(model()->vipData());
}

}
