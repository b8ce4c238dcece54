/*
 * Flies the cards of a pack from the middle of the panel to their places, with three card views
 * that are made once and used again for each pack. The last flight to end sends "FinishShowCard"
 * and, if a rare card was among them, starts a delay of one second before the question whether to
 * share. reset() takes both the flights and that delay from UpdateManager.
 */
#include "modules/shop/tearPackage/reveal/TearPackageOutputNewCanvas.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "platform/PlatformManager.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

#include <numbers>

namespace game {

namespace {

constexpr double flightSeconds = 0.3;

}

void TearPackageOutputNewCanvas::initialize() {
    for (Ref<BiggerCard>& card : _allBiggerCard) {
        card = put(*this, make<BiggerCard>(), 0, 0);
        // The pivot in the middle lets a card grow and turn about its centre, and makes the
        // positions below those of centres.
        card->setPivot(card->width() / 2, card->height() / 2);
        card->setVisible(false);
        // A raw pointer, because a counted one would let the card's own listener keep the card
        // alive.
        card->addEventListener(TouchEvent::type, this, [card = card.get()](TouchEvent& event) {
            if (event.touch.phase == TouchPhase::Ended && card->isUnder(event.touch))
                CardTip::show(card->data());
        });
    }
}

void TearPackageOutputNewCanvas::reset() {
    for (const Ref<Tween>& flight : _flights)
        UpdateManager::instance().remove(flight);
    UpdateManager::instance().remove(_prompt);
}

void TearPackageOutputNewCanvas::createCardsByEffect(const drawnCards::Cards& cards) {
    reset();
    _shareCardName = drawnCards::rareName(cards);
    // Cards after the third are dropped; with fewer than three, the views left over are hidden.
    const std::size_t count = std::min(cards.size(), CARDS);
    for (std::size_t i = 0; i < CARDS; ++i) {
        _allBiggerCard[i]->setVisible(i < count);
        if (i >= count)
            continue;
        _allBiggerCard[i]->setData(cards[i]);
        // The last is counted among the cards shown: of two cards, the second reports the landing.
        fly(i, i + 1 == count);
    }
}

void TearPackageOutputNewCanvas::fly(std::size_t index, bool isLast) {
    const Ref<BiggerCard>& card = _allBiggerCard[index];
    // The views are reused, so whatever an earlier flight has changed, even one stopped midway,
    // goes back to its start.
    card->setPosition(width() / 2, height() / 2);
    card->setAlpha(0);
    card->setScale(0.1);
    card->setRotation(0);
    // Each card starts when the one before it lands, after 0, 0.3 and 0.6 seconds, so three take
    // 0.9. Their places are the middles of three equal parts of the width: 150, 450 and 750 of
    // 900.
    const auto flight = make<Tween>(card, flightSeconds);
    flight->setDelay(flightSeconds * static_cast<double>(index))
        ->animate(property::x, width() * (2 * static_cast<double>(index) + 1) / (2 * CARDS))
        ->animate(property::scale, 1)
        ->animate(property::alpha, 1)
        ->animate(property::rotation, 2 * std::numbers::pi);
    if (isLast)
        flight->onComplete({this, &TearPackageOutputNewCanvas::onLanded});
    _flights[index] = flight;
    UpdateManager::instance().add(flight);
}

void TearPackageOutputNewCanvas::onLanded() {
    dispatchEventWith("FinishShowCard", true);
    if (_shareCardName.empty())
        return;
    // Kept so that reset() can still call the question off within this second.
    _prompt = UpdateManager::instance().delayCall({this, &TearPackageOutputNewCanvas::offerToShare}, 1);
}

void TearPackageOutputNewCanvas::offerToShare() {
    PlatformManager::sharing().offer(text("share_shopCardAlert", _shareCardName), "shop", {_shareCardName});
}

}
