/*
 * Units are brought onto the field and moved about it here. A joining unit's card first flies to
 * the cell, or a short pause takes its place, and then the unit is placed. Walking and flying
 * leave the movement to the formation and hold `playing` until the unit reports that it has
 * arrived.
 */
#include "data/DataManager.h"
#include "modules/battle/actions/Actions.h"

namespace game::actions {

namespace {

void place(Playback& on, const Action& action, const Ref<Playing>& playing) {
    const Ref<CardData> card = DataManager::tables.cardMap.find(action->id);
    // A card that is not in the tables gets the effect of level 1.
    Animation* const arrival = on.effect->showJoinEffect(Playback::cellOf(*action), card ? card->lv : 1);
    on.formation->joinAction(action);
    // What the arrival does to others starts 0.3 seconds later, and `playing` is not held for it.
    if (!action->df_list.empty())
        on.after(0.3, [&on, action] { playTargets(on, action->df_list); });
    on.dispatchEventWith("JoinAction");
    // The callback has nothing to do: by holding `playing` it keeps the next action waiting until
    // the effect is complete.
    if (arrival && playing)
        on.at(arrival, "complete", [playing] {});
}

// Without a unit nothing keeps `playing`, so the next action follows at once and no "WalkComplete"
// is sent.
void arrive(Playback& on, BattleRoleAnimation* unit, const Ref<Playing>& playing) {
    if (unit)
        on.at(unit, Animation::MOVE_COMPLETE, [&on, playing] { on.dispatchEventWith("WalkComplete"); });
}

}

void join(Playback& on, const Action& action, const Ref<Playing>& playing) {
    const auto onArrived = [&on, action, playing] { place(on, action, playing); };
    // Only a card from the player's own hand can fly. Otherwise the unit appears after half a
    // second by the clock, whatever the battle's rate.
    if (!on.sendCard(*action, onArrived))
        on.afterReal(0.5, onArrived);
}

void walk(Playback& on, const Action& action, const Ref<Playing>& playing) {
    arrive(on, on.formation->walkAction(action), playing);
}

void fly(Playback& on, const Action& action, const Ref<Playing>& playing) {
    arrive(on, on.formation->flyAction(action), playing);
}

}
