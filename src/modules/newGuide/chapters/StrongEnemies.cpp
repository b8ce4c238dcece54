/*
 * Brings the player to the stage, explains the enemies while the battle is paused, then has him
 * place two cards and leaves the rest of the fight to him. The steps are joined from wayToStage,
 * the list written here and fightOn. Their numbers are also the targets of jumps, so whoever
 * renumbers a step must change the places that lead to it as well.
 */
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Campaign.h"

namespace game::script {

namespace {

// Picks the unit that 14008 points at. If there is none, the chapter goes on at 14010 without its
// tip.
constexpr int archer = 16003;

}

/// The third stage: archers reach further, and one enemy is stronger than the others.
Chapter strongEnemies() {
    // Stages count from 0, so the third is 2. Step 14010 closes the tip itself, as it is reached
    // both from 14009 and, with no tip open, directly from 14008. A first card that was not placed
    // goes through 14021, which only reports and returns to 14019; the second goes straight back
    // to 14023. A defeat leads to 14002, among the steps of wayToStage.
    return {.number = 14000,
            .next = 15000,
            .steps =
                wayToStage(14000, 2, 10028) +
                std::vector<Step>{
                    {.number = 14006, .holds = {&pausedBattle}, .says = nina("guide-talk1040"), .until = {tap()}},
                    {.number = 14008,
                     .holds = {&pausedBattle},
                     .frame = unit(archer),
                     .until = {unitTipShown()},
                     .otherwise = 14010},
                    {.number = 14009,
                     .holds = {&pausedBattle, &unitTip},
                     .until = {tap(), unitTipClosed()},
                     .report = 10031},
                    {.number = 14010,
                     .holds = {&pausedBattle},
                     .does = {closeUnitTip},
                     .says = nina("guide-talk1041", "9"),
                     .until = {tap()}},
                    {.number = 14012, .holds = {&pausedBattle}, .says = hero("guide-talk1042", "6"), .until = {tap()}},
                    {.number = 14014, .touches = Touches::All, .until = {inBattle("OwnRound")}},
                    {.number = 14015, .does = {closeGraveyard}, .says = nina("guide-talk1043", "7"), .until = {tap()}},
                    {.number = 14017, .says = nina("guide-talk1044", "12"), .until = {tap()}},

                    {.number = 14019, .frame = handCard(0), .slide = toCell(0, 0, 3), .until = {cardPickedUp()}},
                    {.number = 14020, .frame = cell(0, 3), .until = cardPlaced(14022, 14021), .report = 10032},
                    {.number = 14021, .next = 14019, .report = 10033},
                    {.number = 14022, .until = cardJoins(14019)},

                    {.number = 14023,
                     .frame = handCard(0),
                     .slide = toCell(0, 1, 3),
                     .until = {cardPickedUp()},
                     .report = 10034},
                    {.number = 14024, .frame = cell(1, 3), .until = cardPlaced(14026, 14023), .report = 10035},

                    fightOn(14026),
                    {.number = 14027, .until = {after(0.45)}, .report = 10036},
                    {.number = 14028, .frame = exitButton(), .until = {won(), lost(14002)}},
                    {.number = 14029, .does = {closeWindows}, .until = {celebrated()}, .isCheckpoint = true},
                }};
}

}
