#include "modules/shop/tearPackage/PackagesController.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

void PackagesController::initialize() {
    packages().listPackage()->setDataProvider(model()->allPackageItemCollection());
    packages().tearTenPackagesCanvas()->lstCards()->setDataProvider(model()->allTearTenCardItemCollection());

    view()->addEventListener("addedToStage", this, [this] {
        model()->request("openTearPackage", Value::dictionary({{"m_type", model()->packageType()}}));
        model()->setPackageItemEnable(true);
    });
    view()->addEventListener("removedFromStage", this, &PackagesController::leaveCards);
    view()->addEventListener("Back", this, &PackagesController::leaveCards);
    view()->addEventListener("onBuyPackage", this, [this](Event&, const Value& asked) {
        onTear(orderOf(asked, *packages().tearPackageOutputCanvas()));
    });
    view()->addEventListener("TearTenPackage", this, [this](Event&, const Value& asked) {
        onTearTen(orderOf(asked, *packages().tearTenPackagesCanvas()));
    });
    view()->addEventListener("onBuyPackageAgain", this, [this](Event&, const Value& order) { onTear(order); });
    view()->addEventListener("TearTenPackageAgain", this, [this](Event&, const Value& order) { onTearTen(order); });
    view()->addEventListener("TearTenEffectComplete", this, [this] { model()->onTenTorn(); });

    model()->addEventListener("returnTearPackageCardData", this,
                              [this](Event&, const Value& cards) { packages().showTorn(cards); });
    model()->addEventListener("returnTearTenPackage", this, &PackagesController::onTenPaid);
    model()->addEventListener("SetBuyTenButtonEnable", this, [this] { packages().setBuyButtonEnable(true); });
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &PackagesController::onRequestFailed);
}

bool PackagesController::canTear() const {
    return DataManager::userData->is_newer != 0;
}

void PackagesController::leaveCards() {
    packages().showPackages();
    model()->putTenAway();
}

Value PackagesController::orderOf(const Value& asked, TearCanvas& panel) const {
    const Ref<TearPackageData> package = model()->getTearPackageData(asked["p_id"].toInt());
    const auto order = make<Dictionary>(*asked.asDictionary());
    order->set("p_id", model()->idOnServer(*package));
    panel.fillPackageData(order, package);
    return order;
}

void PackagesController::onTear(const Value& order) {
    if (!canTear())
        return refuse("shop_jiefang");
    model()->setPackageItemEnable(false);
    model()->request("tearPackage", order);
}

void PackagesController::onTearTen(const Value& order) {
    const Ref<TearPackageData> package = model()->packageOnServer(order["p_id"].toInt());
    if (!package || DataManager::userData->gold < package->tearTenPrice) {
        leaveCards();
        return refuse("shop_bugouhongzuan");
    }
    if (!canTear())
        return refuse("shop_jiefang");
    model()->setPackageItemEnable(false);
    model()->tearTen(order);
    packages().showTenTorn();
}

void PackagesController::onTenPaid() {
    // Once the packs tear, nothing may lie over them.
    if (!model()->hasTenBonus() || !view()->isOnStage() || packages().tearTenPackagesCanvas()->isTearing())
        return;
    if (const Ref<ItemData> bonus = DataManager::getItemByID(PackagesModel::BONUS_ITEM, true)) {
        bonus->item_num = 1;
        RewardListTip::show({bonus});
    }
}

void PackagesController::onRequestFailed(const std::string& service) {
    if (service != "tearPackage" && service != "tearTenPackage")
        return;
    model()->setPackageItemEnable(true);
    packages().setBuyButtonEnable(true);
}

void PackagesController::refuse(const char* reason) {
    packages().setBuyButtonEnable(true);
    CustomAlert::show(text(reason));
}

}
