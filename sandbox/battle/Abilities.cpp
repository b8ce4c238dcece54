/*
 * Turns the abilities of cards into changes of units and into the actions that tell clients of
 * them. A skill card goes through cast, which runs changeHealth and then changeStatuses on its
 * targets; wouldChange runs the same two on a copy, so that choosing targets and acting on them
 * follow one set of rules. Status::by makes a status from an ability, and give decides whether the
 * unit takes it. beginRound charges the harm of statuses and endRound counts them down, while the
 * halos of rallying soldiers stay until endRally finds them by their giver's tid.
 */
#include "sandbox/battle/Battle.h"

#include <algorithm>

namespace sandbox {

Status Status::by(const Ability& ability, const Unit& unit) {
    const int power = ability.power;
    // An ability that names no duration still gives one round.
    const int rounds = std::max(1, ability.rounds);
    // Not Rallied: clients take that off when its giver falls, and would take this one in its place.
    if (ability.op == "rally")
        return {.id = Drummed, .rounds = rounds, .attack = power};
    if (ability.op == "armour")
        return {.id = Braced, .rounds = rounds, .armour = power};
    // The full power heals in changeHealth; a third of it, rounded down, is lent as attack. Power
    // 10 heals 10 and adds 3.
    if (ability.op == "encore")
        return {.id = Encore, .rounds = rounds, .attack = power / 3};
    if (ability.op == "poison")
        return {.id = Poisoned, .rounds = std::max(2, rounds), .harm = power};
    if (ability.op == "burn")
        return {.id = OnFire, .rounds = rounds, .harm = power};
    if (ability.op == "stun")
        return {.id = Dazed, .rounds = rounds};
    if (ability.op == "freeze")
        return {.id = Frozen, .rounds = rounds};
    if (ability.op == "hold")
        return {.id = Snared, .rounds = rounds};
    if (ability.op == "dread")
        return {.id = Uneasy, .rounds = rounds, .attack = -power};
    // A part of the attack in percent, if that is anything.
    if (ability.op == "weaken" && unit.attack * power >= 100)
        return {.id = IllOmened, .rounds = rounds, .attack = -unit.attack * power / 100};
    // Ops without a status end here, and give ignores the id 0. So does a weaken too small to
    // count: 30 percent of attack 3 is 90, below 100, while attack 4 makes 120 and loses 1.
    return {};
}

void Battle::give(Unit& unit, const Status& status, std::vector<Action>& targets) {
    if (status.id == 0 || !unit.isAlive() || (status.isHarmful() && unit.card.find("ward")))
        return;
    const auto old = std::ranges::find(unit.statuses, status.id, &Status::id);
    // Lasting ones skip the comparison and pile up, one for each giver, so that endRally can take
    // off one and leave the others.
    if (!status.isLasting() && old != unit.statuses.end()) {
        // The one that does more while it lasts. A strong one that is about to end would keep a whole card out.
        const auto worth = [](const Status& of) {
            // Attack 9 with one round left is worth 9, so a new 4 for three rounds, worth 12,
            // replaces it. The 1 lets statuses without numbers, such as Dazed, compare by rounds.
            return std::max(1, std::abs(of.attack) + of.armour + of.harm) * of.rounds;
        };
        if (worth(status) <= worth(*old))
            return;
        // This erases from the vector that `old` points into, so `old` must not be used
        // afterwards.
        takeOff(unit, *old, targets);
    }
    // Added before it is told, because tell reckons the attack with the statuses that the unit has
    // by then.
    unit.statuses.push_back(status);
    Action action = tell(status.isLasting() ? Act::Halo : Act::Buff, unit);
    action.status = status.id;
    action.rounds = status.rounds;
    targets.push_back(std::move(action));
}

Action Battle::heal(Unit& unit, int health) {
    unit.health = std::min(unit.fullHealth, unit.health + health);
    return tell(Act::Heal, unit);
}

void Battle::cast(const Card& card, int tid, const Participant& caster, int column, int row,
                  const std::vector<Unit*>& targets) {
    // Only the first ability of a skill card counts, here as in reached, so the card must have
    // one.
    const Ability& skill = card.abilities.front();
    const auto [left, top] = card.aim.corner(column, row);
    Event event{{.act = Act::PlaySkill,
                 .tid = tid,
                 .card = card.id,
                 .player = caster.id,
                 .kind = UnitKind::Skill,
                 .column = left,
                 .row = top,
                 .skills = {card.id}},
                {}};
    // The first target tells clients how to show them all, so blows come before what they leave behind.
    for (Unit* const target : targets)
        changeHealth(*target, skill, caster, event.targets);
    // A target that the blow has killed gets no status, since give passes over the fallen.
    for (Unit* const target : targets)
        changeStatuses(*target, skill, event.targets);
    for (Action& action : event.targets)
        action.skills = {card.id};
    // Appended before anybody falls, so that whatever fall tells comes after the blow that caused
    // it.
    events.push_back(std::move(event));
    for (Unit* const target : targets)
        if (!target->isAlive())
            fall(*target, nullptr);
    sweepTheField();
}

void Battle::changeHealth(Unit& unit, const Ability& skill, const Participant& caster, std::vector<Action>& targets) {
    if (skill.op == "damage" || skill.op == "stun" || skill.op == "freeze")
        targets.push_back(hit(unit, skill.power));
    if (skill.op == "heal" || skill.op == "encore")
        targets.push_back(heal(unit, skill.power));
    // Below half of his health the caster's hero lends half as much again: at 19 of 40, power 15
    // strikes for 22; at 20 of 40 it stays 15.
    if (skill.op == "hero") {
        const Unit& hero = *this->unit(caster.heroTid);
        const bool isDesperate = hero.health * 2 < hero.fullHealth;
        targets.push_back(hit(unit, isDesperate ? skill.power * 3 / 2 : skill.power));
    }
}

void Battle::changeStatuses(Unit& unit, const Ability& skill, std::vector<Action>& targets) {
    give(unit, Status::by(skill, unit), targets);
    if (skill.op == "cleanse")
        cleanse(unit, targets);
}

// Tries the skill on a copy and throws the actions away. Healing an unhurt unit, or giving a
// status that is worth no more than the present one, changes nothing and so makes no target.
bool Battle::wouldChange(const Unit& unit, const Ability& skill, const Participant& caster) {
    Unit changed = unit;
    std::vector<Action> untold;
    changeHealth(changed, skill, caster, untold);
    changeStatuses(changed, skill, untold);
    return changed.health != unit.health || changed.statuses != unit.statuses;
}

void Battle::takeOff(Unit& unit, Status status, std::vector<Action>& targets) {
    std::erase(unit.statuses, status);
    targets.push_back(tell(Act::RemoveBuff, unit));
    targets.back().status = status.id;
    targets.back().rounds = status.rounds;
}

void Battle::cleanse(Unit& unit, std::vector<Action>& targets) {
    // Goes through a copy, because takeOff erases from the unit's own list. Helpful statuses go as
    // well as harmful ones; halos stay.
    for (const Status& status : std::vector(unit.statuses))
        if (!status.isLasting())
            takeOff(unit, status, targets);
}

void Battle::giveAfterHit(Unit& unit, Unit& target, std::vector<Action>& targets) {
    if (target.isHero() || !target.isAlive())
        return;
    for (const Ability& ability : unit.card.abilities) {
        // For a soldier's stun, power is the chance in percent, whereas on a skill card it is the
        // damage.
        if (ability.op == "poison" || ability.op == "burn" || ability.op == "dread" ||
            (ability.op == "stun" && chance(ability.power)))
            give(target, Status::by(ability, target), targets);
        if (ability.op == "drain") {
            // Moves the attack itself and not a status, so endRound does not give it back. No more
            // is taken than is there: power 5 against attack 2 moves 2.
            const int stolen = std::min(target.attack, ability.power);
            target.attack -= stolen;
            unit.attack += stolen;
            targets.push_back(tell(Act::ChangeAttributes, target));
            targets.push_back(tell(Act::ChangeAttributes, unit));
        }
    }
}

void Battle::beginRound(Unit& unit) {
    int harm = 0;
    for (const Status& status : unit.statuses)
        harm += status.harm;
    // Harm comes before the healing below, and as one sum: 3 of poison and 4 of fire are told as a
    // single loss of 7. A unit that falls from it heals nobody.
    if (harm > 0) {
        unit.health = std::max(0, unit.health - harm);
        events.push_back({tell(Act::HealthChange, unit), {}});
        events.back().by.stays = unit.isAlive() || unit.canRise();
        if (!unit.isAlive())
            return fall(unit, nullptr);
    }
    for (const Ability& ability : unit.card.abilities) {
        Event event{tell(Act::AutoSkill, unit), {}};
        event.by.skills = {ability.id};
        if (ability.op == "regen" && unit.health < unit.fullHealth)
            event.targets.push_back(heal(unit, ability.power));
        if (ability.op == "balm")
            for (Unit* const neighbour : neighbours(unit))
                if (neighbour->health < neighbour->fullHealth)
                    event.targets.push_back(heal(*neighbour, ability.power));
        if (!event.targets.empty())
            events.push_back(std::move(event));
    }
}

void Battle::endRound(Unit& unit) {
    // Also true of a unit without statuses, which then has nothing to tell.
    if (std::ranges::all_of(unit.statuses, &Status::isLasting))
        return;
    const int attack = attackOf(unit);
    // Halos must not be counted down: at 998 rounds isLasting would no longer hold.
    for (Status& status : unit.statuses)
        if (!status.isLasting())
            --status.rounds;
    std::erase_if(unit.statuses, [](const Status& status) { return status.rounds <= 0; });
    events.push_back({tell(Act::BuffRound, unit), {}});
    if (attackOf(unit) != attack)
        events.push_back({tell(Act::ChangeAttributes, unit), {}});
}

/// Soldiers with that gift encourage the others in their row for as long as they stand.
void Battle::rallyRow(Unit& newcomer) {
    std::vector<Action> encouraged;
    const auto rally = [&](const Unit& giver, Unit& receiver) {
        if (const int attack = giver.card.power("rally"); attack > 0)
            give(receiver, {.id = Status::Rallied, .rounds = Status::lasting, .attack = attack, .giver = giver.tid},
                 encouraged);
    };
    for (Unit& other : units)
        if (&other != &newcomer && other.side == newcomer.side && other.row == newcomer.row && !other.isHero()) {
            // Both ways, since either may have the gift: a newcomer with 2 and a neighbour with 3
            // leave the neighbour 2 stronger and the newcomer 3.
            rally(newcomer, other);
            rally(other, newcomer);
        }
    for (Action& action : encouraged)
        events.push_back({std::move(action), {}});
}

void Battle::endRally(const Unit& fallen) {
    // Statuses without a giver hold 0, which newTid does not hand out, as it counts from 1. Fallen
    // units lose the halo too, but it is told only of those who stand or will rise.
    for (Unit& unit : units)
        if (std::erase_if(unit.statuses, [&](const Status& status) { return status.giver == fallen.tid; }) > 0 &&
            (unit.isAlive() || unit.canRise())) {
            events.push_back({tell(Act::RemoveHalo, unit), {}});
            events.back().by.status = Status::Rallied;
        }
}

}
