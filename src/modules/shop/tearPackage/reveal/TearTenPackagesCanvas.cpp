/*
 * Fans ten packs out from one place, tears them all at once and then uncovers the list of cards.
 * showPackageEffect() resets, locks and loads; fanOut() starts the moves and a timer, and the
 * timer leads to showTearEffect(). The last pack's "FinishTear" ends the reveal in onTorn(). The
 * list is filled from outside through lstCards(), and stays hidden until then.
 */
#include "modules/shop/tearPackage/reveal/TearTenPackagesCanvas.h"

#include "core/UpdateManager.h"
#include "engine/lists/TiledLayout.h"
#include "ui/cards/BaseCardItemRenderer.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr int packages = 10;
constexpr double firstPlace = 30;
constexpr double distance = 65;

}

void TearTenPackagesCanvas::initialize() {
    _lstCards->setLayout(make<TiledRowsLayout>(30, Align::Center));
    _lstCards->setSelectable(false);
    _lstCards->setCellFactory([] { return make<BaseCardItemRenderer>(); });
    _lstCards->addEventListener("itemTapped", this, [](Event&, const Value& card) { CardTip::show(card); });
    put(*this, _lstCards, {(width() - 860) / 2, 0, 860, FOOTER - 15});
    TearCanvas::initialize();
    _price = addPrice(300, "red-diamond", "shop_jixushilian", {this, &TearTenPackagesCanvas::buyAgain});
}

void TearTenPackagesCanvas::setBuyButtonEnable(bool enable) {
    _price.button->setEnabled(enable);
    // The offer to share comes and goes with the button. onTorn() does not bring them back:
    // whoever listens to "TearTenEffectComplete" has to pass true.
    showMicroBlog(enable);
}

drawnCards::Cards TearTenPackagesCanvas::cardsToShare() const {
    drawnCards::Cards cards;
    // Takes the first six cards, or fewer if the list is shorter. The list needs a data provider
    // by now.
    for (const Value& card : _lstCards->dataProvider()->items())
        if (cards.size() < CARDS_IN_ROW)
            cards.push_back(card.as<CardData>());
    return cards;
}

void TearTenPackagesCanvas::buyAgain() {
    // The stored order goes out as it is, since there is just one currency here.
    dispatchEventWith("TearTenPackageAgain", true, _order);
}

void TearTenPackagesCanvas::resetEffect() {
    TearCanvas::resetEffect();
    _isTearing = false;
    UpdateManager::instance().remove(_delayCall);
    for (const Ref<Tween>& move : std::exchange(_moves, {}))
        UpdateManager::instance().remove(move);
    for (const Ref<TearPackageMC>& package : std::exchange(_allMcPackage, {}))
        package->removeFromParent(true);
    _lstCards->setVisible(false);
}

void TearTenPackagesCanvas::showPackageEffect() {
    resetEffect();
    setBuyButtonEnable(false);
    loadEffect({this, &TearTenPackagesCanvas::fanOut});
}

void TearTenPackagesCanvas::fanOut() {
    constexpr double speed = 1190;
    for (int i = 0; i < packages; ++i) {
        const Ref<TearPackageMC> package = put(*this, make<TearPackageMC>(effectName(), 10, 0.15), firstPlace, 0);
        _allMcPackage.push_back(package);
        // The last pack leaves first and goes furthest: pack 9 starts at once and needs 585 /
        // 1190, about 0.49 seconds, to reach x 615, where its width of 280 ends at 895 of 900.
        // Pack 1 waits 1.2 seconds and moves by 65.
        const auto move = make<Tween>(package, distance * i / speed, transition::easeInOut);
        move->setDelay((packages - 1 - i) * 0.15)->animate(property::x, firstPlace + distance * i);
        _moves.push_back(move);
        UpdateManager::instance().add(move);
    }
    // The packs start in one loop with the same frames and speed, so the last one speaks for all.
    _allMcPackage.back()->addEventListener("FinishTear", this, &TearTenPackagesCanvas::onTorn);
    // The longest delay is 9 * 0.15 = 1.35 seconds, so the fan is complete when the packs begin to
    // tear.
    _delayCall = UpdateManager::instance().delayCall({this, &TearTenPackagesCanvas::showTearEffect}, 1.5);
}

void TearTenPackagesCanvas::showTearEffect() {
    _isTearing = true;
    RewardListTip::close();
    // Goes through a copy: a pack without frames finishes inside startMC(), and onTorn() then
    // clears _allMcPackage during this loop.
    for (const Ref<TearPackageMC>& package : std::vector(_allMcPackage))
        package->startMC();
}

void TearTenPackagesCanvas::onTorn() {
    _allMcPackage.clear();
    _lstCards->setVisible(true);
    dispatchEventWith("TearTenEffectComplete", true);
}

}
