/*
 * Turns taps on packs into orders for the model and the model's answers into reveals on the
 * canvas. An order is made by `orderOf`, checked by `onTear` or `onTearTen` and sent; the cards
 * come back through `onTorn` or `onTenPaid`. While `_revealed` holds cards, `tell` only collects
 * goods in `_unseen`, and the end of the reveal lets them all out together. Ten packs start to
 * tear on the screen before the server has answered, while a single pack waits for its cards.
 */
#include "modules/shop/tearPackage/PackagesController.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/loading/LoadServiceBar.h"
#include "ui/rewards/ReceivedGoods.h"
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
    // An order that comes again already has the server's number in `p_id`. Passing it through
    // `orderOf` once more would look that number up as one of the data table's.
    view()->addEventListener("onBuyPackageAgain", this, [this](Event&, const Value& order) { onTear(order); });
    view()->addEventListener("TearTenPackageAgain", this, [this](Event&, const Value& order) { onTearTen(order); });
    view()->addEventListener("TearTenEffectComplete", this, [this] {
        // Empty packs would look like a bad bargain.
        if (!model()->isTenPaid())
            LoadServiceBar::instance().show();
        model()->onTenTorn();
    });
    view()->addEventListener("FinishShowCard", this, &PackagesController::onRevealed);

    model()->addEventListener("returnTearPackageCardData", this, &PackagesController::onTorn);
    model()->addEventListener("returnTearTenPackage", this, &PackagesController::onTenPaid);
    model()->addEventListener("SetBuyTenButtonEnable", this, [this] {
        // Another pack may have taken their place.
        if (!packages().tearTenPackagesCanvas()->isVisible())
            return;
        packages().setBuyButtonEnable(true);
        onRevealed();
    });
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &PackagesController::onRequestFailed);
}

bool PackagesController::canTear() const {
    return DataManager::userData->is_newer != 0;
}

void PackagesController::leaveCards() {
    packages().showPackages();
    model()->putTenAway();
    reveal({});
}

void PackagesController::reveal(const std::vector<Value>& cards) {
    // The new cards are in place before the old ones are told of. So interrupted cards wait in
    // `_unseen` until the new reveal ends, while `reveal({})` tells of them at once.
    const std::vector<Value> interrupted = std::exchange(_revealed, cards);
    tell(interrupted);
}

void PackagesController::onRevealed() {
    // Must be cleared first, or `tell` would go on holding back. The empty list adds nothing and
    // only releases what has gathered.
    _revealed.clear();
    tell({});
}

void PackagesController::tell(const std::vector<Value>& goods) {
    _unseen.insert(_unseen.end(), goods.begin(), goods.end());
    if (_revealed.empty())
        RewardListTip::add(std::exchange(_unseen, {}));
}

Value PackagesController::orderOf(const Value& asked, TearCanvas& panel) const {
    const Ref<TearPackageData> package = model()->getTearPackageData(asked["p_id"].toInt());
    // Works on a copy, so the event's own data keeps the table's number. With an offset of 100,
    // pack 105 would be ordered as 5.
    const auto order = make<Dictionary>(*asked.asDictionary());
    order->set("p_id", model()->idOnServer(*package));
    panel.fillPackageData(order, package);
    return order;
}

void PackagesController::onTear(const Value& order) {
    if (!canTear())
        return refuse("shop_jiefang");
    // The packs stay disabled until the cards arrive or the request fails, so a second tap can't
    // order again meanwhile.
    model()->setPackageItemEnable(false);
    model()->request("tearPackage", order);
}

void PackagesController::onTearTen(const Value& order) {
    const Ref<TearPackageData> package = model()->packageOnServer(order["p_id"].toInt());
    // Checked here because the tearing starts without waiting for the server. Exactly the price is
    // enough: 100 gold buys ten packs at 100. The order may come from the panel's own button, so a
    // refusal also leads back to the packs.
    if (!package || DataManager::userData->gold < package->tearTenPrice) {
        leaveCards();
        return refuse("shop_bugouhongzuan");
    }
    if (!canTear())
        return refuse("shop_jiefang");
    model()->setPackageItemEnable(false);
    // `tearTen` clears the flags of the last round, so it has to run before the effect starts,
    // whose end sets one of them.
    model()->tearTen(order);
    packages().showTenTorn();
}

void PackagesController::onTorn(Event&, const Value& cards) {
    if (!view()->isOnStage())
        return tell(cards.asArray()->items);
    reveal(cards.asArray()->items);
    packages().showTorn(cards);
}

void PackagesController::onTenPaid(Event&, const Value& cards) {
    ReceivedGoods bonus;
    if (model()->hasTenBonus())
        bonus.addItem(PackagesModel::BONUS_ITEM, 1);
    const TearTenPackagesCanvas& packs = *packages().tearTenPackagesCanvas();
    // The player may have left the page or the panel before the answer came. Nothing is revealed
    // then, and both the bonus and the cards are told of instead.
    if (!view()->isOnStage() || !packs.isVisible()) {
        tell(bonus.goods);
        return tell(cards.asArray()->items);
    }
    reveal(cards.asArray()->items);
    // Once the packs tear, nothing may lie over them.
    if (!packs.isTearing())
        bonus.show();
}

void PackagesController::onRequestFailed(const std::string& service) {
    if (service != "tearPackage" && service != "tearTenPackage")
        return;
    model()->setPackageItemEnable(true);
    packages().setBuyButtonEnable(true);
    // Ten packs are already tearing when the request fails, so the panel has to go, and the
    // loading bar with it if the effect had ended. A single pack has shown nothing yet.
    if (service == "tearTenPackage") {
        LoadServiceBar::instance().hide();
        leaveCards();
    }
}

void PackagesController::refuse(const char* reason) {
    // A refused order never reaches the server, so no answer would enable the buttons again.
    packages().setBuyButtonEnable(true);
    CustomAlert::show(text(reason));
}

}
