/*
 * Keeps the board, the decks and the hands, and decides who may play what and who has won.
 * Participants are added first, each with a hero, guards and a first hand; beginTurn then starts
 * each turn, and until the first one play refuses everything. A played card either joins the field
 * as a unit, under the tid that it had in the hand, or is cast at the units that reached finds.
 * What clients should see is appended to the events in the order in which it happened. Shuffling
 * and chance draw on one seeded generator, so their order of calls matters.
 */
#include "sandbox/battle/Battle.h"

#include <algorithm>

namespace sandbox {

namespace {

// Half of it is also the number of quick cards that shuffle brings to the top.
constexpr int firstHand = 4;
constexpr int drawnEachTurn = 2;
/// What heroes are called among the cards.
constexpr int heroCard = 100000;

// Rounds to the nearest percent: 5 points give 0, 6 give 1, 17 still 1 and 18 give 2.
int percentOf(int points) {
    return (points + 6) / 12;
}

}

bool Unit::isIn(int status) const {
    return std::ranges::find(statuses, status, &Status::id) != statuses.end();
}

void Battle::add(Participant participant, Side of) {
    participant.side = of;
    participant.heroTid = newTid();
    if (participant.pet.kind > 0)
        participant.pet.tid = newTid();
    // One hero stands in the middle, the others below him.
    const int row = (rows - 1) / 2 + static_cast<int>(players(of).size());
    // Stored only after the row is reckoned, so that he does not count himself. Growing the vector
    // may move the participants, so pointers to them from before must not be kept.
    participants.push_back(std::move(participant));

    Participant& player = participants.back();
    Card card{.id = heroCard, .health = player.health, .attack = 4 + player.level / 2};
    Unit& hero = place(card, player.heroTid, player, of == Side::Attackers ? 0 : columns - 1, row);
    // place has filled these in as for a soldier, from the soldiers' points, so they are replaced
    // for the hero.
    hero.kind = UnitKind::Hero;
    hero.critical = percentOf(player.heroCritical);
    hero.dodge = 0;
    // Guards get no Join event, but their halos are told. Their column counts from the hero, so 2
    // means column 9 for a defender, while their row is that of the board.
    for (const Guard& guard : player.guards)
        rallyRow(place(guard.card, newTid(), player, hero.column + guard.column * direction(of), guard.row));
    dealAnew(player);
}

// The hand is emptied first, so its cards are shuffled in with the others and come back with new
// tids and their full wait.
void Battle::dealAnew(Participant& player) {
    for (HandCard& card : std::exchange(player.hand, {}))
        player.deck.push_back(std::move(card.card));
    shuffle(player.deck);
    for (int i = 0; i < firstHand; ++i)
        draw(player);
}

Unit& Battle::place(const Card& card, int tid, const Participant& owner, int column, int row) {
    while (isOpen && unitAt(column, row))
        column += direction(owner.side);
    // The units are a list, so this reference holds while others are added.
    return units.emplace_back(Unit{.tid = tid,
                                   .card = card,
                                   .player = owner.id,
                                   .side = owner.side,
                                   .column = column,
                                   .row = row,
                                   .attack = card.attack,
                                   .health = card.health,
                                   .fullHealth = card.health,
                                   .critical = card.power("crit") + percentOf(owner.soldierCritical),
                                   .dodge = card.power("dodge") + percentOf(owner.soldierDefence)});
}

std::string Battle::play(Participant& player, int tid, int column, int row) {
    if (player.side != side || turn == 0)
        return "It is not your turn.";
    const auto held = std::ranges::find(player.hand, tid, &HandCard::tid);
    if (held == player.hand.end())
        return "That card is not in your hand.";
    if (held->wait > 0)
        return "That card has to wait a little longer.";
    // A copy, because erasing the card from the hand ends `held`. Nothing is changed before the
    // last check has passed, so a refused card stays in the hand.
    const Card card = held->card;
    if (card.isSkill) {
        const std::vector<Unit*> targets = reached(card, player, column, row);
        if (targets.empty())
            return "There is nobody whom that would change.";
        player.hand.erase(held);
        cast(card, tid, player, column, row, targets);
        // A skill is used up at once. A soldier's card stays with his unit, and the other bury
        // takes it from there.
        bury(player, card);
        return {};
    }
    if (!isDeployable(card, side, column, row))
        return "Nobody can stand there.";
    player.hand.erase(held);
    join(card, tid, player, column, row);
    return {};
}

bool Battle::canPlay(const Participant& player) {
    const auto hasAim = [&](const Card& skill) {
        // Tries each cell of the board, counted row by row: place 26 is column 2 of row 2.
        for (int place = 0; place < columns * rows; ++place)
            if (!reached(skill, player, place % columns, place / columns).empty())
                return true;
        return false;
    };
    // A soldier always counts: the player can take another one off the field for him.
    return std::ranges::any_of(
        player.hand, [&](const HandCard& held) { return held.wait <= 0 && (!held.card.isSkill || hasAim(held.card)); });
}

void Battle::join(const Card& card, int tid, const Participant& owner, int column, int row) {
    Unit& unit = place(card, tid, owner, column, row);
    // Told before the halos, so that clients know the unit when its statuses arrive.
    events.push_back({tell(Act::Join, unit), {}});
    rallyRow(unit);
}

std::string Battle::removeUnit(const Participant& player, int column, int row) {
    Unit* const unit = unitAt(column, row);
    const Participant* const owner = unit ? find(unit->player) : nullptr;
    // Besides his own soldiers, a player may take away those of a computer ally, whose id is
    // negative.
    const bool isOurs = owner && (owner == &player || (owner->side == player.side && owner->id < 0));
    if (!isOurs || unit->isHero())
        return "None of your soldiers stands there.";
    // Without health the unit no longer holds its square for unitAt.
    unit->health = 0;
    events.push_back({tell(Act::RemoveUnit, *unit), {}});
    // Even a soldier who could rise again is told as gone.
    events.back().by.stays = false;
    bury(*unit);
    endRally(*unit);
    sweepTheField();
    return {};
}

void Battle::beginTurn(Side next) {
    // `side` is still the one whose turn ends. A card of wait 3 that was left unplayed goes back
    // to 2, is at 1 in the side's next turn and can be played in the one after.
    for (Participant* const player : players(side))
        for (HandCard& card : player->hand)
            // Who could have come and was not called sits down again.
            if (card.wait <= 0 && turn > 0)
                card.wait = (card.card.wait + 1) / 2;
    side = next;
    ++turn;
    for (Participant* const player : players(side)) {
        // Drawn before the waits go down, so a new card of wait 1 can be played in this very turn.
        // That is why shuffle calls such cards quick.
        for (int i = 0; i < drawnEachTurn; ++i)
            draw(*player);
        for (HandCard& card : player->hand)
            card.wait = std::max(0, card.wait - 1);
    }
}

void Battle::shuffle(std::vector<Card>& deck) {
    // Written out, since std::shuffle may order the same seed differently in another library.
    for (std::size_t left = deck.size(); left > 1; --left)
        std::swap(deck[left - 1], deck[_random() % left]);
    // Half of a hand can be played at once; nobody enjoys waiting for the first soldier.
    const auto isQuick = [](const Card& card) { return card.wait <= 1 && !card.isSkill; };
    // Each of the first two places takes the nearest quick card from there on, which may be the
    // one it has. Without any left, the deck stays as it is.
    for (auto place = deck.begin(); place < deck.end() && place < deck.begin() + firstHand / 2; ++place)
        if (const auto quick = std::find_if(place, deck.end(), isQuick); quick != deck.end())
            std::iter_swap(place, quick);
}

void Battle::draw(Participant& player) {
    // With a full hand the card is not lost but stays on top of the deck.
    if (player.deck.empty() || player.hand.size() >= mostCardsInHand)
        return;
    const Card card = player.deck.front();
    player.deck.erase(player.deck.begin());
    player.hand.push_back({newTid(), card, card.wait});
}

void Battle::bury(const Unit& unit) {
    if (Participant* const owner = unit.isHero() ? nullptr : find(unit.player))
        bury(*owner, unit.card);
}

void Battle::bury(Participant& player, const Card& card) {
    player.graveyard.push_back(card.id);
    events.push_back({{.act = Act::AddDeadCard, .card = card.id, .player = player.id}, {}});
}

Participant* Battle::find(int id) {
    const auto found = std::ranges::find(participants, id, &Participant::id);
    return found == participants.end() ? nullptr : &*found;
}

// Finds the fallen too as long as they are in the list, unlike unitAt, which sees only the living.
Unit* Battle::unit(int tid) {
    const auto found = std::ranges::find(units, tid, &Unit::tid);
    return found == units.end() ? nullptr : &*found;
}

Unit* Battle::unitAt(int column, int row) {
    const auto found = std::ranges::find_if(
        units, [&](const Unit& unit) { return unit.isAlive() && unit.column == column && unit.row == row; });
    return found == units.end() ? nullptr : &*found;
}

std::vector<Participant*> Battle::players(Side of) {
    std::vector<Participant*> found;
    for (Participant& participant : participants)
        if (participant.side == of)
            found.push_back(&participant);
    return found;
}

bool Battle::isDeployable(const Card& card, Side of, int column, int row) {
    // The heroes' columns at both ends stay closed. Taken squares are allowed, because place moves
    // on to the next free one.
    if (isOpen)
        return column >= 1 && column <= columns - 2 && row >= 0 && row < rows;
    // Counted from the side's own edge: column 9 is 2 for defenders.
    const int fromHero = of == Side::Attackers ? column : columns - 1 - column;
    return fromHero >= 1 && fromHero <= (card.canStandOnWalls ? 5 : 3) && row >= 0 && row < rows &&
           !unitAt(column, row);
}

std::vector<Unit*> Battle::reached(const Card& skill, const Participant& caster, int column, int row) {
    const Aim& aim = skill.aim;
    const auto [left, top] = aim.corner(column, row);
    std::vector<Unit*> found;
    for (Unit& unit : units) {
        const bool isInside =
            unit.column >= left && unit.column < left + aim.columns && unit.row >= top && unit.row < top + aim.rows;
        const bool isMeant = unit.side == caster.side ? aim.hitsFriends : aim.hitsEnemies;
        // A skill reaches either heroes or soldiers, not both. wouldChange comes last because it
        // copies the unit.
        if (unit.isAlive() && isInside && isMeant && unit.isHero() == aim.isForHeroes &&
            wouldChange(unit, skill.abilities.front(), caster))
            found.push_back(&unit);
    }
    return found;
}

int Battle::attackOf(const Unit& unit) const {
    int attack = unit.attack;
    for (const Status& status : unit.statuses)
        attack += status.attack;
    // Cut off only after adding up, so a bonus first makes up for a loss: 3 - 5 + 4 is 2, and 3 -
    // 5 is 0.
    return std::max(0, attack);
}

bool Battle::isSpent() const {
    if (isOpen || std::ranges::any_of(units, [](const Unit& unit) { return unit.isAlive() && !unit.isHero(); }))
        return false;
    return std::ranges::none_of(participants, [this](const Participant& player) {
        const Unit& hero = *unit(player.heroTid);
        // A soldier can always still reach a hero. A skill matters only if it is for heroes and
        // either hits enemies or finds the player's own hero hurt.
        const auto matters = [&hero](const Card& card) {
            return !card.isSkill || (card.aim.isForHeroes && (card.aim.hitsEnemies || hero.health < hero.fullHealth));
        };
        return std::ranges::any_of(player.deck, matters) || std::ranges::any_of(player.hand, matters, &HandCard::card);
    });
}

std::optional<Side> Battle::winner() const {
    // How well the heroes of a side are, together.
    const auto health = [this](Side of) {
        // Adds up shares and not points: 30 of 40 is 0.75 and beats 50 of 100. Two heroes of a
        // side can come to 2.
        double sum = 0;
        for (const Unit& unit : units)
            if (unit.isHero() && unit.side == of)
                sum += static_cast<double>(unit.health) / unit.fullHealth;
        return sum;
    };
    const double attackers = health(Side::Attackers);
    const double defenders = health(Side::Defenders);
    if (attackers > 0 && defenders > 0 && turn <= lastTurn && !isSpent())
        return std::nullopt;
    // A tie goes to the defenders, also when no hero is left on either side.
    return attackers > defenders ? Side::Attackers : Side::Defenders;
}

// A snapshot with the attack as statuses leave it, so change the unit first and tell afterwards.
Action Battle::tell(Act act, const Unit& unit) const {
    return {.act = act,
            .tid = unit.tid,
            .card = unit.card.id,
            .player = unit.player,
            .kind = unit.kind,
            .column = unit.column,
            .row = unit.row,
            .attack = attackOf(unit),
            .health = unit.health};
}

// At 0 percent or less no number is drawn, so the generator does not move on; 100 always succeeds,
// as the numbers run from 0 to 99.
bool Battle::chance(int percent) {
    // Not a distribution: those differ from library to library.
    return percent > 0 && static_cast<int>(_random() % 100) < percent;
}

}
