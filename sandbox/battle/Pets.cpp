/*
 * Works out what a participant's pet does and adds it to the battle's events. actAsPet picks the
 * trick, then hands damage to strikeAsPet and the rest to helpAsPet. Both build one event around
 * tellPet and append it before they carry out a fall or a hastened soldier's action, so that
 * whatever those append comes later in the list.
 */
#include "sandbox/battle/Battle.h"

#include <algorithm>

namespace sandbox {

namespace {

/// Plain blows have no effect of their own.
std::vector<int> shownBy(const Ability& trick) {
    return trick.id > 0 ? std::vector{trick.id} : std::vector<int>();
}

}

/// It strikes in odd rounds, and shows one of its tricks after the other in even ones.
void Battle::actAsPet(Participant& owner) {
    const Pet& pet = owner.pet;
    // Two turns make a round: turns 1 and 2 give 1, turns 3 and 4 give 2.
    const auto round = static_cast<std::size_t>(turn + 1) / 2;
    Ability trick{.op = "damage", .power = pet.attack};
    if (const std::size_t tricks = pet.skills.size() + 1; round % 2 == 0) {
        // The talent counts as the first trick. With two skills there are three tricks: round 2
        // gives the talent, round 4 skills[0], round 6 skills[1], and round 8 the talent again.
        const std::size_t next = (round / 2 - 1) % tricks;
        trick = next == 0 ? pet.talent : pet.skills[next - 1];
    }
    std::vector<Unit*> enemies = soldiers(opposite(owner.side));
    if (trick.op == "damageall")
        return strikeAsPet(owner, trick, enemies);
    if (trick.op != "damage" && trick.op != "splash")
        return helpAsPet(owner, trick);
    if (!enemies.empty())
        strikeAsPet(owner, trick, {enemies.front()});
}

void Battle::strikeAsPet(const Participant& owner, const Ability& trick, const std::vector<Unit*>& targets) {
    if (targets.empty())
        return;
    Event event{tellPet(Act::PetAttack, owner), {}};
    event.by.skills = shownBy(trick);
    // One roll counts for the whole strike: with a power of 30, a critical passes 60 to hit for
    // each target.
    event.by.isCritical = chance(owner.pet.critical);
    for (Unit* const target : targets)
        event.targets.push_back(hit(*target, event.by.isCritical ? 2 * trick.power : trick.power));
    events.push_back(std::move(event));
    for (Unit* const target : targets)
        if (!target->isAlive())
            fall(*target, nullptr);
}

void Battle::helpAsPet(Participant& owner, const Ability& trick) {
    Event event{tellPet(Act::PetGivesStatus, owner), {}};
    event.by.skills = shownBy(trick);
    const std::vector<Unit*> friends = soldiers(owner.side);
    const std::vector<Unit*> enemies = soldiers(opposite(owner.side));
    Unit& hero = *unit(owner.heroTid);
    if (trick.op == "stun" && !enemies.empty())
        give(*enemies.front(), Status::by(trick, *enemies.front()), event.targets);
    if (trick.op == "weaken" && !enemies.empty()) {
        // Among equals the first wins, which is the foremost, as soldiers sorts them that way.
        Unit& strongest = **std::ranges::max_element(enemies, {}, [this](const Unit* unit) { return attackOf(*unit); });
        give(strongest, {.id = Status::IllOmened, .rounds = 1, .attack = -trick.power}, event.targets);
    }
    if (trick.op == "armour")
        for (Unit* const unit : friends)
            if (unit->column == friends.front()->column)
                give(*unit, Status::by(trick, *unit), event.targets);
    if (trick.op == "heal" && hero.health < hero.fullHealth)
        event.targets.push_back(heal(hero, trick.power));
    if (trick.op == "wait" && !owner.hand.empty()) {
        HandCard& slowest = *std::ranges::max_element(owner.hand, {}, &HandCard::wait);
        // Ready now, with no turn left to be played in, it would sit down again.
        slowest.wait = std::max(1, slowest.wait - trick.power);
        event.by.act = Act::PetChangesCards;
        event.targets.push_back(
            {.act = Act::UpdateCard, .tid = slowest.tid, .player = owner.id, .rounds = slowest.wait});
    }
    if (trick.op == "haste" && !friends.empty()) {
        event.targets.push_back(tell(Act::PetEffectHit, *friends.front()));
        event.targets.back().skills = {trick.id};
    }
    // Without a target nothing is told, for example when the trick is to heal a hero at full
    // health.
    if (event.targets.empty())
        return;
    events.push_back(std::move(event));
    if (trick.op == "haste")
        act(*friends.front());
}

Action Battle::tellPet(Act act, const Participant& owner) const {
    // It stands with its hero.
    Action action = tell(act, *unit(owner.heroTid));
    action.tid = owner.pet.tid;
    action.card = owner.pet.kind;
    action.kind = UnitKind::Pet;
    return action;
}

std::vector<Unit*> Battle::soldiers(Side of) {
    std::vector<Unit*> found;
    for (Unit& unit : units)
        if (unit.side == of && unit.isAlive() && !unit.isHero())
            found.push_back(&unit);
    // The foremost comes first: where the direction is 1, column 5 goes before column 3, where it
    // is -1, after it. Units in the same column keep their order.
    std::ranges::stable_sort(found, std::greater(), [of](const Unit* unit) { return unit->column * direction(of); });
    return found;
}

}
