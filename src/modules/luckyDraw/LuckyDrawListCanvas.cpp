/*
 * Runs the board of ten cards: it shows the server's draw, plays the gathering and dealing, and
 * reports taps. animationCards starts both the movement and the wait for the server, which end in
 * either order through animationEnd and endWaiting. While one of them lasts, draw touches just the
 * cards that have reached the pile. When both are over, announceRest has the whole board drawn
 * from the latest draw and sends "still".
 */
#include "modules/luckyDraw/LuckyDrawListCanvas.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr double topRow = 5;
constexpr double bottomRow = 203;
/// By place: the middle column first, then outwards.
constexpr Point arrCardsPos[] = {{404, topRow},   {404, bottomRow},   {258.5, topRow}, {258.5, bottomRow},
                                 {549.5, topRow}, {549.5, bottomRow}, {113, topRow},   {113, bottomRow},
                                 {695, topRow},   {695, bottomRow}};
/// The places in the order in which they are dealt to, beginning with the card on top of the pile.
constexpr std::size_t dealOrder[] = {2, 5, 7, 9, 3, 8, 4, 6, 1, 0};

// A card flies to the first point at half size, then lies at the second at full size.
constexpr Point center{429, 179.5};
constexpr Point pile{403, 144};

}

LuckyDrawListCanvas::LuckyDrawListCanvas() {
    setSize(910, 430);
}

void LuckyDrawListCanvas::initialize() {
    for (const Point& place : arrCardsPos) {
        // A slot's pos is its index in _slots and in arrCardsPos, and the place by which the
        // server's draw names it.
        const auto slot = make<Slot>(static_cast<int>(_slots.size()));
        slot->setName("card" + std::to_string(slot->pos));
        slot->setPosition(place.x, place.y);
        slot->addEventListener(ControlsEvent::TAP, this, [this, slot = slot.get()] { onTap(*slot); });
        addChild(slot);
        _slots.push_back(slot);
    }
}

void LuckyDrawListCanvas::setData(const Ref<LotteryCardListVO>& draw) {
    _draw = draw;
    invalidate(Invalid::Data);
}

void LuckyDrawListCanvas::draw() {
    if (!_draw || !isInvalid(Invalid::Data))
        return;
    // A draw that arrives during the gathering mustn't turn over cards still in flight, so those
    // keep their faces until they reach the pile.
    for (const Ref<Slot>& slot : _slots)
        if (!isShuffling() || slot->pos < _gathered)
            showCard(*slot);
}

// Once dealt, only cards the player has drawn are open. Before that the prizes are open, except
// during a shuffle. A card id of 0 stands for a face-down card.
void LuckyDrawListCanvas::showCard(Slot& slot) const {
    const auto pick = std::ranges::find(_draw->user_card_list, slot.pos, &LotteryCardVO::pos);
    const auto place = static_cast<std::size_t>(slot.pos);
    std::int32_t card = 0;
    if (_draw->isDealt() && pick != _draw->user_card_list.end())
        card = (*pick)->cid;
    else if (!_draw->isDealt() && !isShuffling() && place < _draw->init_card_list.size())
        card = _draw->init_card_list[place];
    slot.setData(card != 0 ? DataManager::getCardByID(card) : nullptr);
    slot.isPickable = _draw->isDealt() && card == 0 && _draw->free_time + _draw->gold_time > 0;
    // Free draws go first, so the price appears when they are used up: 0 free, 3 paid and a cost
    // of 20 show 20, while 1 free shows none.
    slot.setGold(slot.isPickable && _draw->free_time == 0 ? _draw->gold_consume : 0);
}

// The deal

void LuckyDrawListCanvas::animationCards() {
    _isMoving = true;
    _isWaiting = true;
    _gathered = 0;
    for (const Ref<Slot>& slot : _slots)
        gather(slot);
    UpdateManager::instance().delayCall({this, &LuckyDrawListCanvas::deal}, 2);
}

void LuckyDrawListCanvas::gather(const Ref<Slot>& slot) {
    // Later places take longer, so cards arrive in the order of their places. _gathered relies on
    // this: when slot 3 lands it becomes 4, and slots 0 to 3 count as in the pile.
    const auto tween = make<Tween>(slot, 1 + 0.05 * slot->pos);
    tween->animate(property::x, center.x)->animate(property::y, center.y)->animate(property::scale, 0.5);
    tween->onComplete({this, [this, slot = slot.get()] {
                           slot->setData(nullptr);
                           slot->setGold(0);
                           slot->setScale(1);
                           slot->setPosition(pile.x + slot->pos, pile.y + slot->pos);
                           _gathered = slot->pos + 1;
                           invalidate(Invalid::Data);
                       }});
    UpdateManager::instance().add(tween);
}

// Takes the pile from its top: slot 9 flies to place 2, slot 8 to place 5, and so on down to slot
// 0. The cards start 0.15 apart, so the last one starts at 1.35 and lands at 1.65.
void LuckyDrawListCanvas::deal() {
    double delay = 0;
    auto slot = _slots.rbegin();
    for (const std::size_t place : dealOrder) {
        const auto tween = make<Tween>(*slot++, 0.3);
        tween->animate(property::x, arrCardsPos[place].x)->animate(property::y, arrCardsPos[place].y);
        tween->setDelay(delay);
        // slot has already moved on, so this holds for the tenth card, the last to land.
        if (slot == _slots.rend())
            tween->onComplete({this, &LuckyDrawListCanvas::animationEnd});
        UpdateManager::instance().add(tween);
        delay += 0.15;
    }
}

void LuckyDrawListCanvas::animationEnd() {
    // Nobody sees the backs change places.
    for (const Ref<Slot>& slot : _slots) {
        // The deal left slot 9 at place 2, for one. Each slot must be back at its own place before
        // cards open, or a drawn card would show at the wrong one.
        const Point& home = arrCardsPos[slot->pos];
        slot->setPosition(home.x, home.y);
    }
    _isMoving = false;
    announceRest();
}

void LuckyDrawListCanvas::endWaiting() {
    _isWaiting = false;
    announceRest();
}

// Called at the end of the movement and of the wait; the earlier call returns here. If the server
// has refused, the draw is still undealt and the prizes lie open again.
void LuckyDrawListCanvas::announceRest() {
    if (isShuffling())
        return;
    invalidate(Invalid::Data);
    dispatchEventWith("still");
}

// An open card shows its tip, be it a prize or a drawn one. A pick changes nothing here; the card
// opens when the new draw arrives.
void LuckyDrawListCanvas::onTap(const Slot& slot) {
    if (slot.data().as<CardData>())
        CardTip::show(slot.data());
    else if (slot.isPickable)
        dispatchEventWith("playerLuckyDraw", Value::dictionary({{"pos", slot.pos}}));
}

}
