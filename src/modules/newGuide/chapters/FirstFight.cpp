/*
 * Starts a battle straight from the map's fight window and then takes turns between waiting for a
 * battle event and explaining what has just happened. The steps that wait for an event leave the
 * battle running, because walking and striking must go on for the event to come; the talks between
 * them hold it paused. After the battle come the stars, a short wait and the exit button.
 */
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "modules/map/MapModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Battles.h"
#include "platform/PlatformManager.h"

namespace game::script {

namespace {

/// The campaign's first stage, without the way there.
void beginFirstStage() {
    // The event goes out on the window that offers the fight, with the stage's data filled in here
    // instead of by a choice of the player. The mapID is cleared only after the dispatch, so that
    // a value set by a listener during it does not remain.
    view<MapModule>()->fightNpcWin->dispatchEventWith(
        "fightNpc", Value::dictionary({{"hero_order_id", 162001}, {"type_army", 1}, {"map_id", 160001}}));
    // Nina tells of this fight herself; the stage's own story would cover the hand.
    BattleInfoData::current().mapID = 0;
}

// Runs before the battle is requested in step 11000. A player who is at any level but 1 by then
// sends neither of the two events.
void trackFirstLevel() {
    if (DataManager::userData->level != 1)
        return;
    PlatformManager::tracking().event("LV.1", "level_1");
    PlatformManager::tracking().event("level_achieved", "1");
}

}

/// The player places his first soldier and sees how it walks, strikes and is struck.
Chapter firstFight() {
    // What was won lies where she usually speaks.
    const Line starsOfCards{.text = "guide-cardLevel", .course = "10", .isLow = true};
    // Steps 11006 to 11009 can repeat: both cardPlaced and cardJoins are given 11006, where the
    // card is picked up anew. Each waiting step uses up one event, so equal steps in a row count
    // them: the two "HitComplete" are the soldier's blow and the one he takes, and 11018 with
    // 11019 let two of the player's rounds begin before Nina speaks again. Unlike in the later
    // stages, lost() names no step to return to.
    return {.number = 11000,
            .next = 12000,
            .steps = {
                {.number = 11000, .does = {trackFirstLevel, beginFirstStage}, .until = battleBegins()},
                {.number = 11001, .holds = {&pausedBattle}, .says = nina("guide-talk1021"), .until = {tap()}},
                {.number = 11002,
                 .holds = {&pausedBattle},
                 .says = nina("guide-talk1022"),
                 .until = {tap()},
                 .report = 10012},
                {.number = 11003, .until = {inBattle("OwnRound")}},
                {.number = 11004, .says = nina("guide-talk1023"), .until = {tap()}, .report = 10013},
                {.number = 11005, .says = nina("guide-talk1026"), .until = {tap()}},

                {.number = 11006, .frame = handCard(0), .slide = toCell(0, 0, 3), .until = {cardPickedUp()}},
                {.number = 11007, .frame = cell(0, 3), .until = cardPlaced(11009, 11006)},
                {.number = 11009, .until = cardJoins(11006)},

                {.number = 11010, .holds = {&pausedBattle}, .says = nina("guide-talk1027"), .until = {tap()}},
                {.number = 11011, .holds = {&pausedBattle}, .says = nina("guide-talk1028", "2"), .until = {tap()}},
                {.number = 11012, .until = {inBattle("WalkComplete")}},
                {.number = 11013, .holds = {&pausedBattle}, .says = nina("guide-talk1029", "3"), .until = {tap()}},
                {.number = 11014, .until = {inBattle("HitComplete")}},
                {.number = 11015, .holds = {&pausedBattle}, .says = nina("guide-talk1030", "4"), .until = {tap()}},
                {.number = 11016, .until = {inBattle("HitComplete")}},
                {.number = 11017, .holds = {&pausedBattle}, .says = nina("guide-talk1031", "5"), .until = {tap()}},
                {.number = 11018, .until = {inBattle("OwnRound")}},
                {.number = 11019, .until = {inBattle("OwnRound")}},
                {.number = 11020,
                 .holds = {&pausedBattle},
                 .says = nina("guide-talk1032"),
                 .until = {tap()},
                 .report = 10014},

                {.number = 11021, .touches = Touches::All, .until = {battleOver()}, .report = 10015},
                {.number = 11022, .says = starsOfCards, .until = {tap()}},
                {.number = 11023, .until = {after(0.45)}},
                {.number = 11024, .frame = exitButton(), .until = {won(), lost()}},
            }};
}

}
