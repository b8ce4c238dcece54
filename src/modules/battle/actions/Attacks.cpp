/*
 * Attacks are played in two steps: the attacker shows its blow, and half a second later the
 * targets show what it does to them. Single attacks hand their targets to a TargetList together
 * with a shot, while a multiple attack throws one shot at the first target and then deals out the
 * hits itself. Each target that is hit ends up in hit(), which shows the blow and gives the unit
 * its new values. The callbacks carry `playing` along, so the next action waits until the last of
 * them is done.
 */
#include "modules/battle/actions/Actions.h"
#include "modules/battle/actions/TargetList.h"

#include <set>

namespace game::actions {

namespace {

/// What the attacker itself shows. What its blow does follows a moment later.
void strike(Playback& on, const Action& action, bool isMoving, std::function<void()> onStruck) {
    // The formation may have no unit for the action. The rest is shown all the same, with the
    // release effect facing the usual way.
    const BattleRoleAnimation* const unit = on.formation->attackAction(action, isMoving);
    on.playClassSound(*action, BattleEffect::RELEASE);
    on.showSkills(*action, BattleEffect::RELEASE, unit && unit->isInvert);
    if (action->cr_flag)
        on.effect->baojiEffect(Playback::cellOf(*action));
    if (action->card_type == CardType::PET)
        on.showPetSkillNames(*action);
    on.after(0.5, std::move(onStruck));
}

// The shot starts from the attacker's cell and carries the skills of the attack.
Shot shotOf(const BattleActionData& action) {
    return {Playback::cellOf(action), Playback::skillsOf(action)};
}

void strikeTargets(Playback& on, const Action& action, bool isMoving, const Ref<Playing>& playing) {
    strike(on, action, isMoving, [&on, action, playing] {
        make<TargetList>(on, on.before(0.3, playing))->play(action->df_list, shotOf(*action));
    });
}

/// A blow that falls on a unit which has just been hit: only its number is seen, after the first one's.
void showSecondNumber(Playback& on, const Action& target) {
    BattleRoleAnimation* const unit = on.formation->getAnimation(target->tid);
    if (!unit)
        return;
    // The values are taken now and only the number waits, because the change is counted from the
    // health the unit has at this moment. A unit with 100 that is hit down to 80 and then to 50
    // shows -20 and, 0.3 seconds later, -30.
    const int change = on.takeValues(*unit, target);
    on.checkDead(target);
    on.after(0.3, [&on, target, change] { on.showNumber(*target, change); });
}

// The first hit on a unit is played in full, and later ones in the same list show only their
// number. Hits and changes of health are counted apart, so one of each on the same unit are both
// played at once. With hits on units 7, 7 and 9, only the second one on 7 comes late.
void hitSeveralTimes(Playback& on, const std::vector<Action>& targets) {
    std::set<std::int32_t> hitUnits, changedUnits;
    for (const Action& target : targets) {
        if (target->action == ActionStatus::HIT && !hitUnits.insert(target->tid).second)
            showSecondNumber(on, target);
        else if (target->action == ActionStatus::HP_CHANGE && !changedUnits.insert(target->tid).second)
            on.after(0.3, [&on, target] { playTarget(on, target); });
        else
            playTarget(on, target);
    }
}

}

void attack(Playback& on, const Action& action, const Ref<Playing>& playing) {
    strikeTargets(on, action, true, playing);
}

void attackReflex(Playback& on, const Action& action, const Ref<Playing>& playing) {
    strikeTargets(on, action, false, playing);
}

void multiAttack(Playback& on, const Action& action, const Ref<Playing>& playing) {
    strike(on, action, true, [&on, action, playing] {
        // It holds copies of the action and of `playing`, since it may be called after this
        // callback has returned.
        const auto land = [&on, action, playing] {
            hitSeveralTimes(on, action->df_list);
            on.hold(playing, 0.3);
        };
        const std::vector<Action>& targets = action->df_list;
        // One shot stands for all the hits, aimed at the first target. When there is no target or
        // nothing is thrown, the hits land at once.
        if (targets.empty() || !TargetList::throwAt(on, targets.front(), shotOf(*action), land))
            land();
    });
}

void hit(Playback& on, const Action& action, bool isShaking) {
    BattleRoleAnimation* const unit =
        isShaking ? on.formation->hitAction(action) : on.formation->getAnimation(action->tid);
    if (!unit)
        return;
    const Point cell = Playback::cellOf(*action);
    if (action->bk_flag)
        on.effect->gedangEffect(cell);
    on.playClassSound(*action, BattleEffect::HIT);
    on.showSkills(*action, BattleEffect::HIT);
    // This has to come before takeValues(), which replaces the data that the new attack value is
    // compared with.
    if (unit->data() && action->ak_demage > unit->data()->ak_demage)
        unit->setAttackColor(1);
    const int change = on.takeValues(*unit, action);
    on.effect->showNormalHitEffect(cell, action->direction);
    if (isShaking)
        on.showNumber(*action, change, action->cr_flag);
    // The loss is passed as a negative change. The second call also uses up the mark left by a
    // critical skill card.
    on.shakeIfCritical(*action, change);
    on.shakeAfterSkill(*action, change);
    on.checkDead(action);
    on.dispatchEventWith("HitComplete");
}

}
