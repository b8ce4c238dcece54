/*
 * Runs the draw on a table of cards. listData shows the rewards face up, animationCards gathers
 * the cards and deals them face down, and drawCard then lays a reward under the card somebody has
 * chosen. autoDrawCards places what is left for named players, and after a pause turnUp fills the
 * remaining cards. The phase decides what a tap does and whether a draw has to wait. A reward
 * leaves the list when it is shown, so the list holds what is still to be drawn. Tweens and delays
 * share one clock, which clear stops.
 */
#include "modules/copy/draw/DrawCardsListCanvas.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

constexpr std::array columns = {3, 2, 4, 1, 5, 0, 6};
constexpr std::array rows = {1, 0, 2};
constexpr double columnWidth = 128;
constexpr double rowHeight = 170;
/// Where the cards are dealt, one after the other.
constexpr std::array<int, DrawCardsListCanvas::CARDS> dealingOrder = {4,  14, 11, 6, 13, 5, 19, 9, 16, 12, 17,
                                                                      15, 10, 18, 2, 7,  1, 20, 3, 8,  0};
constexpr double secondsToGather = 2.5;
constexpr double secondsToTurnUp = 3;
/// Silver, garnets and an empty card have nothing to tell.
constexpr std::int32_t silent[] = {1111118, 1111119, 0};

}

// Both tables turn a card's number into a place, three cards to a column. Card 4 has 4 / 3 = 1 and
// 4 % 3 = 1, which means column 2 and row 0, so x is 256 and y is 0.
Point DrawCardsListCanvas::placeOf(int card) {
    return {columns[static_cast<std::size_t>(card / 3)] * columnWidth,
            rows[static_cast<std::size_t>(card % 3)] * rowHeight};
}

// The result is not null even for an unknown type or id, because turnUp, setGoldDrawCard and onTap
// take null for a card that is turned over.
Value DrawCardsListCanvas::faceOf(const UnitRollVO& reward, const std::string& userName) {
    const bool isCard = reward.type == 2;
    const bool isItem = !isCard && reward.type >= 1 && reward.type <= 4;
    if (const Ref<CardData> known = isCard ? DataManager::getCardByID(reward.cardId) : nullptr) {
        const auto card = make<LuckyCardData>();
        card->copy(*known);
        card->userName = userName;
        return card;
    }
    // Without an id it stands for a reward that nobody here knows: its card is turned up all the same.
    const auto item = make<LuckyItemData>();
    if (const Ref<ItemData> known = isItem ? DataManager::getItemByID(reward.itemId) : nullptr) {
        item->copy(*known);
        item->num = reward.adwardNum;
    }
    item->userName = userName;
    return item;
}

void DrawCardsListCanvas::initialize() {
    setSize(WIDTH, HEIGHT);
    for (int i = 0; i < CARDS; ++i) {
        const auto card = make<LuckyCommonItemRenderer>();
        card->setName("card" + std::to_string(i));
        card->addEventListener(ControlsEvent::TAP, this, [this, i] { onTap(i); });
        _cards[static_cast<std::size_t>(i)] = put(*this, card, placeOf(i).x, placeOf(i).y);
    }
}

void DrawCardsListCanvas::clear() {
    // Without this a running tween or a delayed deal would go on moving the cards after they are
    // reset.
    _clock->clear();
    UpdateManager::instance().remove(_clock);
    _rewards.clear();
    _taken.clear();
    _asked.clear();
    _early.clear();
    _phase = Phase::Mixing;
    for (int i = 0; i < CARDS; ++i) {
        LuckyCommonItemRenderer& card = *_cards[static_cast<std::size_t>(i)];
        card.setData({});
        card.setPrice(0);
        card.setScale(1);
        card.setPosition(placeOf(i).x, placeOf(i).y);
    }
}

