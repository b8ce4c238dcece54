/*
 * Builds the steps from the city's campaign button to the start of a fight. The chapter must be on
 * screen before a stage can be chosen, and the stage's dialog before its fight button is looked
 * up; steps that wait for a screen or the server stand between the taps. Refused requests lead out
 * of the script.
 */
#include "modules/newGuide/script/Campaign.h"

#include "data/CityKeys.h"
#include "data/FeatureLinks.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/map/BuyOrderWin.h"
#include "ui/loading/LoadServiceBar.h"

namespace game::script {

namespace {

DisplayObject* chapterWindow() {
    return view<MapModule>()->warpathWin.get();
}

DisplayObject* stageDialog() {
    return view<MapModule>()->fightNpcWin.get();
}

}

const Hold awaitedChapter{[] { LoadServiceBar::instance().show(); }, [] { LoadServiceBar::instance().hide(); }};

void openCampaign() {
    // Must be set before the map opens, so that the choice of chapter is in place by then.
    FeatureLinks::current().mapOpening = FeatureLinks::MapOpening::Newest;
    ModuleManager::openByClass<MapModule>(false);
}

std::vector<Cue> chapterShown() {
    return {shown(chapterWindow), refused(model<MapModule>)};
}

// Uses four step numbers from `step` on and two report numbers from `firstReport` on; keep them
// free in the calling chapter.
std::vector<Step> wayFromChapter(int step, int stage, int firstReport, int unlessThere) {
    return {
        {.number = step,
         .frame = {.place = [stage]() -> Place {
             // A stage that the chapter lacks gives an empty place, for which `otherwise` names
             // the step to go to. A cell 100 wide is framed from -10 to 110.
             DisplayObject* const cell = view<MapModule>()->warpathWin->stageCell(stage);
             // Long names are wider than the cell.
             return cell ? Place{cell, {-10, 0, cell->width() + 20, cell->height()}} : Place{};
         }},
         .until = {on(chapterWindow, "openFightWin")},
         .otherwise = unlessThere},
        {.number = step + 1, .until = {shown(stageDialog), refused(model<MapModule>)}, .report = firstReport},
        {.number = step + 2,
         .frame = {.place = [] { return view<MapModule>()->fightNpcWin->fightBtn.get(); }},
         .until = {on(stageDialog, "fightNpc")}},
        {.number = step + 3, .until = battleBegins(), .report = firstReport + 1},
    };
}

// With chapter 300 and first report 40, the steps are 300 to 305, and 301, 303 and 305 report 40,
// 41 and 42.
std::vector<Step> wayToStage(int chapter, int stage, int firstReport, int unlessThere) {
    return std::vector<Step>{
               {.number = chapter,
                .frame = {.place = cityButton(CityKeys::campaign), .arrow = Arrow::Falling},
                .until = {wentThere()}},
               {.number = chapter + 1,
                .holds = {&awaitedChapter},
                .does = {openCampaign},
                .until = chapterShown(),
                .report = firstReport},
           } +
           wayFromChapter(chapter + 2, stage, firstReport + 1, unlessThere);
}

DisplayObject* helpToFight() {
    // When both are on stage, the purchase window wins over the deck.
    if (BuyOrderWin::instance().isOnStage())
        return &BuyOrderWin::instance();
    View* const deck = ModuleManager::getViewByName(CardSetModule::NAME);
    return deck && deck->isOnStage() ? deck : nullptr;
}

}
