#include "core/ResourceManager.h"
#include "modules/newGuide/NewGuideModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "modules/newGuide/script/Battles.h"

namespace game::script {

namespace {

constexpr const char* FADED = "Faded";

Callback<> tellFaded() {
    NewGuideView* const layer = view<NewGuideModule>();
    return {layer, [layer] { layer->dispatchEventWith(FADED); }};
}
Cue faded() {
    return on(view<NewGuideModule>, FADED);
}

const Hold darkness{[] { view<NewGuideModule>()->showBlackBackground(tellFaded()); },
                    [] { view<NewGuideModule>()->hideBlackBackground(tellFaded()); }};

Hold storyText(const char* key) {
    return {[key] { view<NewGuideModule>()->showBlurText(text(key)); }, [] { view<NewGuideModule>()->hideBlurText(); }};
}
const Hold struggleOfTheGods = storyText("guide-talk1019");
const Hold ascentOfThePlayer = storyText("guide-talk1020");

std::vector<Cue> cardEndsTurn() {
    return {inBattle("OtherRound"), refused(model<BattleModule>)};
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

                {.number = 10010, .does = {placeCard(0, 3)}, .until = cardJoins()},
                {.number = 10011, .until = {after(0.8)}, .report = 10002},
                {.number = 10012, .does = {placeCard(1, 3)}, .until = cardJoins()},
                {.number = 10013, .until = {after(0.8)}, .report = 10004},
                {.number = 10014, .does = {placeCard(0, 1)}, .until = cardJoins()},
                {.number = 10015, .until = {after(0.8)}, .report = 10006},
                {.number = 10016, .does = {placeCard(1, 1)}, .until = cardEndsTurn()},

                {.number = 10017,
                 .holds = {&pausedBattle},
                 .says = devil("guide-talk1011"),
                 .until = {tap()},
                 .report = 10008},
                {.number = 10018, .until = {inBattle("OwnRound")}},
                {.number = 10019, .says = valkyrie("guide-talk1013"), .until = {tap()}},
                {.number = 10020, .does = {placeCard(0, 6)}, .until = cardEndsTurn()},
                {.number = 10021,
                 .holds = {&pausedBattle},
                 .says = devil("guide-talk1015"),
                 .until = {tap()},
                 .report = 10010},
                {.number = 10022, .until = {inBattle("OwnRound")}},
                {.number = 10023, .says = {.speaker = Speaker::Archangel, .text = "guide-talk1016"}, .until = {tap()}},
                {.number = 10024, .does = {placeCard(1, 3)}, .until = cardEndsTurn()},
                {.number = 10025, .holds = {&pausedBattle}, .says = devil("guide-talk1017"), .until = {tap()}},

                {.number = 10026, .until = {battleOver()}},
                {.number = 10027, .until = {after(0.45)}},
                {.number = 10028, .frame = exitButton(), .until = {won(), lost()}},
                {.number = 10029, .holds = {&darkness}, .until = {faded()}, .report = 10011},
                {.number = 10030, .holds = {&darkness, &struggleOfTheGods}, .until = {tap()}},
                {.number = 10031, .holds = {&darkness, &ascentOfThePlayer}, .until = {tap()}},
                {.number = 10032, .until = {faded()}},
            }};
}

}