void DrawCardsListCanvas::listData(std::vector<Ref<UnitRollVO>> rewards) {
    clear();
    // Nulls go first, since the later searches read the entries without checking them.
    std::erase(rewards, nullptr);
    _rewards = std::move(rewards);
    for (std::size_t i = 0; i < std::min(_rewards.size(), _cards.size()); ++i)
        _cards[i]->setData(faceOf(*_rewards[i], {}));
    UpdateManager::instance().add(_clock);
}

Ref<Tween> DrawCardsListCanvas::move(int card, Point target, double seconds) {
    const auto tween = make<Tween>(_cards[static_cast<std::size_t>(card)], seconds);
    tween->animate(property::x, target.x)->animate(property::y, target.y);
    _clock->add(tween);
    return tween;
}

void DrawCardsListCanvas::animationCards() {
    gather();
    _clock->delayCall({this, &DrawCardsListCanvas::deal}, secondsToGather);
}

void DrawCardsListCanvas::gather() {
    const Point middle = placeOf(0);
    for (int i = 0; i < CARDS; ++i) {
        const Ref<LuckyCommonItemRenderer>& card = _cards[static_cast<std::size_t>(i)];
        const auto turnOver = [card = card.get(), place = Point{middle.x + i, middle.y + i}] {
            card->setData({});
            card->setScale(1);
            card->setPosition(place.x, place.y);
        };
        // A card scales from its top left corner, so at half size it needs a shift of a quarter of
        // its width and height to stay centred on the middle place.
        const Point shrunk{middle.x + card->faceWidth / 4, middle.y + card->faceHeight / 4};
        // Card 20 arrives last, after 1 + 0.05 * 20 = 2 seconds, which is before deal begins at
        // 2.5.
        move(i, shrunk, 1 + 0.05 * i)->animate(property::scale, 0.5)->onComplete({this, turnOver});
    }
}

void DrawCardsListCanvas::deal() {
    for (int k = 0; k < CARDS; ++k) {
        // The pile is dealt from its highest number: card 20 goes first, to place 4, and card 0
        // last, to place 0. That one starts after 0.1 * 20 = 2 seconds and lands at 2.3.
        const Ref<Tween> tween = move(CARDS - 1 - k, placeOf(dealingOrder[static_cast<std::size_t>(k)]), 0.3);
        tween->setDelay(0.1 * k);
        if (k == CARDS - 1)
            tween->onComplete({this, &DrawCardsListCanvas::onDealt});
    }
}

void DrawCardsListCanvas::onDealt() {
    // The cards have landed at places that differ from their numbers; card 20 lies at place 4.
    // Face down they look alike, so they can be swapped unseen, and from here on a card's number
    // is its place again, as taps and draws need it.
    for (int i = 0; i < CARDS; ++i)
        _cards[static_cast<std::size_t>(i)]->setPosition(placeOf(i).x, placeOf(i).y);
    _phase = Phase::Drawing;
    dispatchEventWith("startDrawCards");
    // The phase is already Drawing, so drawCard shows these draws instead of keeping them again.
    // They come after the event so that the window is ready to count them and show prices.
    for (const Ref<RoomAction>& action : std::exchange(_early, {}))
        drawCard(action);
}

const UnitRollVO* DrawCardsListCanvas::rewardOf(const std::string& userName) const {
    const auto reward = std::ranges::find(_rewards, userName, [](const auto& one) { return one->userName; });
    return reward == _rewards.end() ? nullptr : reward->get();
}

void DrawCardsListCanvas::onTap(int card) {
    const Value face = _cards[static_cast<std::size_t>(card)]->data();
    if (_phase == Phase::Drawing && !_taken.contains(card) && !_asked.contains(card))
        return dispatchEventWith("playerDrawCard", card);
    if (_phase != Phase::TurnedUp || face.isNull())
        return;
    const auto item = face.as<ItemData>();
    if (!item)
        CardTip::show(face);
    else if (std::ranges::count(silent, item->item_id) == 0)
        ItemTip::show(face, {}, ItemTip::NO_BUTTONS);
}

void DrawCardsListCanvas::ask(int card, bool isPaid) {
    // A card asked for free can still be given away by autoDrawCards, while a paid one counts as
    // taken and is passed over.
    _asked.insert(card);
    if (isPaid)
        _taken.insert(card);
}

