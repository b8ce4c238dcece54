/*
 * Keeps the hand in the order of dealing and derives each card's place from its index. A status
 * goes through `updateStatus`, which changes known cards and deals new ones, while
 * `checkCardStatus` takes away those no longer listed. Held cards are told apart by `tid`, while
 * `id` finds the card's entry in `DataManager`. Touches become a drag or a tip, and the choices of
 * the player leave as events.
 */
#include "modules/battle/hand/BattleCardList.h"

#include "data/DataManager.h"
#include "engine/lists/DragDropManager.h"
#include "modules/battle/BattleState.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr Point firstSlot{117, 10};
// The seventh and last card starts at 117 + 6 * 104 = 741, left of the graveyard at 850.
constexpr double slotPitch = 104;
constexpr Point deck{5, 10};
constexpr double alphaOfPlayed = 0.4;

}

BattleCardList::BattleCardList() {
    setSize(960, 158);
    putPicture(*this, "list-bg", "battle");
    _lblLeft = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), 0, 119);

    _deadCard = put(*this, make<BaseCardItemRenderer>(BaseListItemRenderer::Gesture::Hold), 850, 8);
    _deadCard->addEventListener(ControlsEvent::START_HOLD, this, [this](const Ref<CardData>& card) {
        if (!card)
            return;
        // A hold uses up the touch, so letting go closes the tip without also opening the
        // graveyard's list.
        _graveyardTouch = -1;
        CardTip::show(card);
    });
    _deadCard->addEventListener(ControlsEvent::END_HOLD, this, [] { CardTip::close(); });
    _deadCard->addEventListener(TouchEvent::type, this, &BattleCardList::onGraveyardTouch);
    putPicture(*this, "dead-flag", "battle", 845, 5);
}

void BattleCardList::updateStatus(const BattleStatusData& status) {
    // Cleared first, because the loop can only switch it on.
    _isReady = false;
    for (std::size_t i = 0; i < status.ready_list.size(); ++i) {
        const Value& entry = status.ready_list[i];
        const std::int32_t round = entry["round"].toInt();
        _isReady |= round == 0;
        // A held card keeps its object, and with it a running flight or flicker; only an unknown
        // `tid` is dealt.
        if (BattleCard* const held = getCardByTID(entry["tid"].toInt()))
            held->setRound(round);
        else
            addCard(BattleCardData::create(entry["id"].toInt(), entry["tid"].toInt(), round));
    }
    setLeftCard(status.left_card);
}

void BattleCardList::checkCardStatus(const BattleStatusData& status) {
    // Only the counts are compared here: with 5 held and 4 listed the search goes on, with 4 and 4
    // it does not.
    if (_cards.size() <= status.ready_list.size())
        return;
    std::set<std::int32_t> held;
    for (std::size_t i = 0; i < status.ready_list.size(); ++i)
        held.insert(status.ready_list[i]["tid"].toInt());
    // Runs over a copy, since `removeCard` erases from `_cards`.
    for (const Ref<BattleCard>& card : std::vector(_cards))
        if (const std::int32_t tid = card->card()->tid; !held.contains(tid))
            removeCard(tid);
}

void BattleCardList::addCard(const Ref<BattleCardData>& data) {
    if (_cards.size() >= mostCards)
        return;
    const auto card = make<BattleCard>(data);
    // The listener holds a plain pointer: a `Ref` to the card within its own listener would keep
    // it alive for good.
    card->addEventListener(TouchEvent::type, this,
                           [this, card = card.get()](TouchEvent& event) { onCardTouch(*card, event); });
    card->addEventListener("dragStart", this,
                           [this, card = card.get()] { dispatchEventWith("SelectedCard", card->data()); });
    // A drag that ends on a target sends nothing from here; only a failed one takes the selection
    // back.
    card->addEventListener("dragComplete", this, [this](DragEvent& event) {
        if (!event.isDropped)
            dispatchEventWith("UnselectedCard");
    });
    // Counted before the card joins, so later cards fly longer: with two held it takes 0.25 + 0.2
    // = 0.45 seconds at rate 1.
    const double seconds = (0.25 + static_cast<double>(_cards.size()) / 10) / BattleState::playRate;
    _cards.push_back(card);
    addChild(card);
    placeCards();
    // Comes last, because the flight needs the card's parent and leads to the place just given.
    card->flyIn(deck, seconds);
}

