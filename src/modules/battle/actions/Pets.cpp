/*
 * Pets act here, with pauses that run by the clock. Skills and releases wait a moment and then
 * play their targets. For an attack the pet runs up to the first target, strikes, runs home and
 * turns round again, and its callbacks pass the home place and `playing` from one step to the
 * next.
 */
#include "engine/render/Filter.h"
#include "modules/battle/actions/Actions.h"

namespace game::actions {

namespace {

/// A pet's business takes the same time at any rate.
constexpr double pause = 0.5;
// Counted from the start of the attack's picture, not from the start of the run.
constexpr double secondsUntilBlow = 0.65;
constexpr double runSpeed = 1800;

// `playing` is let go as soon as the targets have been started; what they still show is not waited
// for.
void playAfterPause(Playback& on, const Action& action, const Ref<Playing>& playing) {
    on.afterReal(pause, [&on, action, playing] { playTargets(on, action->df_list); });
}

/// Where the pet has to go to be seen in this place: its pictures lie beside it.
Point standingAt(Point place, const BattleRoleAnimation& pet) {
    if (const Ref<AssetConfig>& config = pet.assetConfig()) {
        // The side offset follows the way the pet looks. With an offset of 40 by 30 and a scale of
        // 1, a pet of direction -1 goes 40 further right and 7 higher, since 30 - 23 = 7. A pet
        // without a config goes to the place itself.
        place.x -= config->offsetX * pet.dir() / pet.scaleX();
        place.y -= config->offsetY / pet.scaleY() - 23;
    }
    return place;
}

void runBack(Playback& on, BattleRoleAnimation* pet, Point home, const Ref<Playing>& playing) {
    // The direction is noted before the pet turns for the way back, so that it can be restored at
    // home. `playing` is held until then.
    const int dir = pet->dir();
    pet->playFrame(AnimationStatus::STAND);
    pet->setDir(-dir);
    pet->move(home, runSpeed);
    on.at(pet, Animation::MOVE_COMPLETE, [pet, dir, playing] {
        // Behind the rows of units, where pets live.
        pet->parent()->setChildIndex(pet, 1);
        pet->setDir(dir);
        pet->setClipFilter(nullptr);
    });
}

}

void petSkill(Playback& on, const Action& action, const Ref<Playing>& playing) {
    on.showPetSkillNames(*action);
    on.showSkills(*action, BattleEffect::RELEASE);
    playAfterPause(on, action, playing);
}

void petRelease(Playback& on, const Action& action, const Ref<Playing>& playing) {
    playAfterPause(on, action, playing);
}

void petAttack(Playback& on, const Action& action, const Ref<Playing>& playing) {
    BattleRoleAnimation* const pet = on.formation->getAnimation(action->tid, true);
    // With no pet or nobody to strike, `playing` is not kept and the battle goes on.
    if (!pet || action->df_list.empty())
        return;
    // This must be read before the run starts, as it is where the pet returns to.
    const Point home = pet->currPos();
    const BattleActionData& target = *action->df_list.front();
    // The pet stops one column short of the target, on the side it comes from: for a target in
    // column 6 that is column 5 with direction 1, and column 7 with -1.
    const Point beforeTarget = BattleFormation::getPos(target.pos_y, target.pos_x - action->direction);
    pet->move(standingAt(beforeTarget, *pet), runSpeed);
    on.at(pet, Animation::MOVE_COMPLETE, [&on, pet, home, beforeTarget, action, playing] {
        pet->playFrame(AnimationStatus::ATTACK);
        if (action->cr_flag)
            on.effect->baojiEffect(beforeTarget);
        // The blow and the end of the attack's picture are timed separately. Both callbacks hold
        // `playing`, so the next action waits for the later of the two.
        on.afterReal(secondsUntilBlow, [&on, action, playing] { playTargets(on, action->df_list); });
        on.at(pet, "complete", [&on, pet, home, playing] { runBack(on, pet, home, playing); });
    });
}

}
