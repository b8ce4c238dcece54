/*
 * Leads the player from the bar entry for cards into the card window, tells him about it, shows a
 * card being dragged towards the deck and has him close the window again. One search through the
 * owned cards decides which card that is, and both the frame of the dragging steps and their slide
 * rest on its answer. Without a usable card these steps lead on to 13006, where the window is
 * closed.
 */
#include "modules/cardSet/CardSetModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/City.h"

namespace game::script {

namespace {

// The same id stands in WaitingCards.cpp, where this card flies to the card entry just before this
// chapter begins. Change both together, or the card looked for here is not the one that was shown.
constexpr int newCard = 16002;
// Taken off the card's x alone: from x = 600 the slide ends at x = 400, at the same height.
constexpr double slideLength = 200;

/// The new card, or any other one when the player has put that into the deck before.
ListCell* cardForDeck() {
    const auto* const owned = dynamic_cast<List*>(view<CardSetModule>()->childByName("owned"));
    if (!owned)
        return nullptr;
    const auto isNew = [](const Ref<ListCell>& cell) {
        const auto card = cell->data().as<CardItemData>();
        return card && card->id == newCard;
    };
    const auto cell = std::ranges::find_if(owned->cells(), isNew);
    // The first cell stands in when the search ran to the end. It may be null, which the next line
    // allows for.
    ListCell* const found = cell == owned->cells().end() ? owned->cellAt(0) : cell->get();
    const auto card = found ? found->data().as<CardItemData>() : nullptr;
    // Whichever cell was taken, its card must be enabled. Null tells wayIntoDeck that there is
    // nothing to drag.
    return card && card->enabled ? found : nullptr;
}

/// It goes to the left.
Slide intoDeck() {
    // Needs a card: call this only while cardForDeck() gives a cell, which the steps ensure by
    // pairing it with wayIntoDeck.
    const ListCell& card = *cardForDeck();
    const Point place = card.localToGlobal({0, 0});
    return {card.data(), place, {place.x - slideLength, place.y}};
}

}

/// The new card goes into the deck.
Chapter deck() {
    const Frame cards{.place = []() -> Place { return {view<CardSetModule>(), {482, 50, 458, 578}}; },
                      .arrow = Arrow::None,
                      .isBlinking = true};
    // The rectangle is the same with or without a card; only the null display object says that the
    // place is missing. The search runs each time the place is asked for, so it follows changes in
    // the list.
    const Frame wayIntoDeck{
        .place = []() -> Place { return {cardForDeck() ? view<CardSetModule>() : nullptr, {80, 280, 800, 340}}; },
        .arrow = Arrow::None,
        .shade = 0};
    // The same drag is shown twice: 13003 explains it and ends with a tap, then 13005 drops the
    // text and waits for the "AddCard" that the player brings about himself.
    return {.number = 13000,
            .next = 14000,
            .steps = {
                {.number = 13000, .frame = barEntry(CARDS), .until = {wentThere()}},
                {.number = 13001, .says = nina("guide-cardSet1"), .frame = cards, .until = {tap()}, .report = 10025},
                {.number = 13003,
                 .says = nina("guide-cardSet2"),
                 .frame = wayIntoDeck,
                 .slide = intoDeck,
                 .until = {tap()},
                 .otherwise = 13006},
                {.number = 13005,
                 .frame = wayIntoDeck,
                 .slide = intoDeck,
                 .until = {on(view<CardSetModule>, "AddCard")},
                 .otherwise = 13006},
                {.number = 13006,
                 .frame = closeButton<CardSetModule>(),
                 .until = {closed<CardSetModule>()},
                 .report = 10026},
                {.number = 13007, .report = 10027},
            }};
}

}
