/*
 * Describes one long chapter, in which cards are dissolved and one is evolved, and two short ones
 * that lead to a newly opened tab. Small lookup functions give the steps their windows, cards and
 * event sources at the moment they are needed. The long chapter first sets single picking and
 * narrows the card lists, then points at the first card that fits. Where no card fits, the lookups
 * answer with null or an empty slide.
 */
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "modules/alchemy/AlchemyModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/City.h"

/// Chapters about the tabs of the alchemy.
namespace game::script {

namespace {

// The values are the tab indexes given to openTab() and tabButton(), so they must follow the order
// of the tabs. Index 3 is left out, hence the explicit 4.
enum Tab { Dissolving, Evolving, Awakening, LuckShop = 4 };

Frame laboratory() {
    return {.place = [] { return building(CityKeys::alchemy); }, .depth = 40};
}

// This getter and those below lend pointers out of the views' references. Steps keep the
// functions, not the pointers.
DecomposeWin* dissolving() {
    return view<AlchemyModule>()->decomposeView->decomposeWin().get();
}
DecomposeCardsCanvas* dissolvingSlots() {
    return dissolving()->decomposeCardsCanvas().get();
}
EvolutionWin* evolving() {
    return view<AlchemyModule>()->evolutionView->evolutionWin().get();
}
EvolutionMainCardCanvas* evolvingBox() {
    return evolving()->evolutionMainCardCanvas().get();
}
EvolutionModel* evolution() {
    return model<AlchemyModule>()->evolutionModel.get();
}

/// One copy at a tap, as the guide counts them.
void takeSingleCards() {
    // This writes to the shared settings, so it holds beyond the step that calls it.
    DataManager::settingData->isBatch = false;
}

/// Cards of one star, of every kind.
template <auto window>
void showPoorCards() {
    // The window is a template argument, so showPoorCards<dissolving> is a plain function without
    // parameters and fits into a step's `does`. Each window used here needs a resetPick() that
    // takes three numbers.
    window()->resetPick(1, 0, 0);
}

// A null cell marks the end of the list. Cells without card data are passed over: with an empty
// cell, an unfit card and a fit one, the third is returned.
ListCell* firstOf(const List& cards, bool (*isFit)(const CardItemData&)) {
    for (int i = 0; ListCell* const cell = cards.cellAt(i); ++i)
        if (const auto card = cell->data().as<CardItemData>(); card && isFit(*card))
            return cell;
    return nullptr;
}
/// One whose copies do not all lie in the slots already.
ListCell* firstToDissolve() {
    return firstOf(*dissolving()->allCardList(), [](const CardItemData& card) { return card.enabled; });
}
// Asks the window's own rule, so the guide points at a card that canEvolve() accepts.
ListCell* firstToEvolve() {
    return firstOf(evolving()->cardPcikCanvas()->allCardList(), &EvolutionWin::canEvolve);
}
// Card and box lie in different containers, so both ends are turned into global points. The target
// is lowered by titleHeight: with a title of 30, an unscaled box at (500, 200) gives (500, 230).
// If the card or the box is missing, the slide is empty.
Slide intoBox() {
    const ListCell* const card = firstToEvolve();
    const DisplayObject* const box = evolvingBox()->childByName("smelt_dangqian");
    if (!card || !box)
        return {};
    return {card->data(), card->localToGlobal({0, 0}), box->localToGlobal({0, EvolutionItemRenderer::titleHeight})};
}

/// A tab that has become open to the player: he finds it.
Chapter newTab(int number, const char* gate, const char* announcement, Tab tab, std::function<DisplayObject*()> page) {
    // Uses four numbers, so 25000 runs to 25003. The gate opens with the step that points at the
    // building, not with the announcement, and the last step ends when the given page is shown.
    return {.number = number,
            .gate = gate,
            .endsQuietly = true,
            .steps = {{.number = number, .says = nina(announcement), .until = {tap()}},
                      {.number = number + 1, .opensGate = true, .frame = laboratory(), .until = {wentThere()}},
                      {.number = number + 2, .until = {shown(view<AlchemyModule>)}},
                      {.number = number + 3,
                       .frame = {.place = tabButton<AlchemyModule>(tab), .arrow = Arrow::Up, .shade = 0},
                       .until = {shown(std::move(page))}}}};
}

}

/// The player dissolves four cards, and evolves one with what they gave.
Chapter alchemy() {
    // Shared by four steps, yet it can point at another card each time, because firstToDissolve()
    // searches again whenever it is asked.
    const Frame firstCard{.place = firstToDissolve};
    // A whole area of the window instead of one card, since the drag starts at a card and ends at
    // the box. Without a card that can evolve there is no place.
    const Frame evolutionTable{
        .place = []() -> Place { return {firstToEvolve() ? evolving() : nullptr, {70, 65, 800, 340}}; },
        .arrow = Arrow::None,
        .shade = 0};
    const Cue cardAdded = on(dissolving, "addCardDecompose");
    // Up to four cards are put into the slots, in 24004 and 24006 to 24008. The player may run out
    // of them, so the last three name 24009, the dissolve button, in `otherwise`. The pause of one
    // second in 24010 stands between dissolving and the move to the next tab. Step 24015 waits
    // until the success window is closed or the model refuses.
    return {.number = 24000,
            .gate = CityKeys::alchemy,
            .steps = {
                {.number = 24000, .says = nina("guide-alchemy"), .until = {tap()}},
                {.number = 24001,
                 .does = {takeSingleCards},
                 .opensGate = true,
                 .frame = laboratory(),
                 .until = {wentThere()}},
                {.number = 24002, .does = {openTab<AlchemyModule>(Dissolving)}, .until = {shown(dissolving)}},
                {.number = 24003, .says = nina("guide-decompose1"), .until = {tap()}},
                {.number = 24004, .does = {showPoorCards<dissolving>}, .frame = firstCard, .until = {cardAdded}},
                {.number = 24005, .says = nina("guide-decompose2"), .until = {tap()}},
                {.number = 24006, .frame = firstCard, .until = {cardAdded}, .otherwise = 24009},
                {.number = 24007, .frame = firstCard, .until = {cardAdded}, .otherwise = 24009},
                {.number = 24008, .frame = firstCard, .until = {cardAdded}, .otherwise = 24009},
                {.number = 24009,
                 .frame = {.place = [] { return dissolvingSlots()->btnDecompose().get(); }},
                 .until = {on(dissolvingSlots, "CardExpDecompose")}},
                {.number = 24010, .until = {after(1)}},

                {.number = 24011,
                 .frame = {.place = tabButton<AlchemyModule>(Evolving), .arrow = Arrow::Up, .shade = 0},
                 .until = {shown(evolving)}},
                {.number = 24012, .says = nina("guide-evolution1"), .until = {tap()}},
                {.number = 24013,
                 .does = {showPoorCards<evolving>},
                 .frame = evolutionTable,
                 .slide = intoBox,
                 .until = {on(evolving, "AddMainCard")}},
                {.number = 24014,
                 .frame = {.place = [] { return evolvingBox()->btnEvolution().get(); }},
                 .until = {on(evolvingBox, "EvolutionCardRequest")}},
                {.number = 24015, .until = {on(evolving, "CloseEvolutionSucc"), refused(evolution)}},
                {.number = 24016, .says = nina("guide-evolution2"), .until = {tap()}},
            }};
}

// Ends when smeltingView is shown, which is the page expected behind tab index 4.
Chapter luckShop() {
    return newTab(25000, CityKeys::luckShop, "guide-luck-shop", LuckShop,
                  in<AlchemyModule>(&AlchemyView::smeltingView));
}

// Takes the numbers 27000 to 27003 and leads to tab index 2.
Chapter awakening() {
    return newTab(27000, CityKeys::awakening, "guide-wake", Awakening, in<AlchemyModule>(&AlchemyView::awakenView));
}

}
