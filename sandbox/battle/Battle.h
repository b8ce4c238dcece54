#pragma once

#include "sandbox/battle/Cards.h"
#include "sandbox/battle/Event.h"

#include <list>
#include <optional>
#include <random>
#include <set>

namespace sandbox {

enum class Side { Attackers = 1, Defenders = 2 };
inline Side opposite(Side side) {
    return side == Side::Attackers ? Side::Defenders : Side::Attackers;
}
/// Attackers look and walk towards higher columns.
inline int direction(Side side) {
    return side == Side::Attackers ? 1 : -1;
}

struct Unit;

/// Something that a unit has for a while. The ids are rows of buff.xml.
struct Status {
    enum Id {
        Rallied = 101,
        Braced = 102,
        Encore = 107,
        Drummed = 108,
        Poisoned = 201,
        OnFire = 202,
        Dazed = 203,
        Frozen = 204,
        Snared = 205,
        IllOmened = 206,
        Uneasy = 207
    };
    int id = 0;
    /// Turns of its unit that are left.
    int rounds = 0;
    /// What it adds to attack, takes off every hit, and costs at the beginning of each turn.
    int attack = 0;
    int armour = 0;
    int harm = 0;
    /// For one that lasts: the soldier at whose fall it ends.
    int giver = 0;

    static constexpr int lasting = 999;
    bool isLasting() const { return rounds >= lasting; }
    bool isHarmful() const { return id >= Poisoned; }
    /// What an ability leaves on this unit; without an id when it leaves nothing.
    static Status by(const Ability& ability, const Unit& unit);
    bool operator==(const Status&) const = default;
};

/// A hero or a soldier on the field.
struct Unit {
    int tid = 0;
    Card card;
    int player = 0;
    Side side = Side::Attackers;
    UnitKind kind = UnitKind::Soldier;
    int column = 0;
    int row = 0;
    /// Without what statuses add to it.
    int attack = 0;
    int health = 0;
    int fullHealth = 0;
    /// In percent: it strikes twice as hard, and it fends a blow off.
    int critical = 0;
    int dodge = 0;
    std::vector<Status> statuses;
    bool hasStruck = false;
    bool hasRisen = false;

    bool isHero() const { return kind == UnitKind::Hero; }
    bool isAlive() const { return health > 0; }
    /// It will rise again once it has fallen.
    bool canRise() const { return !hasRisen && card.find("revive"); }
    bool isIn(int status) const;
};

/// A card in a hand. It can be played once it waits no longer.
struct HandCard {
    int tid = 0;
    Card card;
    int wait = 0;
};

struct Pet {
    int tid = 0;
    /// The row of pet.xml; 0 for no pet.
    int kind = 0;
    std::string name;
    int level = 1;
    int attack = 0;
    int critical = 0;
    Ability talent;
    std::vector<Ability> skills;
};

/// A soldier who stands on the field when the battle begins, so many columns before his hero.
struct Guard {
    Card card;
    int column = 1;
    int row = 0;
};

/// A player or a computer opponent, whose id is negative.
struct Participant {
    int id = 0;
    std::string name;
    int level = 1;
    std::string career;
    /// Atlas of the hero, or class and sex.
    std::string look;
    int wings = 0;
    int health = 0;
    /// Points of the hero's equipment, a dozen to the percent.
    int heroCritical = 0;
    int soldierCritical = 0;
    int soldierDefence = 0;
    Pet pet;
    /// Drawn from the front.
    std::vector<Card> deck;
    std::vector<Guard> guards;

    Side side = Side::Attackers;
    int heroTid = 0;
    std::vector<HandCard> hand;
    std::vector<int> graveyard;
    /// The computer plays for him: for good, or because the player has said so.
    bool isAutomatic = false;
    /// His turn ends once no card of his would do anything.
    bool endsTurnByItself = false;
};

/// The board and its rules.
///
/// The sides take turns. In its turn a side plays cards: soldiers stand near their hero, skills act at once. Then its
/// soldiers walk two squares and strike whoever is within two squares; a hero can be struck from every row. The side
/// whose heroes have fallen has lost. When nobody is left who could bring that about, the healthier heroes win.
///
/// Whatever happens is appended to `events`.
class Battle {
public:
    static constexpr int columns = 12;
    static constexpr int mostCardsInHand = 7;
    /// The last turn: after it the side with the healthier heroes wins.
    static constexpr int lastTurn = 40;

    Battle(int rows, unsigned seed) : rows(rows), _random(seed) {}