void BattleCardList::onCardTouch(BattleCard& card, const TouchEvent& event) {
    const bool canDrag = !_isLock && card.isPlayable();
    // The drag starts with the touch itself, not with its first movement.
    if (event.getTouch(&card, TouchPhase::Began) && canDrag)
        card.drag(event.touch);
    // A card that was carried to the field was not asked about, unless it has to wait and says so.
    if (event.getTouch(&card, TouchPhase::Ended) && (!card.isPlayable() || event.touch.isOver(this)))
        CardTip::show(DataManager::getCardByID(card.card()->id));
}

void BattleCardList::removeCard(std::int32_t tid) {
    const auto card = std::ranges::find(_cards, tid, [](const auto& held) { return held->card()->tid; });
    if (card == _cards.end())
        return;
    // This reference keeps the card alive after the erasure, until it has left the display.
    const Ref<BattleCard> removed = *card;
    _cards.erase(card);
    removed->removeFromParent(true);
    placeCards();
}

void BattleCardList::removeAllCard() {
    // The list is empty before the first card goes, so nothing called meanwhile finds a card that
    // is being removed.
    for (const Ref<BattleCard>& card : std::exchange(_cards, {}))
        card->removeFromParent(true);
}

void BattleCardList::placeCards() {
    for (std::size_t i = 0; i < _cards.size(); ++i)
        _cards[i]->setPosition(firstSlot.x + slotPitch * static_cast<double>(i), firstSlot.y);
}

BattleCard* BattleCardList::getCardByTID(std::int32_t tid) const {
    const auto card = std::ranges::find(_cards, tid, [](const auto& held) { return held->card()->tid; });
    return card == _cards.end() ? nullptr : card->get();
}

BattleCard* BattleCardList::getCardByIndex(std::size_t index) const {
    return index < _cards.size() ? _cards[index].get() : nullptr;
}

void BattleCardList::setIsLock(bool isLock) {
    _isLock = isLock;
    // Locking and unlocking both restore full alpha, which also ends the fading from
    // `waitForCard`.
    for (const Ref<BattleCard>& card : _cards)
        card->setAlpha(1);
}

void BattleCardList::waitForCard(std::int32_t tid) {
    // Has to come before the fading, which it would otherwise undo.
    setIsLock(true);
    if (BattleCard* const card = getCardByTID(tid))
        card->setAlpha(alphaOfPlayed);
}

void BattleCardList::addDeadCard(const Ref<CardData>& card) {
    const Ref<CardData> shown = _deadCard->dataVO();
    // Only the same card again is skipped; null always goes through and empties the place.
    if (!shown || !card || shown->id != card->id)
        _deadCard->setData(card);
}

void BattleCardList::onGraveyardTouch(TouchEvent& event) {
    if (event.getTouch(_deadCard.get(), TouchPhase::Began))
        _graveyardTouch = event.touch.id;
    // The end of any touch here clears the id, but only the one that began on the graveyard counts
    // as a tap.
    if (event.getTouch(_deadCard.get(), TouchPhase::Ended) && std::exchange(_graveyardTouch, -1) == event.touch.id)
        dispatchEventWith("ShowDeadCardList");
}

void BattleCardList::setLeftCard(std::int32_t count) {
    // The field starts at -1, so a first count of 0 is still written.
    if (_leftCard == count)
        return;
    _leftCard = count;
    _lblLeft->setText(std::to_string(count));
    centerAcross(*_lblLeft, 30, 42);
}

void BattleCardList::updateCardFlicker() {
    for (const Ref<BattleCard>& card : _cards)
        card->updateFlicker();
}

void BattleCardList::hideCardFlicker() {
    for (const Ref<BattleCard>& card : _cards)
        card->hideFlicker();
}

void BattleCardList::reset() {
    for (const Ref<BattleCard>& card : _cards) {
        if (card->card()->round != 0)
            continue;
        const Ref<CardData> original = DataManager::getCardByID(card->card()->id);
        // Half of the card's full waiting time, rounded up: 3 gives 2, 4 gives 2 and 1 gives 1. A
        // card without an entry stays at 0.
        card->setRound(original ? (original->round + 1) / 2 : 0);
        // `setRound` does not touch the flicker, so it is stopped here.
        card->hideFlicker();
    }
}

void BattleCardList::dispose() {
    removeAllCard();
    Control::dispose();
}

}
