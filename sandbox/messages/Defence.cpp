/*
 * Keeps what protects the player when others challenge him: timed boosts and hired soldiers on up
 * to four places. The message handlers check a request, take the price and change the "defence"
 * part of the state. When a challenge comes, defendingFighter reads that state together with the
 * defence deck and builds the fighter from it. Soldiers are known by their card number, in the
 * list of soldiers as well as on the places, so both must change together.
 */
#include "sandbox/messages/Defence.h"

#include "sandbox/Calendar.h"
#include "sandbox/battle/BattleSetup.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <array>
#include <set>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

constexpr int soldiersFromLevel = 30;
/// Where they stand: two squares above the hero's row, two below.
constexpr std::array<const char*, 4> places = {"p1", "p2", "p3", "p4"};
// Follows the list of places. The prices of positions must keep up with it, one fewer than there
// are places, as the first position is not sold.
constexpr int mostPositions = static_cast<int>(places.size());

/// Who stands on each of them, as a card; 0 for nobody.
std::vector<Value>& placed(World& world) {
    // The list needs an entry for each place, since its readers index it from 0 to 3 without a
    // check.
    return world.state.list("defence.placed");
}

// Boosts

constexpr int boostPrice = 99;
constexpr int boostSeconds = 24 * 60 * 60;
/// What a boost adds, in percent.
constexpr int boostShare = 20;

// The state holds the moment at which a boost ends. One that has run out, however long ago, counts
// as 0 and never as negative.
int secondsLeft(World& world, const char* boost) {
    return std::max(0, world.state.number(boost) - now());
}

Value boosts(World& world) {
    return Value::dictionary({{"attack_last_time", secondsLeft(world, "defence.attack_until")},
                              {"life_last_time", secondsLeft(world, "defence.life_until")}});
}

Value openDefence(World& world, const Value&) {
    return Value::dictionary(
        {{"actionResult", head(granted)}, {"level", soldiersFromLevel}, {"timeLastListVO", boosts(world)}});
}

Value buyBoost(World& world, const Value& request) {
    const int type = request["type"].toInt();
    if (type != 1 && type != 2)
        return refusal("Nobody brews that.");
    if (!bag::pay(world, boostPrice))
        return refusal("That needs more garnets.");
    const char* const boost = type == 1 ? "defence.attack_until" : "defence.life_until";
    // Time that is left is kept: with an hour to go, the boost ends in 25 hours. An expired one
    // starts from now.
    world.state.set(boost, now() + secondsLeft(world, boost) + boostSeconds);
    return Value::dictionary({{"actionResult", head(1)}, {"timeLastListVO", boosts(world)}});
}

// Backup soldiers

struct Price {
    /// The currency's letter.
    const char* type;
    int amount;
};

/// Of the second position, the third and the fourth.
constexpr std::array<Price, 3> positionPrices = {{{"s", 1500}, {"s", 20000}, {"g", 200}}};

// Takes either all prices or nothing, which is why the balances are checked in a loop of their own
// first. Each price is compared by itself, so a list must not name the same currency twice.
bool pay(World& world, const std::vector<Price>& prices) {
    const auto balance = [](const Price& price) {
        const char letter = price.type[0];
        // Silver goes by either case of its letter, medals only by the capital H, and any other
        // letter means garnets.
        return letter == 'S' || letter == 's' ? "player.silver" : letter == 'H' ? "player.medal" : "player.gold";
    };
    for (const Price& price : prices)
        if (world.state.number(balance(price)) < price.amount)
            return false;
    for (const Price& price : prices)
        world.state.add(balance(price), -price.amount);
    return true;
}

Value toValue(const std::vector<Price>& prices) {
    std::vector<Value> entries;
    for (const Price& price : prices)
        entries.push_back(Value::dictionary({{"type", price.type}, {"num", price.amount}}));
    return Value::array(std::move(entries));
}

/// Null for one whom nobody offers.
Dictionary* soldier(World& world, const Value& cid) {
    // The pointer leads into the state, so what improveSoldier sets through it stays.
    return world.state.find("defence.soldiers", "cid", cid);
}

