/*
 * Carries out the actions that change a unit's state: statuses put on, removed or counted down,
 * health won or lost, units leaving or coming back. The functions that work on the unit itself
 * reach it through changeUnit by the action's tid; the others pass the action to the formation,
 * or, for a user's values, write to the model. Where death is checked, that comes last, after the
 * effects have been shown and the new values taken over.
 */
#include "modules/battle/actions/Actions.h"

namespace game::actions {

namespace {

/// The rounds of a halo, which lasts.
constexpr int haloRounds = 999;

// A unit that is not in the formation is skipped without notice, so callers need no check of their
// own. The change runs before this returns, which is why the callers' lambdas may capture their
// locals by reference.
void changeUnit(Playback& on, const Action& action, const std::function<void(BattleRoleAnimation&)>& change) {
    if (BattleRoleAnimation* const unit = on.formation->getAnimation(action->tid))
        change(*unit);
}

}

void buff(Playback& on, const Action& action) {
    on.formation->buffAction(action);
}

void halo(Playback& on, const Action& action) {
    // This writes into the shared action itself, and has to come before buffAction, which is
    // handed the same action.
    action->status_round = haloRounds;
    if (on.formation->buffAction(action))
        on.checkDead(action);
}

// Takes statuses off by what the whole action says, whereas removeHalo goes by the status id and
// then checks for death as well.
void removeBuff(Playback& on, const Action& action) {
    changeUnit(on, action, [&](BattleRoleAnimation& unit) {
        unit.removeBuffByRound(*action);
        unit.setData(action);
    });
}

void removeHalo(Playback& on, const Action& action) {
    changeUnit(on, action, [&](BattleRoleAnimation& unit) {
        unit.removeBuffByID(action->status_id);
        unit.setData(action);
        on.checkDead(action);
    });
}

void buffRound(Playback& on, const Action& action) {
    changeUnit(on, action, [](BattleRoleAnimation& unit) { unit.updateBuffRound(); });
}

void hpChange(Playback& on, const Action& action) {
    changeUnit(on, action, [&](BattleRoleAnimation& unit) {
        if (action->bk_flag)
            on.effect->gedangEffect(Playback::cellOf(*action));
        on.showSkills(*action, BattleEffect::HIT);
        // A change of 0 shows no number, yet the shake and the check for death still get their
        // turn.
        const int change = on.takeValues(unit, action);
        if (change != 0)
            on.showNumber(*action, change);
        on.shakeIfCritical(*action, change);
        on.checkDead(action);
    });
    // Outside changeUnit, so the further targets are played even if the unit itself is gone. The
    // action is captured by value to keep its list alive for the 0.3 of delay, while the playback
    // is captured by reference and must outlast it.
    if (!action->df_list.empty())
        on.after(0.3, [&on, action] { playTargets(on, action->df_list); });
}

void treat(Playback& on, const Action& action) {
    changeUnit(on, action, [&](BattleRoleAnimation& unit) {
        on.showSkills(*action, BattleEffect::HIT);
        // Unlike in hpChange, a change of 0 is passed on too, and the colour is given for it.
        on.showNumber(*action, on.takeValues(unit, action), false, "gre");
        on.checkDead(action);
    });
}

void removeArmy(Playback& on, const Action& action) {
    on.checkDead(action);
}

void disappear(Playback& on, const Action& action) {
    on.formation->deadAction(action);
}

void rebirth(Playback& on, const Action& action) {
    changeUnit(on, action, [&](BattleRoleAnimation& unit) {
        on.showSkills(*action, BattleEffect::RELEASE);
        unit.setData(action);
        unit.removeAllBuff();
    });
}

void guardianAngel(Playback& on, const Action& action) {
    changeUnit(on, action, [&](BattleRoleAnimation& unit) {
        on.showSkills(*action, BattleEffect::HIT);
        unit.removeAllBuff(false, true);
        unit.setData(action);
    });
}

void attributeChange(Playback& on, const Action& action) {
    changeUnit(on, action, [&](BattleRoleAnimation& unit) {
        // Compared before setData puts the new values in place of the old ones. With an attack of
        // 50 so far, 60 sets the colour, while 50 or 40 leaves it as it is. A unit without data
        // has nothing to compare with and is not coloured.
        if (unit.data() && action->ak_demage > unit.data()->ak_demage)
            unit.setAttackColor(1);
        if (unit.data() && action->hp > unit.data()->hp)
            unit.setHPColor(3);
        unit.setData(action);
    });
}

void transform(Playback& on, const Action& action) {
    on.formation->joinAction(action);
}

void updateUser(Playback& on, const Action& action) {
    const auto news = action->user.as<BattleUserData>();
    // Null when the action brings no user or the model does not know the id; then nothing is
    // updated.
    const Ref<BattleUserData> user = news ? on.model.getUserData(news->id) : nullptr;
    if (!user)
        return;
    user->mst_block = news->mst_block;
    user->mst_critical = news->mst_critical;
    user->sol_block = news->sol_block;
    user->sol_critical = news->sol_critical;
    user->st_info = news->st_info;
    // The pet's dictionary is changed in place, and only if both sides have one. Fields other than
    // these four keep their values.
    if (Dictionary* const pet = user->pet_info.asDictionary(); pet && news->pet_info.asDictionary())
        for (const char* field : {"pcr", "ak_damage", "skill_info", "st_info"})
            pet->set(field, news->pet_info[field]);
}

}
