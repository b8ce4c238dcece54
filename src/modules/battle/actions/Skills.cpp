/*
 * Skills of units and of cards are played here. A unit's skill shows its release and, half a
 * second later, adds its skills to each target and plays them. A skill card flies from the hand or
 * waits as long, then names itself at its caster, and spreads its effect over the area before the
 * targets are played. That order matters, because spreading the effect changes the targets and
 * their lists of skills.
 */
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "modules/battle/actions/Actions.h"
#include "modules/battle/actions/TargetList.h"

#include <set>

namespace game::actions {

namespace {

/// How a skill card shows where it strikes.
struct EffectType {
    enum Kind : std::int32_t {
        /// Only the targets show it.
        Targets = 0,
        /// Every cell of the area shows it.
        Area = 2,
        /// It is seen once, in the middle.
        Middle = 3
    };
};

// An area with this many columns is taken to span the whole field.
constexpr int lastFieldColumn = 10;

struct Area {
    int columns = 1;
    int rows = 1;
};

// The text gives columns, then rows: "3,2" is three columns by two rows. Rows are limited to those
// of this battle, and a text with fewer than two parts means a single cell.
Area areaOf(const ActiveSkillData& skill, const BattleState& battle) {
    const std::vector<std::string> sides = split(skill.area, ",");
    if (sides.size() < 2)
        return {};
    return {Value(sides[0]).toInt(), std::min(battle.rowNum, Value(sides[1]).toInt())};
}

// This makes a target without a unit, which playTarget() shows as the card's hit effect and
// nothing more. Row and column may be fractions, so that it can lie between cells.
Action effectAt(double column, double row, const BattleActionData& skill, int direction) {
    const auto effect = make<BattleActionData>();
    effect->action = ActionStatus::EFFECT;
    effect->pos_x = column;
    effect->pos_y = row;
    effect->direction = direction;
    Playback::addSkill(*effect, skill.id);
    return effect;
}

void showArea(Playback& on, BattleActionData& action, const ActiveSkillData& skill) {
    const Area area = areaOf(skill, on.model);
    std::set<std::pair<int, int>> cells;
    for (const Action& target : action.df_list) {
        // Only targets that already have a list of skills get the card's own added.
        if (target->skill_id)
            Playback::addSkill(*target, action.id);
        // Being a set, this keeps a cell once however many targets stand in it.
        cells.emplace(static_cast<int>(target->pos_y), static_cast<int>(target->pos_x));
    }
    if (skill.effect_type == EffectType::Targets)
        return;
    if (skill.effect_type == EffectType::Area) {
        // An area of full width starts at column 1, and one of full height at row 0, wherever the
        // card was aimed. In a battle of three rows, "10,1" aimed at column 4 of row 2 covers
        // columns 1 to 10 of row 2.
        const int left = area.columns == lastFieldColumn ? 1 : static_cast<int>(action.pos_x);
        const int top = area.rows == on.model.rowNum ? 0 : static_cast<int>(action.pos_y);
        for (int row = top; row < top + area.rows; ++row)
            for (int column = left; column < left + area.columns; ++column)
                if (!cells.contains({row, column}))
                    action.df_list.push_back(effectAt(column, row, action, -action.direction));
        return;
    }
    // It is shown here, so the targets need not show it again.
    for (const Action& target : action.df_list)
        Playback::removeSkill(*target, action.id);
    if (skill.effect_type == EffectType::Middle) {
        // The middle is counted from the first cell: three columns from column 4 give 4 + 1.5 -
        // 0.5 = 5, and two rows from row 1 give 1.5, between the two.
        const double column = action.pos_x + area.columns / 2.0 - 0.5;
        const double row = action.pos_y + area.rows / 2.0 - 0.5;
        return playTarget(on, effectAt(column, row, action, 1));
    }
    // With any other type, each cell that holds a target shows the effect once.
    for (const auto& [row, column] : cells)
        playTarget(on, effectAt(column, row, action, 1));
}

/// The first target tells how the whole list is played.
void playSkillTargets(Playback& on, const BattleActionData& action, Point source, const Ref<Playing>& playing) {
    const std::vector<Action>& targets = action.df_list;
    if (targets.empty())
        return;
    switch (targets.front()->action) {
    case ActionStatus::HIT:
        return make<TargetList>(on, on.before(0.3, playing))
            ->play(targets, {source, Playback::skillsOf(action), false});
    case ActionStatus::REPULSE:
        return make<TargetList>(on, on.before(0.3, playing))->play(targets);
    // Each walking unit holds `playing`, so the next action waits for the last to arrive. Targets
    // of other kinds in the list are played at once.
    case ActionStatus::SWAP_POS:
        for (const Action& target : targets)
            if (target->action != ActionStatus::SWAP_POS)
                playTarget(on, target);
            else if (BattleRoleAnimation* const unit = on.formation->walkAction(target, true))
                on.at(unit, Animation::MOVE_COMPLETE, [playing] {});
        return;
    // Nothing holds `playing` here, so the next action need not wait.
    default:
        return playTargets(on, targets);
    }
}

void showSkillCard(Playback& on, const Action& action, const Ref<Playing>& playing) {
    const Ref<BattleUserData> caster = on.model.getUserData(action->userid);
    // The card's name and its shot start from its caster, or from the action's own cell when the
    // caster is unknown.
    const Point source = caster ? BattleFormation::getPos(caster->pos_y, caster->pos_x) : Playback::cellOf(*action);
    on.playClassSound(*action, BattleEffect::RELEASE);
    if (const Ref<CardData> card = DataManager::tables.cardMap.find(action->id))
        on.effect->showSkillName(card->res, source, action->direction);
    if (action->cr_flag)
        on.effect->baojiEffect(source);
    // This is set before the targets are played, so that their hits find it. Each card overwrites
    // it, so an unused mark does not outlast the next card.
    on.isSkillCritical = action->cr_flag;
    if (const Ref<ActiveSkillData> skill = DataManager::getActiveSkillDataByID(action->id))
        showArea(on, *action, *skill);
    playSkillTargets(on, *action, source, playing);
}

// Buffs are followed by a change of health, while healing and card updates end here. Unlike in
// playTarget(), any other kind is taken as a change of health and not logged.
void showOnTarget(Playback& on, const Action& target) {
    switch (target->action) {
    case ActionStatus::TREAT:
        return treat(on, target);
    case ActionStatus::UPDATE_CARD:
        return updateCard(on, target);
    case ActionStatus::REMOVE_BUFF:
        removeBuff(on, target);
        break;
    case ActionStatus::BUFF:
        buff(on, target);
        break;
    default:
        break;
    }
    hpChange(on, target);
}

}

void autoSkill(Playback& on, const Action& action, const Ref<Playing>& playing) {
    on.showSkills(*action, BattleEffect::RELEASE);
    if (action->card_type == CardType::PET)
        on.showPetSkillNames(*action);
    // From the release to the next action it takes a full second at a rate of 1: half before the
    // targets and half after them.
    on.after(0.5, [&on, action, playing] {
        for (const Action& target : action->df_list) {
            for (const std::int32_t id : Playback::skillsOf(*action))
                Playback::addSkill(*target, id);
            showOnTarget(on, target);
        }
        on.hold(playing, 0.5);
    });
}

void activeSkill(Playback& on, const Action& action, const Ref<Playing>& playing) {
    const auto onArrived = [&on, action, playing] { showSkillCard(on, action, playing); };
    // This pause follows the battle's rate, unlike the one in join(), which runs by the clock.
    if (!on.sendCard(*action, onArrived))
        on.after(0.5, onArrived);
}

}
