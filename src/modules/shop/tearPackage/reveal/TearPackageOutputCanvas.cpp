/*
 * Runs the reveal of a single pack. showTearEffect() ends the previous reveal, locks the buttons
 * and stores the cards; half a second later the pictures are loaded and a TearPackageMC plays,
 * whose "FinishTear" makes the inner canvas fly the cards in. That canvas answers with
 * "FinishShowCard", which unlocks the buttons.
 */
#include "modules/shop/tearPackage/reveal/TearPackageOutputCanvas.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "modules/shop/tearPackage/PackagesModel.h"
#include "ui/controls/Parts.h"

namespace game {

void TearPackageOutputCanvas::initialize() {
    put(*this, _tearPackageOutputNewCanvas, 0, 0);
    _tearPackageOutputNewCanvas->addEventListener("FinishShowCard", this, [this] { setBuyButtonEnable(true); });
    TearCanvas::initialize();
    _gold = addPrice(190, "red-diamond", "shop_buy", {this, [this] { buyAgain(PackagesModel::GARNETS); }});
    _gold.button->setName("gold");
    _silver = addPrice(470, "silver-icon", "shop_buy", {this, [this] { buyAgain(PackagesModel::SILVER); }});
    _silver.button->setName("silver");
}

void TearPackageOutputCanvas::commitPrices() {
    _gold.show(_packageData->goldCoin);
    // A silver price of 0 hides the icon, the amount and the button together.
    _silver.show(_packageData->silverCoin, _packageData->silverCoin != 0);
}

void TearPackageOutputCanvas::setBuyButtonEnable(bool enable) {
    // The way back is locked too, so this button cannot leave the panel in the middle of a reveal.
    for (const Ref<CustomButton>& button : {_gold.button, _silver.button, _btnClose})
        button->setEnabled(enable);
}

void TearPackageOutputCanvas::buyAgain(int currency) {
    setBuyButtonEnable(false);
    // A copy, so that the stored order keeps the currency it came with.
    const auto order = make<Dictionary>(*_order);
    order->set("b_type", currency);
    dispatchEventWith("onBuyPackageAgain", true, order);
}

void TearPackageOutputCanvas::resetEffect() {
    TearCanvas::resetEffect();
    UpdateManager::instance().remove(_start);
    // Nothing clears _pack when the pack has torn and taken itself away, so it may point to one
    // that is no longer on screen.
    if (const Ref<TearPackageMC> pack = std::exchange(_pack, nullptr))
        pack->removeFromParent(true);
    _tearPackageOutputNewCanvas->reset();
    _tearPackageOutputNewCanvas->setVisible(false);
}

void TearPackageOutputCanvas::showTearEffect(const Value& cards) {
    resetEffect();
    setBuyButtonEnable(false);
    _arrCards.clear();
    for (const Value& card : cards.asArray()->items)
        _arrCards.push_back(card.as<CardData>());
    // Skips the half second, the loading and the pack: the cards fly in at once.
    if (_style.isTutorialShort && DataManager::userData->is_newer == 0)
        return createCardsByEffect();
    const auto start = [this] { loadEffect({this, &TearPackageOutputCanvas::tear}); };
    _start = UpdateManager::instance().delayCall({this, start}, 0.5);
}

void TearPackageOutputCanvas::tear() {
    // With a width of 900 the pack stands at x 310. Its height of 442 exceeds the 412 above the
    // footer, so y is -15.
    _pack = put(*this, make<TearPackageMC>(effectName()), (width() - TearPackageMC::WIDTH) / 2,
                (FOOTER - TearPackageMC::HEIGHT) / 2);
    _pack->addEventListener("FinishTear", this, &TearPackageOutputCanvas::createCardsByEffect);
    _pack->startMC();
}

void TearPackageOutputCanvas::createCardsByEffect() {
    _tearPackageOutputNewCanvas->setVisible(true);
    _tearPackageOutputNewCanvas->createCardsByEffect(_arrCards);
}

}
