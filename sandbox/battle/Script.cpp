/*
 * Plays a written script into a Battle. The constructor reads the whole script at once; after that
 * _turn is the place in it, and only fight moves it on. While turns are left, the participants'
 * own cards lie in _decks, from prepare until giveWay finds the script at its end. In a turn,
 * beginTurn deals the cards, makeMoves brings in soldiers and fight comes last, since the others
 * read the turn that it leaves behind. Units are found again by name through _units.
 */
#include "sandbox/battle/Script.h"

#include <algorithm>
#include <stdexcept>

#include <boost/describe/enum_from_string.hpp>

using namespace engine;

namespace sandbox {

namespace {

// Any text but "defenders" means the attackers.
Side sideOf(const Value& name) {
    return name.text() == "defenders" ? Side::Defenders : Side::Attackers;
}

// The name must be spelt exactly like an enumerator of Act. Any other ends in an exception rather
// than in a default act.
Act actNamed(const std::string& name) {
    Act act{};
    if (!boost::describe::enum_from_string(name.c_str(), act))
        throw std::invalid_argument("nobody can " + name);
    return act;
}

// A missing list counts as an empty one, so callers can loop without asking. The empty one is
// static because a reference to it is returned.
const std::vector<Value>& optionalList(const Value& value) {
    static const std::vector<Value> none;
    return value.asArray() ? value.asArray()->items : none;
}

/// The act takes its unit to the column and row that it names.
bool isMove(Act act) {
    return act == Act::Walk || act == Act::Fly || act == Act::PushBack || act == Act::SwapPlaces;
}

}

Script::Script(World& world, const Value& script) : _world(&world), _firstSide(sideOf(script["begins"])) {
    collectCards(script, _cards);
    for (const Value& placing : optionalList(script["board"]))
        _board.push_back(readPlacing(placing));
    for (const Value& written : optionalList(script["turns"])) {
        Turn turn{.show = written["show"]};
        for (const Value& card : optionalList(written["hand"]))
            turn.hand.push_back({0, readCard(world, card["card"].toInt()), card["wait"].toInt()});
        // A missing number and a written 0 differ: without a number isTurnOver stays false, with 0
        // it is true before any card is played.
        if (!written["cards"].isNull())
            turn.cards = written["cards"].toInt();
        for (const Value& move : optionalList(written["moves"]))
            turn.moves.push_back(readPlacing(move));
        _turns.push_back(std::move(turn));
    }
    if (!script["winner"].isNull())
        _winner = sideOf(script["winner"]);
}

// Goes down through lists and records alike, so that cards deep inside a show are found too. A
// script with 415 on the board, 17 in a hand and 415 again in a move gives 17 and 415.
void Script::collectCards(const Value& script, std::set<int>& cards) {
    for (const Value& item : optionalList(script))
        collectCards(item, cards);
    if (const Dictionary* const record = script.asDictionary())
        for (const auto& [key, value] : record->fields) {
            if (key == "card")
                cards.insert(value.toInt());
            collectCards(value, cards);
        }
}

// Serves the board, the moves and units that join in a show. Without a side the unit belongs to
// the defenders, unlike in sideOf, where the attackers are the default.
Script::Placing Script::readPlacing(const Value& placing) const {
    return {.card = readCard(*_world, placing["card"].toInt()),
            .side = placing["side"].isNull() ? Side::Defenders : sideOf(placing["side"]),
            .column = placing["column"].toInt(),
            .row = placing["row"].toInt(),
            .name = placing["name"].toText()};
}

void Script::prepare(Battle& battle) {
    // This replaces the guests, so it has to come before takeCards, which adds to them.
    battle.guests = _cards;
    if (isRunning())
        takeCards(battle);
    battle.isOpen = true;
    for (const Placing& placing : _board)
        put(battle, placing, false);
}

// The hand goes into the stored deck ahead of the cards not yet drawn, and loses its tids and
// waits. The ids also become guests, as the emptied decks no longer show which cards may still
// turn up.
void Script::takeCards(Battle& battle) {
    for (Participant& participant : battle.participants) {
        std::vector<Card>& deck = _decks[participant.id];
        for (const HandCard& card : std::exchange(participant.hand, {}))
            deck.push_back(card.card);
        std::ranges::move(std::exchange(participant.deck, {}), std::back_inserter(deck));
        for (const Card& card : deck)
            battle.guests.insert(card.id);
    }
}

// The new tid is kept under the unit's name for later steps of a show. If a name is used again, it
// means the newer unit. The owner is the first participant of the side.
void Script::put(Battle& battle, const Placing& placing, bool isTold) {
    const Participant& owner = *battle.players(placing.side).front();
    const int tid = _units[placing.name] = battle.newTid();
    if (isTold)
        battle.join(placing.card, tid, owner, placing.column, placing.row);
    else
        battle.place(placing.card, tid, owner, placing.column, placing.row);
}

void Script::giveWay(Battle& battle) {
    if (isRunning())
        return;
    battle.isOpen = false;
    // The exchange leaves _decks empty, so a later call cannot hand out the same decks again. A
    // stored deck replaces what the participant's deck holds by then.
    for (auto& [id, deck] : std::exchange(_decks, {}))
        battle.find(id)->deck = std::move(deck);
}

void Script::beginTurn(Battle& battle) {
    if (!isRunning())
        return;
    // Works on a copy, as the tid is given only now and the script's own card stays as it was
    // read.
    for (HandCard card : _turns[_turn].hand) {
        card.tid = battle.newTid();
        battle.players(battle.side).front()->hand.push_back(std::move(card));
    }
}

bool Script::isTurnOver(int cardsPlayed) const {
    return isRunning() && _turns[_turn].cards && cardsPlayed >= *_turns[_turn].cards;
}

// Expects a running script, as does fight: neither checks that there is a turn at _turn.
void Script::makeMoves(Battle& battle) {
    for (const Placing& move : _turns[_turn].moves)
        put(battle, move, true);
}

void Script::fight(Battle& battle) {
    if (_turns[_turn].show.isNull())
        battle.fight();
    else
        for (const Value& step : optionalList(_turns[_turn].show))
            battle.events.push_back(perform(battle, step));
    ++_turn;
}

// The actor's change is made before those of its targets, and each step finds the field as the
// steps before it left it.
Event Script::perform(Battle& battle, const Value& step) {
    Event event{act(battle, step), {}};
    for (const Value& target : optionalList(step["targets"]))
        event.targets.push_back(act(battle, target));
    return event;
}

Action Script::act(Battle& battle, const Value& step) {
    const Act act = actNamed(step["act"].text());
    const bool isAboutCards = act == Act::AddCard || act == Act::UpdateCard || act == Act::PetTakesCard ||
                              act == Act::AddDeadCard || act == Act::RemoveDeadCard;
    Action action = isAboutCards ? actOfCard(battle, act, step) : actOfUnit(battle, act, step);
    action.isCritical = step["critical"].toBool();
    action.isBlocked = step["blocked"].toBool();
    action.status = step["status"].toInt();
    action.rounds = step["rounds"].toInt();
    for (const Value& skill : optionalList(step["skills"]))
        action.skills.push_back(skill.toInt());
    return action;
}

Action Script::actOfUnit(Battle& battle, Act act, const Value& step) {
    const std::string& name = step["unit"].text();
    const Participant& player = *battle.players(Side::Attackers).front();
    const Participant& foe = *battle.players(Side::Defenders).front();
    // A pet is only told about: its step changes no unit.
    if (name == "pet" || name == "foe's pet")
        return battle.tellPet(act, name == "pet" ? player : foe);
    // The unit has to be placed first, so that the lookup below finds it under its "name"; other
    // acts use "unit".
    if (act == Act::Join)
        put(battle, readPlacing(step), false);
    _units["hero"] = player.heroTid;
    _units["foe"] = foe.heroTid;
    Unit* const unit = battle.unit(_units[act == Act::Join ? step["name"].text() : name]);
    if (!unit)
        throw std::invalid_argument("\"" + name + "\" is not on the field");

    // Comes before tell, so that the action is made from the changed unit.
    change(*unit, act, step);
    Action action = battle.tell(act, *unit);
    action.stays = !step["gone"].toBool();
    if (!step["card"].isNull())
        action.card = step["card"].toInt();
    // Unless the act is a move, this changes only what is told, not where the unit stands.
    if (!step["column"].isNull()) {
        action.column = step["column"].toInt();
        action.row = step["row"].toInt();
    }
    return action;
}

void Script::change(Unit& unit, Act act, const Value& step) const {
    if (act == Act::TurnToBones || act == Act::TurnToSoldier) {
        // The new card's values come first, and what the step adds goes on top: a card with 20
        // health and a "health" of -5 leaves 15.
        unit.card = readCard(*_world, step["card"].toInt());
        unit.attack = unit.card.attack;
        unit.health = unit.card.health;
    }
    if (isMove(act)) {
        unit.column = step["column"].toInt();
        unit.row = step["row"].toInt();
    }
    unit.attack += step["attack"].toInt();
    // "gone" wins over any "health" in the same step.
    unit.health = step["gone"].toBool() ? 0 : unit.health + step["health"].toInt();
}

/// Only the player's own cards are seen.
Action Script::actOfCard(Battle& battle, Act act, const Value& step) {
    Participant& player = *battle.players(Side::Attackers).front();
    Action action = battle.tell(act, *battle.unit(player.heroTid));
    action.kind = UnitKind::Soldier;
    action.card = step["card"].toInt();
    if (act == Act::AddDeadCard)
        player.graveyard.push_back(action.card);
    else if (act == Act::RemoveDeadCard)
        std::erase(player.graveyard, action.card);
    else if (step["hand"].isNull())
        action.tid =
            player.hand.emplace_back(battle.newTid(), readCard(*_world, action.card), step["rounds"].toInt()).tid;
    else {
        // "hand" counts from 0 and must name a card that the player holds. The tid is read before
        // the card may be erased, as the iterator is of no use afterwards.
        const auto card = player.hand.begin() + step["hand"].toInt();
        action.tid = card->tid;
        card->wait = step["rounds"].toInt();
        if (act == Act::PetTakesCard)
            player.hand.erase(card);
    }
    return action;
}

}
