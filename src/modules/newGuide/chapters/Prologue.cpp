/*
 * Plays a whole battle by itself, then darkens the screen and shows two story texts that the
 * player taps away. Talks mostly hold the battle paused, and between them the steps wait for a
 * round to begin or place a card. The guide's own view serves as the channel for what the battle
 * does not tell: the end of a fade and a card that could not be placed are both dispatched on it
 * and awaited there.
 */
#include "core/ResourceManager.h"
#include "modules/newGuide/NewGuideModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Battles.h"

namespace game::script {

namespace {

// Sent by tellFaded() and awaited by faded() on the same view. With different names, steps 10003,
// 10029 and 10032 would wait in vain.
constexpr const char* FADED = "Faded";

// Used for fading in and fading out alike, so the event does not say which of them ended. That
// follows from the waiting step: 10029 holds the darkness and waits for black, 10003 and 10032
// have let it go and wait for the picture.
Callback<> tellFaded() {
    NewGuideView* const layer = view<NewGuideModule>();
    return {layer, [layer] { layer->dispatchEventWith(FADED); }};
}
Cue faded() {
    return on(view<NewGuideModule>, FADED);
}

// The first function runs when the hold begins, the second when it is let go. Steps 10029 to 10031
// each list it, so that the screen stays dark behind both texts.
const Hold darkness{[] { view<NewGuideModule>()->showBlackBackground(tellFaded()); },
                    [] { view<NewGuideModule>()->hideBlackBackground(tellFaded()); }};

// The text is looked up when the hold begins, not while the constants below are built at program
// start. Only the pointer is kept until then, so the key must last as long as the hold, as a
// literal does.
Hold storyText(const char* key) {
    return {[key] { view<NewGuideModule>()->showBlurText(text(key)); }, [] { view<NewGuideModule>()->hideBlurText(); }};
}
// Steps refer to holds by address. These therefore live at namespace level; a hold made inside
// prologue() would be gone before its step runs.
const Hold struggleOfTheGods = storyText("guide-talk1019");
const Hold ascentOfThePlayer = storyText("guide-talk1020");

/// Nobody drags it: the first card of the hand goes to the cell.
Step placing(int number, int row, int column, const char* event) {
    // Without a card on the cell the awaited battle event might never come, so the failure gets an
    // event of its own, which leads to WAY_OUT. It is sent while the step's action runs, and is
    // heard only if the cues are listening by then.
    constexpr const char* noCard = "NoCard";
    const auto place = [=] {
        if (!placeCard(row, column))
            view<NewGuideModule>()->dispatchEventWith(noCard);
    };
    return {.number = number,
            .does = {place},
            .until = {inBattle(event), refused(model<BattleModule>), on(view<NewGuideModule>, noCard, WAY_OUT)}};
}

Line valkyrie(const char* text) {
    return {.speaker = Speaker::Valkyrie, .text = text};
}
Line devil(const char* text) {
    return {.speaker = Speaker::Devil, .text = text};
}

}

/// Gods and demons fight, and the player only watches: the guide places the cards.
Chapter prologue() {
    // The event given to placing() depends on what follows. The first three cards of the opening
    // round wait for "JoinAction" and then 0.8 more, so that they enter one after the other; the
    // last card of a round waits for "OtherRound", when the turn has passed to the enemy. Winning
    // and losing both end 10028, as the outcome does not matter here.
    return {.number = 10000,
            .next = 11000,
            .steps = {
                {.number = 10000,
                 .does = {[] { model<NewGuideModule>()->beginPrologue(); }},
                 .until = {on(battleModule, "BattleStart"), refused(model<NewGuideModule>)}},
                {.number = 10001,
                 .holds = {&pausedBattle, &darkness},
                 .says = {.speaker = Speaker::Valkyrie, .text = "guide-talk1001", .isCentered = true},
                 .until = {tap()}},
                {.number = 10003, .holds = {&pausedBattle}, .until = {faded()}},
                {.number = 10004, .holds = {&pausedBattle}, .says = valkyrie("guide-talk1002"), .until = {tap()}},
                {.number = 10006, .until = {inBattle("OtherRound")}},
                {.number = 10007, .holds = {&pausedBattle}, .says = devil("guide-talk1003"), .until = {tap()}},
                {.number = 10008, .until = {inBattle("OwnRound")}},
                {.number = 10009, .says = valkyrie("guide-talk1007"), .until = {tap()}},

                placing(10010, 0, 3, "JoinAction"),
                {.number = 10011, .until = {after(0.8)}, .report = 10002},
                placing(10012, 1, 3, "JoinAction"),
                {.number = 10013, .until = {after(0.8)}, .report = 10004},
                placing(10014, 0, 1, "JoinAction"),
                {.number = 10015, .until = {after(0.8)}, .report = 10006},
                placing(10016, 1, 1, "OtherRound"),

                {.number = 10017,
                 .holds = {&pausedBattle},
                 .says = devil("guide-talk1011"),
                 .until = {tap()},
                 .report = 10008},
                {.number = 10018, .until = {inBattle("OwnRound")}},
                {.number = 10019, .says = valkyrie("guide-talk1013"), .until = {tap()}},
                placing(10020, 0, 6, "OtherRound"),
                {.number = 10021,
                 .holds = {&pausedBattle},
                 .says = devil("guide-talk1015"),
                 .until = {tap()},
                 .report = 10010},
                {.number = 10022, .until = {inBattle("OwnRound")}},
                {.number = 10023, .says = {.speaker = Speaker::Archangel, .text = "guide-talk1016"}, .until = {tap()}},
                placing(10024, 1, 3, "OtherRound"),
                {.number = 10025, .holds = {&pausedBattle}, .says = devil("guide-talk1017"), .until = {tap()}},

                {.number = 10026, .until = {battleOver()}},
                {.number = 10027, .until = {after(0.45)}},
                {.number = 10028, .frame = exitButton(), .until = {won(), lost()}},
                {.number = 10029, .holds = {&darkness}, .until = {faded()}, .isCheckpoint = true, .report = 10011},
                {.number = 10030, .holds = {&darkness, &struggleOfTheGods}, .until = {tap()}},
                {.number = 10031, .holds = {&darkness, &ascentOfThePlayer}, .until = {tap()}},
                {.number = 10032, .until = {faded()}},
            }};
}

}
