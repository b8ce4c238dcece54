/*
 * Stacks card faces in a strip and slides it upwards behind a clip of one card's size. The strip
 * must be filled before it is started, since the number of faces sets how far it runs.
 */
#include "modules/shop/creditsExchange/CreditsExchangeSlotCanvas.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/cards/BaseCardItemRenderer.h"
#include "ui/controls/Parts.h"

#include <random>

namespace game {

CreditsExchangeSlotCanvas::CreditsExchangeSlotCanvas() {
    setSize(WIDTH, STEP);
    setClip({0, 0, WIDTH, STEP});
    setTouchable(false);
    addChild(_strip);
}

void CreditsExchangeSlotCanvas::fillCardData(std::vector<int> cards, int drawn) {
    resetAllCard();
    static std::mt19937 random{std::random_device()()};
    std::ranges::shuffle(cards, random);
    // Added after the shuffle, so that the reel stops at it.
    cards.push_back(drawn);
    std::ranges::for_each(cards, [this](int id) { addCard(id); });
}

void CreditsExchangeSlotCanvas::addCard(int id) {
    // The count is read before the face is added: the first lies at 0, the second at 145.
    const auto face = put(*_strip, make<BaseCardItemRenderer>(), 0, STEP * _strip->childCount());
    face->setData(DataManager::getCardByID(id));
}

void CreditsExchangeSlotCanvas::startSolt() {
    _run = make<Tween>(_strip, 8.5, transition::easeOut);
    // With 5 faces the strip ends at -580, which brings the fifth, at 580, into the window.
    _run->animate(property::y, -STEP * (_strip->childCount() - 1));
    _run->onComplete({this, [this] { dispatchEventWith("EndSolt"); }});
    UpdateManager::instance().add(_run);
}

void CreditsExchangeSlotCanvas::resetAllCard() {
    // A run still going would move the strip that the next draw fills.
    UpdateManager::instance().remove(_run);
    _strip->removeChildren(true);
    _strip->setY(0);
}

}