int stars(World& world, const Value& cid) {
    return world.row("card", cid.toInt()).leadingInt("lv");
}

/// The card with one more star of the same family; 0 at the end.
int nextCard(World& world, const Value& cid) {
    // Cards from this number on are never offered as the next step, even if family and stars would
    // fit.
    constexpr int firstAwakened = 16001;
    const XmlElement own = world.row("card", cid.toInt());
    // The first match in the order of the table wins.
    for (const XmlElement& card : world.table("card").children())
        if (card.leadingInt("id") < firstAwakened && card.leadingInt("set_type") == own.leadingInt("set_type") &&
            card.leadingInt("lv") == own.leadingInt("lv") + 1)
            return card.leadingInt("id");
    return 0;
}

std::vector<Price> hirePrice(World& world, const Value& cid) {
    // Silver grows with the square of the stars: two stars cost 20000, three cost 45000 and 90
    // garnets besides.
    const int worth = stars(world, cid);
    if (worth < 3)
        return {{"S", 5000 * worth * worth}};
    return {{"S", 5000 * worth * worth}, {"G", 30 * worth}};
}

std::vector<Price> upgradePrice(World& world, const Value& cid) {
    // Counts the stars after the upgrade: going from three to four costs 4000 * 16 = 64000 silver
    // and 100 medals.
    const int worth = stars(world, cid) + 1;
    return {{"S", 4000 * worth * worth}, {"H", 25 * worth}};
}

Value listSoldiers(World& world, const Value&) {
    const int positions = world.state.number("defence.positions");
    const bool isComplete = positions >= mostPositions;
    // With one position the next is the second, whose price has index 0. The state must therefore
    // start at one position; with all four there is no price left to look up, and the client gets
    // 0.
    const Price next = isComplete ? Price{"s", 0} : positionPrices.at(static_cast<std::size_t>(positions - 1));
    const Value formation = Value::dictionary({{"max", positions}, {"card_list", world.state.get("defence.soldiers")}});
    for (std::size_t i = 0; i < places.size(); ++i)
        formation.asDictionary()->set(places[i], placed(world)[i]);
    return Value::dictionary({{"actionResult", head(granted)},
                              {"soldierDedendListVO", formation},
                              {"need", next.amount},
                              {"need_type", next.type},
                              {"userInfoVO", world.fill(Value::dictionary({{"hp", bag::prowess(world).health},
                                                                           {"nickname", "$player.playerName"},
                                                                           {"career_id", "$player.career_id"}}))},
                              {"item_id", bag::wings(world)}});
}

Value buyPosition(World& world, const Value&) {
    const int positions = world.state.number("defence.positions");
    // Must stay ahead of the price, because the table has no entry after the fourth position.
    if (positions >= mostPositions)
        return head(0, "Four is a crowd already.");
    if (!pay(world, {positionPrices.at(static_cast<std::size_t>(positions - 1))}))
        return head(0, "That costs more than you have.");
    world.state.add("defence.positions", 1);
    return head(granted);
}

// The type of a request. The client asks tellCost for the price of a service and improveSoldier to
// carry it out; both reckon with the same price functions.
enum Service { Hire = 1, Upgrade = 2 };

Value tellCost(World& world, const Value& request) {
    const Value& cid = request["cid"];
    if (!soldier(world, cid))
        return refusal("Nobody here answers to that name.");
    const int next = nextCard(world, cid);
    const bool isUpgrade = request["type"].toInt() == Upgrade;
    // Only the list for the service in question is filled. At the last star the upgrade list stays
    // empty and ncid is 0.
    return Value::dictionary({{"actionResult", head(1)},
                              {"employ_list", isUpgrade ? Value::array() : toValue(hirePrice(world, cid))},
                              {"up_level", isUpgrade && next != 0 ? toValue(upgradePrice(world, cid)) : Value::array()},
                              {"ncid", next}});
}

