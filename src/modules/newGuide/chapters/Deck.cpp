#include "modules/cardSet/CardSetModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/City.h"

namespace game::script {

namespace {

constexpr int newCard = 16002;
constexpr double slideLength = 200;

/// An area of the deck editor.
FindPlace area(const Rectangle& area) {
    return [area]() -> Place { return {view<CardSetModule>(), area}; };
}

/// The new card goes to the left, into the deck.
Slide intoDeck() {
    const auto& owned = dynamic_cast<List&>(*view<CardSetModule>()->childByName("owned"));
    const auto isNew = [](const Ref<ListCell>& cell) {
        const auto card = cell->data().as<CardItemData>();
        return card && card->id == newCard;
    };
    const auto cell = std::ranges::find_if(owned.cells(), isNew);
    if (cell == owned.cells().end())
        return {};
    const Point place = (*cell)->localToGlobal({0, 0});
    return {(*cell)->data(), place, {place.x - slideLength, place.y}};
}

}

/// The new card goes into the deck.
Chapter deck() {
    const Frame cards{.place = area({482, 50, 458, 578}), .arrow = Arrow::None, .isBlinking = true};
    const Frame wayIntoDeck{.place = area({80, 280, 800, 340}), .arrow = Arrow::None, .shade = 0};
    return {
        .number = 13000,
        .next = 14000,
        .steps = {
            {.number = 13000, .frame = barEntry(CARDS), .until = {wentThere()}},
            {.number = 13001, .says = nina("guide-cardSet1"), .frame = cards, .until = {tap()}, .report = 10025},
            {.number = 13003,
             .says = nina("guide-cardSet2"),
             .frame = wayIntoDeck,
             .slide = intoDeck,
             .until = {tap()}},
            {.number = 13005, .frame = wayIntoDeck, .slide = intoDeck, .until = {on(view<CardSetModule>, "AddCard")}},
            {.number = 13006,
             .frame = closeButton<CardSetModule>(),
             .until = {closed<CardSetModule>()},
             .report = 10026},
            {.number = 13007, .report = 10027},
        }};
}

}