void DrawCardsListCanvas::resetDrawCard(int card) {
    // Otherwise the reward has come, or other cards were dealt.
    if (_asked.erase(card) > 0)
        _taken.erase(card);
}

void DrawCardsListCanvas::show(std::size_t reward, int card, const std::string& userName) {
    // Keeps the reward alive, since the next line takes it off the list.
    const Ref<UnitRollVO> shown = _rewards[reward];
    _rewards.erase(_rewards.begin() + static_cast<std::ptrdiff_t>(reward));
    _taken.insert(card);
    _asked.erase(card);
    _cards[static_cast<std::size_t>(card)]->setData(faceOf(*shown, userName));
}

void DrawCardsListCanvas::drawCard(const Ref<RoomAction>& action) {
    // With an empty list there is nothing to wait for, and the search below drops the action.
    if (_phase == Phase::Mixing && !_rewards.empty())
        return _early.push_back(action);
    const auto reward = std::ranges::find(_rewards, action->pos, [](const auto& one) { return one->id; });
    if (reward == _rewards.end() || action->posTarget < 0 || action->posTarget >= CARDS)
        return;
    show(static_cast<std::size_t>(reward - _rewards.begin()), action->posTarget, action->userName);
    dispatchEventWith("drawCardSuccess", action->userName);
}

void DrawCardsListCanvas::autoDrawCards(std::int32_t roomId) {
    _phase = Phase::Placing;
    // The remainder picks one of 21 rows: room 45 gives 45 % 21 = 3 and so row 4. A negative
    // number works too, as abs is taken after the remainder.
    const Ref<LuckyDrawOddsVO> row = DataManager::getLuckyDrawOddsById(std::abs(roomId % CARDS) + 1);
    const std::vector<std::string> wanted = row ? split(row->randPos, "|") : std::vector<std::string>();
    for (std::size_t i = 0; i < _rewards.size();) {
        const std::string userName = _rewards[i]->userName;
        if (userName.empty()) {
            ++i;
            continue;
        }
        int card = i < wanted.size() ? Value(wanted[i]).toInt() : 0;
        // A taken card leads on to the next one, and from 20 back to 0. If none is free, 21 steps
        // end at the first card again, and the reward leaves the list without being shown.
        for (int tries = 0; tries < CARDS && _taken.contains(card); ++tries)
            card = (card + 1) % CARDS;
        if (_taken.contains(card) || card < 0 || card >= CARDS)
            _rewards.erase(_rewards.begin() + static_cast<std::ptrdiff_t>(i));
        else
            show(i, card, userName);
        dispatchEventWith("drawCardSuccess", userName);
        // The list has become shorter, so the search starts over and ends when no named reward is
        // left. If two named ones stand at the front, both want the row's first place: with 5
        // there, the second goes to 6 if that is free.
        i = 0;
    }
    _clock->delayCall({this, &DrawCardsListCanvas::turnUp}, secondsToTurnUp);
}

// Rewards that are left fill the face-down cards by number, in the order of the list and without a
// name. With too few rewards the other cards stay face down, and onTap ignores them.
void DrawCardsListCanvas::turnUp() {
    for (int i = 0; i < CARDS; ++i) {
        LuckyCommonItemRenderer& card = *_cards[static_cast<std::size_t>(i)];
        card.setPrice(0);
        if (card.data().isNull() && !_rewards.empty())
            show(0, i, {});
    }
    _phase = Phase::TurnedUp;
    dispatchEventWith("drawCardsEnd");
}

void DrawCardsListCanvas::setGoldDrawCard(std::int32_t gold) {
    for (const Ref<LuckyCommonItemRenderer>& card : _cards)
        if (card->data().isNull())
            card->setPrice(gold);
}

void DrawCardsListCanvas::dispose() {
    _clock->clear();
    UpdateManager::instance().remove(_clock);
    Control::dispose();
}

}
