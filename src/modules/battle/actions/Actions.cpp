/*
 * Battle actions are played here by their kind number, which is looked up in tables of functions.
 * For an action of its own, play() tries the kinds that the next action waits for, then those that
 * are over at once. playTarget() does the same for what an action does to one target, with a table
 * for targets in place of the one for actions on their own. Only the first table's functions are
 * given `playing`; a push on a target is the one other case that gets it. A kind that is in none
 * of the tables consulted is logged, and play goes on.
 */
#include "modules/battle/actions/Actions.h"

#include "modules/battle/actions/TargetList.h"

#include <unordered_map>

namespace game::actions {

namespace {

using Waiting = void (*)(Playback&, const Action&, const Ref<Playing>&);
using Instant = void (*)(Playback&, const Action&);

// On its own, a change of health keeps the next action waiting for 0.3 seconds at the battle's
// rate. As part of another action's targets it goes straight to hpChange() and holds nothing.
void hpChangeAndPause(Playback& on, const Action& action, const Ref<Playing>& playing) {
    hpChange(on, action);
    on.hold(playing, 0.3);
}

// A unit that joins as a target passes no `playing`, so nobody waits until its arrival has been
// shown.
void joinAsTarget(Playback& on, const Action& action) {
    join(on, action, nullptr);
}
// hit() has a third parameter, and a default value does not make its address fit Instant, so this
// wrapper supplies the default.
void hitAsTarget(Playback& on, const Action& action) {
    hit(on, action);
}
// Without the shake, hit() merely looks the unit up instead of playing hitAction() on it, and
// shows no number. The new values, the skills and the check for death stay the same.
void hitReflex(Playback& on, const Action& action) {
    hit(on, action, false);
}
// Only the pictures and sounds of the action's skills are shown at its cell. No unit is looked up,
// so this works on an empty cell too.
void showHit(Playback& on, const Action& action) {
    on.showSkills(*action, BattleEffect::HIT);
}

/// Actions that the next one waits for.
const std::unordered_map<int, Waiting> waiting = {{ActionStatus::JOIN, join},
                                                  {ActionStatus::WALK, walk},
                                                  {ActionStatus::FLY, fly},
                                                  {ActionStatus::ATTACK, attack},
                                                  {ActionStatus::ATTACK_REFLEX, attackReflex},
                                                  {ActionStatus::MULTI_ATTACK, multiAttack},
                                                  {ActionStatus::HP_CHANGE, hpChangeAndPause},
                                                  {ActionStatus::AUTO_SKILL, autoSkill},
                                                  {ActionStatus::ACTIVE_SKILL, activeSkill},
                                                  {ActionStatus::PET_GIVE_ST_ACTION, petSkill},
                                                  {ActionStatus::PET_CNG_CR_ACTION, petSkill},
                                                  {ActionStatus::PET_CNG_CARD_ACTION, petSkill},
                                                  {ActionStatus::PET_ATTACK_ACTION, petAttack},
                                                  {ActionStatus::PET_EFFECT_RELEASE, petRelease}};

/// Actions that are over at once, on their own as well as on a target.
const std::unordered_map<int, Instant> instant = {{ActionStatus::HIT, hitAsTarget},
                                                  {ActionStatus::BUFF, buff},
                                                  {ActionStatus::REBIRTH, rebirth},
                                                  {ActionStatus::HALO, halo},
                                                  {ActionStatus::REMOVE_BUFF, removeBuff},
                                                  {ActionStatus::REMOVE_HALO, removeHalo},
                                                  {ActionStatus::REMOVE_ARMY, removeArmy},
                                                  {ActionStatus::ATTRIBUTE_CHANGE, attributeChange},
                                                  {ActionStatus::ADD_CARD, addCard},
                                                  {ActionStatus::GUARDIAN_ANGEL, guardianAngel},
                                                  {ActionStatus::ADD_DEAD_CARD, addDeadCard},
                                                  {ActionStatus::TREAT, treat},
                                                  {ActionStatus::REMOVE_DEAD_CARD, removeDeadCard},
                                                  {ActionStatus::TO_BONE, transform},
                                                  {ActionStatus::TO_SOLDIER, transform}};

// These two are known only as actions of their own. Among another action's targets they are logged
// as unknown.
const std::unordered_map<int, Instant> alone = {{ActionStatus::BUFF_ROUND, buffRound},
                                                {ActionStatus::UPDATE_USER, updateUser}};

// These are looked up for targets only. JOIN and HP_CHANGE are in the waiting table as well, and
// the functions here are their forms that hold nothing. The other kinds in this table are logged
// as unknown when they come on their own.
const std::unordered_map<int, Instant> targetOnly = {
    {ActionStatus::JOIN, joinAsTarget},      {ActionStatus::HP_CHANGE, hpChange},
    {ActionStatus::HIT_REFLEX, hitReflex},   {ActionStatus::DISAPPEAR, disappear},
    {ActionStatus::UPDATE_CARD, updateCard}, {ActionStatus::PET_BE_TOK_CARD_ACTION, takeCard},
    {ActionStatus::PET_EFFECT_HIT, showHit}, {ActionStatus::EFFECT, showHit}};

void logUnknown(const BattleActionData& action) {
    log("Unknown battle action " + std::to_string(action.action));
}

}

// The function found may keep copies of `playing` in its callbacks, and the next action waits as
// long as one of them lives. The tables further down are not given it, so those actions delay
// nothing themselves.
void play(Playback& on, const Action& action, const Ref<Playing>& playing) {
    if (const auto found = waiting.find(action->action); found != waiting.end())
        return found->second(on, action, playing);
    for (const auto* table : {&instant, &alone})
        if (const auto found = table->find(action->action); found != table->end())
            return found->second(on, action);
    logUnknown(*action);
}

// A push goes through a TargetList even when it is the only target, and `playing` goes with it.
// For the other kinds `playing` is left unused.
void playTarget(Playback& on, const Action& target, const Ref<Playing>& playing) {
    if (target->action == ActionStatus::REPULSE)
        return make<TargetList>(on, playing)->play({target});
    for (const auto* table : {&instant, &targetOnly})
        if (const auto found = table->find(target->action); found != table->end())
            return found->second(on, target);
    logUnknown(*target);
}

// The list gets a null `playing`, so whoever calls this must hold its own if the next action is to
// wait for these targets.
void playTargets(Playback& on, const std::vector<Action>& targets) {
    make<TargetList>(on, nullptr)->play(targets);
}

}