Value improveSoldier(World& world, const Value& request) {
    const Value cid = request["cid"];
    Dictionary* const one = soldier(world, cid);
    if (!one)
        return head(0, "Nobody here answers to that name.");
    const bool isHired = one->get("flag").toInt() == 1;
    const std::string name = world.row("card", cid.toInt()).attribute("name");
    if (request["type"].toInt() == Hire) {
        if (isHired)
            return head(0, name + " is yours already, and has unpacked.");
        if (!pay(world, hirePrice(world, cid)))
            return head(0, name + " has seen your purse, and politely declines.");
        one->set("flag", 1);
        return head(granted, name + " signs with a flourish.");
    }
    const int next = nextCard(world, cid);
    // Both refusals come before the payment, so nobody pays for a soldier who cannot learn more.
    if (!isHired || next == 0)
        return head(0, isHired ? name + " knows everything there is to know." : name + " does not work for you.");
    if (!pay(world, upgradePrice(world, cid)))
        return head(0, "Lessons cost more than that.");
    one->set("cid", next);
    // A soldier who already stands somewhere keeps his place under the new number. Otherwise the
    // place would still name the old card, and defendingFighter would field that one.
    std::ranges::replace(placed(world), cid, Value(next));
    return head(1, name + " comes back as " + world.row("card", next).attribute("name") + '.');
}

Value placeSoldiers(World& world, const Value& request) {
    // Collected here first and stored only after all checks, so a refusal leaves the old formation
    // untouched.
    std::vector<Value> wanted;
    std::set<int> standing;
    for (const char* const place : places) {
        const int cid = request[place].toInt();
        wanted.emplace_back(cid);
        if (cid == 0)
            continue;
        if (const Dictionary* const one = soldier(world, cid); !one || one->get("flag").toInt() != 1)
            return head(0, "Whoever that is does not work for you.");
        // Empty places have been skipped by now, so several zeros are no duplicates.
        if (!standing.insert(cid).second)
            return head(0, "Nobody can stand in two places, however well paid.");
    }
    // Any of the four places will do, but only for as many soldiers as there are positions.
    if (static_cast<int>(standing.size()) > world.state.number("defence.positions"))
        return head(0, "There is nowhere left to stand. Another position would help.");
    placed(world) = wanted;
    return head(granted);
}

}

Participant defendingFighter(World& world) {
    // Guards get two numbers from their place: p1 gives 1 and 0, p2 gives 2 and 0, p3 gives 1 and
    // 2, p4 gives 2 and 2. The second is the row, and row 1 between them stays free for the hero.
    Participant fighter = playerFighter(world, decks::defence(world));
    for (std::size_t i = 0; i < places.size(); ++i)
        if (const int cid = placed(world)[i].toInt(); cid != 0)
            fighter.guards.push_back({readCard(world, cid), 1 + static_cast<int>(i % 2), i < 2 ? 0 : 2});

    const int attack = secondsLeft(world, "defence.attack_until") > 0 ? boostShare : 0;
    const int life = secondsLeft(world, "defence.life_until") > 0 ? boostShare : 0;
    const auto strengthen = [&](Card& card) {
        // Rounded up: even the weakest feels it.
        card.attack += (card.attack * attack + 99) / 100;
        // At 20 percent, 101 health gains (2020 + 99) / 100 = 21. Without a boost the sum is 99 /
        // 100 = 0, and the card stays as it is.
        card.health += (card.health * life + 99) / 100;
    };
    std::ranges::for_each(fighter.deck, strengthen);
    // Needs the guards to be in place already; one added after this loop would go without the
    // boosts.
    for (Guard& guard : fighter.guards)
        strengthen(guard.card);
    return fighter;
}

const Handlers defenceMessages = {
    {CardSetCmd::OPEN_DEFEND_LIST, openDefence},   {CardSetCmd::ADD_BUFF_TIME, buyBoost},
    {CardSetCmd::OPEN_SOLDIER_LIST, listSoldiers}, {CardSetCmd::ADD_SOLDIER_POS, buyPosition},
    {CardSetCmd::UP_HIRE_SOLDIER, improveSoldier}, {CardSetCmd::SAVE_BATTLE_SOLDIER, placeSoldiers},
    {CardSetCmd::GET_HIRE_CONSUME, tellCost},      {CardSetCmd::GET_SOLDIER_DATA, inReplies}};

}
