/*
 * Builds three chapters as lists of steps, each naming what is said or pointed at and the cues
 * that end it. All three begin with the four steps of wayToAdventure() and join their own behind
 * them. Windows, buttons and event sources are handed over as functions, because the lists are
 * built without the windows and look them up when a step runs. Where a step waits for a model's
 * result, refused() stands beside it as a second cue.
 */
#include "data/CityKeys.h"
#include "modules/adventure/AdventureModule.h"
#include "modules/astrology/AstrologyModule.h"
#include "modules/fish/FishModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Campaign.h"
#include "modules/trade/TradeModule.h"

/// Chapters about what lies behind the city's adventures.
namespace game::script {

namespace {

/// The first four steps: from the announcement to the button of the feature.
std::vector<Step> wayToAdventure(int chapter, const char* announcement,
                                 CustomButton* (AdventureView::*button)() const) {
    // The numbers are counted from the chapter's: 26000 gives 26000 to 26003, so a caller's own
    // steps must start at chapter + 4. The button is a pointer to a member of AdventureView, which
    // lets one function serve all three features.
    return {
        {.number = chapter, .says = nina(announcement), .until = {tap()}},
        {.number = chapter + 1, .frame = {.place = cityButton(CityKeys::adventures)}, .until = {wentThere()}},
        {.number = chapter + 2,
         .until = {on(model<AdventureModule>, "openAdventureResult"), refused(model<AdventureModule>)}},
        {.number = chapter + 3,
         .frame = {.place = in<AdventureModule>(button), .arrow = Arrow::Up},
         .until = {sentThere()}},
    };
}

// Asked anew at each call, so a step gets the window that exists when it runs and keeps no pointer
// to an earlier one.
TradeWin* caravans() {
    return view<TradeModule>()->tradeWin();
}
TradePopup* caravanQuestion() {
    return caravans()->tradePopup();
}

AstrologyWin* stars() {
    return view<AstrologyModule>()->astrologyWin();
}
// A function of its own because step 28010 needs it twice, as the place to point at and as the
// source of "triggered".
CustomButton* collectButton() {
    return stars()->btnClean();
}
/// The player divines once: the request, then the result.
std::vector<Step> divine(int number) {
    // Takes up two numbers, so divine(28005) fills 28005 and 28006. The request is heard from the
    // view and the result from the model, so the second step covers the time in between.
    return {
        {.number = number,
         .frame = {.place = [] { return stars()->btnAstrology(); }},
         .until = {on(view<AstrologyModule>, "divineDealRequest")}},
        {.number = number + 1,
         .until = {on(model<AstrologyModule>, "divineDealResult"), refused(model<AstrologyModule>)}},
    };
}

FishButtomCanvas* fryStrip() {
    return view<FishModule>()->fishButtomCanvas();
}
List* fry() {
    return fryStrip()->lstFishFry();
}

}

/// The player sends his first caravan.
Chapter caravan() {
    // Step 26006 asks the popup for its button, so it has to follow 26005, which ends when the
    // window announces that popup. The chapter is over only when the trade module has closed.
    return {.number = 26000,
            .gate = CityKeys::caravansGate,
            .steps = wayToAdventure(26000, "guide-trade1", &AdventureView::btnTrade) +
                     std::vector<Step>{
                         {.number = 26004, .until = {shown(caravans)}},
                         {.number = 26005,
                          .frame = {.place = [] { return caravans()->btnStart(); }, .shade = 0},
                          .until = {on(caravans, "ShowTradePopup")}},
                         {.number = 26006,
                          .frame = leavingBy([] { return caravanQuestion()->buyBtn(); }),
                          .until = {on(caravanQuestion, "start")}},
                         {.number = 26007, .says = nina("guide-trade2"), .until = {tap()}},
                         {.number = 26008,
                          .frame = leavingBy([] { return caravans()->closeButton(); }),
                          .until = {closed<TradeModule>()}},
                     }};
}

/// The player divines twice and collects what the stars gave.
Chapter divination() {
    // An arrow would lie on what she says.
    const Frame secondStar{.place = [] { return stars()->arrAstrologyItemRenderer()[1].get(); },
                           .arrow = Arrow::None,
                           .shade = 0,
                           .isBlinking = true};
    // The pieces are joined in the order of their numbers: 28000 to 28003 for the way, 28004 for
    // the tab, 28005 and 28006 for the first divination, 28007 for the talk, 28008 and 28009 for
    // the second, then 28010 to 28012. A longer piece would run into the numbers of the next.
    // secondStar reads the item at index 1, so the window must have at least two by step 28007.
    return {.number = 28000,
            .gate = CityKeys::astrals,
            .steps =
                wayToAdventure(28000, "guide-astrology1", &AdventureView::btnAstrology) +
                std::vector<Step>{{.number = 28004, .does = {openTab<AstrologyModule>(0)}, .until = {shown(stars)}}} +
                divine(28005) +
                std::vector<Step>{
                    {.number = 28007, .says = nina("guide-astrology2"), .frame = secondStar, .until = {tap()}}} +
                divine(28008) +
                std::vector<Step>{
                    {.number = 28010, .frame = leavingBy(collectButton), .until = {on(collectButton, "triggered")}},
                    {.number = 28011, .says = nina("guide-astrology3"), .until = {tap()}},
                    {.number = 28012, .frame = closeButton<AstrologyModule>(), .until = {closed<AstrologyModule>()}},
                }};
}

/// The player chooses and buys his first fry.
Chapter aquarium() {
    // The catalogue may have arrived before step 29004 begins to listen, and then its event is
    // already past. This check lets the chapter go on to 29005 as soon as the collection holds a
    // single entry.
    const auto isCatalogueKnown = [] { return model<FishModule>()->allBaseFishCollection()->length() > 0; };
    // Step 29005 clears the selection because 29006 waits for "change": if the first fry were
    // already selected, tapping it would change nothing and the chapter would stand still. 29007
    // can then point at the data of the chosen fry.
    return {
        .number = 29000,
        .gate = CityKeys::aquariumGate,
        .steps =
            wayToAdventure(29000, "guide-fish1", &AdventureView::btnFish) +
            std::vector<Step>{
                {.number = 29004,
                 .until = {on(model<FishModule>, "GetBaseFishInfoResult"), when(isCatalogueKnown, 29005),
                           refused(model<FishModule>)}},
                {.number = 29005,
                 .does = {[] { fry()->setSelectedIndex(-1); }},
                 .says = nina("guide-fish2"),
                 .until = {tap()}},
                {.number = 29006, .frame = {.place = [] { return fry()->cellAt(0); }}, .until = {on(fry, "change")}},
                {.number = 29007,
                 .says = nina("guide-fish3"),
                 .frame = {.place = [] { return fryStrip()->cavsFishData(); }, .shade = 0},
                 .until = {tap()}},
                {.number = 29008,
                 .frame = {.place = [] { return fryStrip()->btnBuyFishFry(); }},
                 .until = {on(fryStrip, "BuyFishFryRequest")}},
                {.number = 29009, .says = nina("guide-fish4"), .until = {tap()}},
            }};
}

}
