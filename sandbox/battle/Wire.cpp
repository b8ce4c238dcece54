/*
 * Turns the state of a battle into the values that are sent to the client, without changing the
 * battle. There are two kinds of output: records of the participants, their cards and the whole
 * opening, and lists of events, in which each entry has its actors in "ak_list" and its targets in
 * "df_list". entrance and standing put the field as it is into the second form, so that units
 * already there are told like units that join.
 */
#include "sandbox/battle/Wire.h"

#include <algorithm>
#include <set>

using namespace engine;

namespace sandbox::wire {

namespace {

// Wraps each id in a record of its own: 3 and 7 with the field "id" become [{"id": 3}, {"id": 7}].
Value idsOf(const std::vector<int>& ids, const char* field) {
    std::vector<Value> list;
    for (const int id : ids)
        list.push_back(Value::dictionary({{field, id}}));
    return Value::array(std::move(list));
}

Value pet(const Participant& owner) {
    const Pet& pet = owner.pet;
    // A kind of 0 means that the participant has no pet, which is told as null rather than as an
    // empty record.
    if (pet.kind == 0)
        return nullptr;
    std::vector<int> skills;
    for (const Ability& skill : pet.skills)
        skills.push_back(skill.id);
    // "character" is derived from the kind and runs from 1 to 4: kind 6 gives 6 % 4 + 1 = 3.
    return Value::dictionary({{"id", pet.tid},
                              {"pid", pet.kind},
                              {"user_id", owner.id},
                              {"name", pet.name},
                              {"level", pet.level},
                              {"ak_damage", pet.attack},
                              {"pcr", pet.critical},
                              {"character", pet.kind % 4 + 1},
                              {"gift_info", pet.talent.id},
                              {"skill_info", idsOf(skills, "id")},
                              {"st_info", Value::array()}});
}

/// Every card whose pictures a side needs.
Value deckOf(const Battle& battle, Side side) {
    // Guests go to both sides, which covers cards that a script holds back or brings in later.
    // Fallen units still in the list count as well, and the set drops duplicates.
    std::set<int> ids = battle.guests;
    for (const Unit& unit : battle.units)
        if (unit.side == side)
            ids.insert(unit.card.id);
    for (const Participant& participant : battle.participants)
        if (participant.side == side) {
            for (const HandCard& card : participant.hand)
                ids.insert(card.card.id);
            for (const Card& card : participant.deck)
                ids.insert(card.id);
        }
    return idsOf({ids.begin(), ids.end()}, "id");
}

// Without a side it lists everybody, in the order of the battle's participants. The callable gets
// the battle and one participant, and returns that participant's entry.
template <class Tell>
Value listOf(const Battle& battle, std::optional<Side> side, Tell tell) {
    std::vector<Value> list;
    for (const Participant& participant : battle.participants)
        if (!side || participant.side == *side)
            list.push_back(tell(battle, participant));
    return Value::array(std::move(list));
}

Action joining(const Battle& battle, const Unit& unit) {
    return battle.tell(Act::Join, unit);
}

}

// Act and UnitKind go out as their numbers, so reordering their enumerators changes what the
// client receives.
Value toValue(const Action& action) {
    std::vector<Value> skills(action.skills.begin(), action.skills.end());
    return Value::dictionary({{"action", static_cast<int>(action.act)},
                              {"tid", action.tid},
                              {"id", action.card},
                              {"userid", action.player},
                              {"card_type", static_cast<int>(action.kind)},
                              {"pos_x", action.column},
                              {"pos_y", action.row},
                              {"ak_demage", action.attack},
                              {"hp", action.health},
                              {"cr_flag", action.isCritical},
                              {"bk_flag", action.isBlocked},
                              {"stay_flag", action.stays},
                              {"skill_id", Value::array(std::move(skills))},
                              {"status_id", action.status},
                              {"status_round", action.rounds}});
}

// Keeps the order of the events and of the targets within them. A blow that hits two units becomes
// one entry with one action in "ak_list" and two in "df_list"; an event without targets keeps an
// empty "df_list".
Value toValue(const std::vector<Event>& events) {
    std::vector<Value> entries;
    for (const Event& event : events) {
        std::vector<Value> targets;
        for (const Action& target : event.targets)
            targets.push_back(toValue(target));
        entries.push_back(Value::dictionary(
            {{"ak_list", Value::array({toValue(event.by)})}, {"df_list", Value::array(std::move(targets))}}));
    }
    return Value::array(std::move(entries));
}

// Health, place and statuses come from the hero's unit, the rest from the participant. The hero
// must therefore still be found among the units. Of deck and hand only the sizes are given here;
// cards tells what is in the hand.
Value participant(const Battle& battle, const Participant& participant) {
    const Unit& hero = *battle.unit(participant.heroTid);
    std::vector<int> statuses;
    for (const Status& status : hero.statuses)
        statuses.push_back(status.id);
    return Value::dictionary({{"id", participant.id},
                              {"name", participant.name},
                              {"hp", hero.health},
                              {"max_hp", hero.fullHealth},
                              {"career", participant.career},
                              {"level", participant.level},
                              {"mst_critical", participant.heroCritical},
                              {"sol_critical", participant.soldierCritical},
                              {"mst_block", 0},
                              {"sol_block", participant.soldierDefence},
                              {"left_card", participant.deck.size()},
                              {"ready_card", participant.hand.size()},
                              {"pos_x", hero.column},
                              {"pos_y", hero.row},
                              {"img_id", participant.look},
                              {"auto_flag", participant.endsTurnByItself ? 1 : 0},
                              {"blue_point", 0},
                              {"onload_item", participant.wings},
                              {"pet_info", pet(participant)},
                              {"st_info", idsOf(statuses, "sT_id")}});
}

Value participants(const Battle& battle, std::optional<Side> side) {
    return listOf(battle, side, participant);
}

// The hand is told card by card with the rounds left to wait, the deck only by its size. "side"
// and "round_num" are those of the battle's current turn, so they are the same for every
// participant, whichever side he is on.
Value cards(const Battle& battle, const Participant& participant) {
    std::vector<Value> hand;
    for (const HandCard& card : participant.hand)
        hand.push_back(Value::dictionary({{"tid", card.tid}, {"id", card.card.id}, {"round", card.wait}}));
    return Value::dictionary({{"id", participant.id},
                              {"ready_list", Value::array(std::move(hand))},
                              {"dead_list", idsOf(participant.graveyard, "id")},
                              {"left_card", participant.deck.size()},
                              {"side", static_cast<int>(battle.side)},
                              {"round_num", battle.turn}});
}

Value cards(const Battle& battle, std::optional<Side> side) {
    // cards has two overloads, so its bare name would not tell the template which one is meant;
    // the lambda picks the one for a single participant. participants can pass its function
    // directly.
    return listOf(battle, side,
                  [](const Battle& of, const Participant& participant) { return cards(of, participant); });
}

// Keys with "ak" hold the attackers' part and those with "df" the defenders'. This is another use
// of the prefixes than in events, where they part actors from targets whatever their side.
Value opening(const Battle& battle) {
    return Value::dictionary({{"newer_line", battle.rows},
                              {"dead_round", Battle::lastTurn},
                              {"ak_card", deckOf(battle, Side::Attackers)},
                              {"df_card", deckOf(battle, Side::Defenders)},
                              {"ak_user", participants(battle, Side::Attackers)},
                              {"df_user", participants(battle, Side::Defenders)},
                              {"ak_card_list", cards(battle, Side::Attackers)},
                              {"df_card_list", cards(battle, Side::Defenders)}});
}

// Puts all living units as actors into a single entry, so that they enter together. Statuses are
// left out; standing is the one that tells them.
Value entrance(const Battle& battle) {
    std::vector<Value> joins;
    for (const Unit& unit : battle.units)
        if (unit.isAlive())
            joins.push_back(toValue(joining(battle, unit)));
    return Value::array(
        {Value::dictionary({{"ak_list", Value::array(std::move(joins))}, {"df_list", Value::array()}})});
}

// Gives each living unit an entry of its own, as its statuses have to hang on it. A unit with two
// statuses becomes one Join with two Buff targets, both naming the unit itself.
Value standing(const Battle& battle) {
    std::vector<Event> events;
    for (const Unit& unit : battle.units) {
        if (!unit.isAlive())
            continue;
        Event event{joining(battle, unit), {}};
        for (const Status& status : unit.statuses) {
            event.targets.push_back(battle.tell(Act::Buff, unit));
            // tell knows the unit but not which of its statuses is meant, so id and remaining
            // rounds are filled in afterwards.
            event.targets.back().status = status.id;
            event.targets.back().rounds = status.rounds;
        }
        events.push_back(std::move(event));
    }
    return toValue(events);
}

}