    void add(Participant participant, Side side);
    /// Lets a soldier join without asking whether it may stand there.
    void join(const Card& card, int tid, const Participant& owner, int column, int row);
    /// The same, but nobody is told.
    Unit& place(const Card& card, int tid, const Participant& owner, int column, int row);

    /// These give why something cannot be done, or nothing when it is done.
    std::string play(Participant& player, int tid, int column, int row);
    std::string removeUnit(const Participant& player, int column, int row);
    /// Some card of his hand would do something.
    bool canPlay(const Participant& player);

    /// Takes the hand back into the deck and deals another one.
    void dealAnew(Participant& player);

    /// The side's cards are played; now its soldiers and pets act.
    void fight();
    /// This side's turn begins. It draws cards, and those that it holds wait less.
    void beginTurn(Side next);

    Participant* find(int id);
    Unit* unit(int tid);
    const Unit* unit(int tid) const { return const_cast<Battle*>(this)->unit(tid); }
    Unit* unitAt(int column, int row);
    std::vector<Participant*> players(Side of);
    bool isDeployable(const Card& card, Side of, int column, int row);
    /// The units that a skill card would change from this cell.
    std::vector<Unit*> reached(const Card& skill, const Participant& caster, int column, int row);
    int attackOf(const Unit& unit) const;
    /// None while both sides have a hero standing.
    std::optional<Side> winner() const;
    int newTid() { return _nextTid++; }
    /// The unit as it is now, doing this.
    Action tell(Act act, const Unit& unit) const;
    Action tellPet(Act act, const Participant& owner) const;

    const int rows;
    /// A script deals the cards, and soldiers may be sent anywhere. Where somebody stands already they take the next
    /// square.
    bool isOpen = false;
    /// Cards that may come from outside the decks, so that clients have their pictures.
    std::set<int> guests;
    /// Counts the turns of both sides; 0 before the first.
    int turn = 0;
    Side side = Side::Attackers;
    std::vector<Participant> participants;
    std::list<Unit> units;
    std::vector<Event> events;

private:
    // Cards.
    void shuffle(std::vector<Card>& deck);
    void draw(Participant& player);
    void bury(const Unit& unit);
    void bury(Participant& player, const Card& card);
    void cast(const Card& card, int tid, const Participant& caster, int column, int row,
              const std::vector<Unit*>& targets);

    // The fight.
    void act(Unit& unit);
    bool leap(Unit& unit);
    void walk(Unit& unit);
    Unit* targetOf(const Unit& unit);
    bool isHeldUp(const Unit& unit);
    void strike(Unit& unit, Unit& target);
    int damageOf(const Unit& unit, const Unit& target, bool isCharging) const;
    Action hit(Unit& target, int damage);
    /// Turns a blow into one that throws its target back, when there is room behind it.
    void pushBack(Unit& target, Side by, Action& blow);
    std::vector<Unit*> neighbours(const Unit& unit);
    void afterHits(Unit& unit, const std::vector<Unit*>& struck);
    void fall(Unit& unit, Unit* killer);
    void rise(Unit& unit);
    void sweepTheField();

    // Abilities and statuses.
    void beginRound(Unit& unit);
    void endRound(Unit& unit);
    /// Tells it among `targets`, unless the unit is proof against it or has one that is worth as much.
    void give(Unit& unit, const Status& status, std::vector<Action>& targets);
    void changeHealth(Unit& unit, const Ability& skill, const Participant& caster, std::vector<Action>& targets);
    void changeStatuses(Unit& unit, const Ability& skill, std::vector<Action>& targets);
    bool wouldChange(const Unit& unit, const Ability& skill, const Participant& caster);
    /// A copy, since the status is usually the unit's own.
    void takeOff(Unit& unit, Status status, std::vector<Action>& targets);
    void cleanse(Unit& unit, std::vector<Action>& targets);
    void giveAfterHit(Unit& unit, Unit& target, std::vector<Action>& targets);
    Action heal(Unit& unit, int health);
    void rallyRow(Unit& newcomer);
    void endRally(const Unit& fallen);

    // Pets.
    void actAsPet(Participant& owner);
    void strikeAsPet(const Participant& owner, const Ability& trick, const std::vector<Unit*>& targets);
    void helpAsPet(Participant& owner, const Ability& trick);
    /// From the one nearest to the enemy's hero.
    std::vector<Unit*> soldiers(Side of);

    bool chance(int percent);
    /// The field is empty, and no card is left that would change how the heroes are.
    bool isSpent() const;

    std::mt19937 _random;
    int _nextTid = 1;
};

}
