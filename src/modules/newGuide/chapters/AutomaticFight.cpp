/*
 * Describes one tutorial chapter as a list of steps: the way to the stage, some talk, then a
 * battle with the automatic button.
 */
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Campaign.h"

namespace game::script {

/// The fifth stage: from now on battles can be left to themselves.
Chapter automaticFight() {
    // Step 18010 only points at the button and ends at a tap; 18012 allows all touches until the
    // battle is over. A defeat leads back to 18002.
    return {
        .number = 18000,
        .next = 19000,
        .steps =
            wayToStage(18000, 4, 10047) +
            std::vector<Step>{
                {.number = 18006, .says = nina("guide-talk1046"), .until = {tap()}},
                {.number = 18008, .says = {.speaker = Speaker::Warrior, .text = "guide-talk1047"}, .until = {tap()}},
                {.number = 18010, .says = nina("guide-talk1048"), .frame = automaticButton(), .until = {tap()}},
                {.number = 18012, .frame = automaticButton(), .touches = Touches::All, .until = {battleOver()}},
                {.number = 18013, .until = {after(0.45)}, .report = 10050},
                {.number = 18014, .frame = exitButton(), .until = {won(), lost(18002)}},
            }};
}

}
