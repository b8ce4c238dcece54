/*
 * Carries out the fight that closes a turn: the units of the side whose turn it is move and strike
 * one after another, then its pets act. Each unit leaps or walks, looks for a target and strikes;
 * the blow's event is stored first, and afterHits then settles falls, revivals and returned blows,
 * which may lead to further falls. What happens is appended to events in the order in which
 * clients are to show it. The fallen stay in units until sweepTheField, because pointers to them
 * are still in use during the fight.
 */
#include "sandbox/battle/Battle.h"

#include <algorithm>

namespace sandbox {

namespace {

constexpr int stepsInATurn = 2;
// Counted in columns; the power of "range" is added.
constexpr int reach = 2;

/// The ability that is seen and heard with a blow. Heroes have one for that alone, and nobody shoots at enemies with
/// what helps friends.
std::vector<int> shownBy(const Unit& unit) {
    constexpr int heroBlow = 1301;
    if (unit.isHero())
        return {heroBlow};
    // The first ability that passes is the one shown. Soldiers who cannot shoot, or have helping
    // abilities alone, show none.
    if (unit.card.canShoot)
        for (const Ability& ability : unit.card.abilities)
            if (ability.op != "balm" && ability.op != "regen" && ability.op != "rally")
                return {ability.id};
    return {};
}

}

void Battle::fight() {
    // Who is in front goes first, so that nobody waits for the one before him; heroes come last.
    std::vector<Unit*> fighters = soldiers(side);
    for (const Participant* const player : players(side))
        fighters.push_back(unit(player->heroTid));
    for (Unit* const unit : fighters) {
        // Asked anew before each step, since the step before may have killed the unit or decided
        // the battle.
        if (unit->isAlive() && !winner())
            beginRound(*unit);
        if (unit->isAlive() && !winner())
            act(*unit);
        if (unit->isAlive() && !winner())
            endRound(*unit);
    }
    for (Participant* const player : players(side))
        if (player->pet.kind > 0 && !winner())
            actAsPet(*player);
    sweepTheField();
}

void Battle::act(Unit& unit) {
    // Dazed and frozen units do nothing at all; a snared one stays where it is but still strikes.
    if (unit.isIn(Status::Dazed) || unit.isIn(Status::Frozen))
        return;
    // The leap is tried before isHeldUp, so that enemies close ahead do not keep the soldier from
    // flying over them. A successful leap takes the place of walking.
    if (!unit.isHero() && !unit.isIn(Status::Snared) && !leap(unit) && !isHeldUp(unit))
        walk(unit);
    // Looked up after the move, because distances have changed.
    if (Unit* const target = targetOf(unit))
        strike(unit, *target);
}

/// An alert soldier flies over everybody in its row and lands behind the last enemy, if there is room.
bool Battle::leap(Unit& unit) {
    if (!unit.card.find("rear"))
        return false;
    const int forward = direction(unit.side);
    // Moves on to the furthest enemy soldier ahead. With forward 1, a unit in column 3 and enemies
    // in 5 and 7, it ends at 7 and the landing cell is 8.
    int rear = unit.column;
    for (const Unit& enemy : units)
        if (enemy.side != unit.side && enemy.isAlive() && !enemy.isHero() && enemy.row == unit.row &&
            (enemy.column - rear) * forward > 0)
            rear = enemy.column;
    const int behind = rear + forward;
    // No enemy was ahead, or the landing cell is taken or outside columns 1 to columns - 2.
    if (rear == unit.column || behind < 1 || behind > columns - 2 || unitAt(behind, unit.row))
        return false;
    unit.column = behind;
    events.push_back({tell(Act::Fly, unit), {}});
    return true;
}

void Battle::walk(Unit& unit) {
    const int start = unit.column;
    for (int step = 1; step <= stepsInATurn; ++step) {
        const int column = start + step * direction(unit.side);
        // An occupied cell ends the walk, so nobody passes through another unit.
        if (column < 1 || column > columns - 2 || unitAt(column, unit.row))
            break;
        // The unit is moved before the question is asked, since targetOf measures from its present
        // column.
        unit.column = column;
        if (isHeldUp(unit))
            break;
    }
    if (unit.column != start)
        events.push_back({tell(Act::Walk, unit), {}});
}

/// An enemy soldier is near enough to fight. Heroes stop nobody: the more reach them, the better.
bool Battle::isHeldUp(const Unit& unit) {
    // As targetOf prefers a hero to ordinary soldiers, a unit with a hero in reach keeps walking
    // even when such a soldier is near.
    const Unit* const target = targetOf(unit);
    return target && !target->isHero();
}

/// The nearest enemy in the same row; a hero can be reached from every row.
Unit* Battle::targetOf(const Unit& unit) {
    const int furthest = reach + unit.card.power("range");
    Unit* best = nullptr;
    int leastEffort = 0;
    for (Unit& enemy : units) {
        // Rows do not count towards the distance, even for a hero in another row.
        const int distance = std::abs(enemy.column - unit.column);
        const bool isInLine = enemy.row == unit.row || enemy.isHero() || unit.isHero();
        if (enemy.side == unit.side || !enemy.isAlive() || distance > furthest || !isInLine)
            continue;
        // The deductions make ranks that distance cannot overturn, as it is less than columns on
        // the field: taunting units first, then heroes, then the rest. Within a rank the nearest
        // wins, and of equals the first in units.
        int effort = distance;
        if (enemy.card.find("taunt"))
            effort -= 2 * columns;
        else if (enemy.isHero())
            effort -= columns;
        if (!best || effort < leastEffort) {
            best = &enemy;
            leastEffort = effort;
        }
    }
    return best;
}

void Battle::strike(Unit& unit, Unit& target) {
    const Card& card = unit.card;
    // Both sides' turns make one round: turns 5 and 6 are round 3. An echo of power 3 thus strikes
    // twice in rounds 3, 6 and 9.
    const int round = (turn + 1) / 2;
    const bool strikesTwice = card.find("echo") && round % card.power("echo") == 0;
    Event event{tell(strikesTwice ? Act::MultiAttack : Act::Attack, unit), {}};
    event.by.skills = shownBy(unit);
    // A dodged blow ends here, before hasStruck is set, so a charge is kept for the next blow.
    if (chance(target.dodge)) {
        event.targets = {tell(Act::Hit, target)};
        event.targets.back().isBlocked = true;
        events.push_back(std::move(event));
        return;
    }

    const bool isCharging = card.find("charge") && !std::exchange(unit.hasStruck, true);
    event.by.isCritical = chance(unit.critical);
    // A critical blow doubles the charge and siege bonuses as well: attack 5 and charge 3 make 16.
    // Armour is taken off later, in hit.
    const int damage = damageOf(unit, target, isCharging) * (event.by.isCritical ? 2 : 1);
    event.targets = {hit(target, damage)};
    event.targets.back().isCritical = event.by.isCritical;
    // The second strike meets the armour again. A charging unit pushes its target when no second
    // strike follows.
    if (strikesTwice && target.isAlive())
        event.targets.push_back(hit(target, damage));
    else if (isCharging)
        pushBack(target, unit.side, event.targets.back());

    std::vector<Unit*> struck{&target};
    // A percentage of the damage before armour: 16 with a splash of 50 gives 8. The neighbours are
    // sought after a push, so they are those of the target's new cell.
    if (const int share = card.power("splash"); share > 0)
        for (Unit* const neighbour : neighbours(target)) {
            struck.push_back(neighbour);
            event.targets.push_back(hit(*neighbour, damage * share / 100));
        }
    giveAfterHit(unit, target, event.targets);
    // Stored before afterHits adds its own events, so that the blow is shown before its
    // consequences.
    events.push_back(std::move(event));
    afterHits(unit, struck);
}

int Battle::damageOf(const Unit& unit, const Unit& target, bool isCharging) const {
    return attackOf(unit) + (isCharging ? unit.card.power("charge") : 0) +
           (target.isHero() ? unit.card.power("siege") : 0);
}

Action Battle::hit(Unit& target, int damage) {
    int armour = target.card.power("armour");
    for (const Status& status : target.statuses)
        armour += status.armour;
    // At least 1 gets through, however thick the armour, and health stops at 0: damage 5 against
    // armour 7 costs 1.
    target.health = std::max(0, target.health - std::max(1, damage - armour));
    Action action = tell(Act::Hit, target);
    // A fallen unit that is about to rise is reported as staying, so that the client does not take
    // it away.
    action.stays = target.isAlive() || target.canRise();
    if (const Ability* const hide = target.card.find("armour"))
        action.skills = {hide->id};
    return action;
}

void Battle::pushBack(Unit& target, Side by, Action& blow) {
    const int behind = target.column + direction(by);
    if (!target.isAlive() || target.isHero() || behind < 1 || behind > columns - 2 || unitAt(behind, target.row))
        return;
    // The hit has already been described with the old column, so its action is turned into a push
    // and corrected instead of adding another.
    target.column = behind;
    blow.act = Act::PushBack;
    blow.column = behind;
}

/// The living soldiers of its side that stand right beside it.
std::vector<Unit*> Battle::neighbours(const Unit& unit) {
    // The four cells that share an edge; diagonals add up to 2 and are left out.
    std::vector<Unit*> found;
    for (Unit* const other : soldiers(unit.side))
        if (std::abs(other->column - unit.column) + std::abs(other->row - unit.row) == 1)
            found.push_back(other);
    return found;
}

/// Blows that are returned, and everything that a fall brings about.
void Battle::afterHits(Unit& unit, const std::vector<Unit*>& struck) {
    // Falls come first: a target that rises here is alive again and may still return the blow, and
    // the striker may die of spite before that.
    for (Unit* const target : struck)
        if (!target->isAlive())
            fall(*target, &unit);
    // The main target must be first in the list, for it alone returns blows, not those hit by the
    // splash.
    if (Unit& target = *struck.front(); unit.isAlive() && target.isAlive() && target.card.find("thorns")) {
        Event event{tell(Act::StrikeBack, target), {hit(unit, target.card.power("thorns"))}};
        events.push_back(std::move(event));
        if (!unit.isAlive())
            fall(unit, &target);
    }
}

void Battle::fall(Unit& unit, Unit* killer) {
    // Who rises has not died for good: he is not buried, and his killer gains and suffers nothing.
    if (unit.canRise())
        return rise(unit);
    bury(unit);
    endRally(unit);
    if (!killer || !killer->isAlive() || killer->side == unit.side || unit.isHero())
        return;
    if (const int gain = killer->card.power("feast"); gain > 0) {
        // Full health grows along with health. A feast of 2 turns attack 3 and health 4 of 6 into
        // 5 and 6 of 8.
        killer->attack += gain;
        killer->health += gain;
        killer->fullHealth += gain;
        events.push_back({tell(Act::ChangeAttributes, *killer), {}});
    }
    if (const Ability* const spite = unit.card.find("spite")) {
        Event event{tell(Act::AutoSkill, unit), {hit(*killer, spite->power)}};
        event.by.skills = {spite->id};
        event.targets.front().act = Act::HealthChange;
        events.push_back(std::move(event));
        // Without a killer the chain stops here: nobody feasts on this fall or suffers spite for
        // it.
        if (!killer->isAlive())
            fall(*killer, nullptr);
    }
}

void Battle::rise(Unit& unit) {
    // The ability must exist, so this is called only after canRise.
    const Ability& revival = *unit.card.find("revive");
    unit.hasRisen = true;
    // Full health 15 with a power of 30 gives 4, and never less than 1.
    unit.health = std::max(1, unit.fullHealth * revival.power / 100);
    std::erase_if(unit.statuses, [](const Status& status) { return !status.isLasting(); });
    events.push_back({tell(Act::Rebirth, unit), {}});
    events.back().by.skills = {revival.id};
}

void Battle::sweepTheField() {
    // Dead heroes are kept, since fight looks them up by heroTid.
    std::erase_if(units, [](const Unit& unit) { return !unit.isAlive() && !unit.isHero(); });
}

}
