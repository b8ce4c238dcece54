/*
 * Runs a war of the guilds over cities that comes round again and again, and the player's army in
 * it. letWarLive is the clock: beat by beat it counts down, starts the war, lets the guilds
 * assault cities, moves the army through its stages and ends the war, which announces the next.
 * Requests that come between the beats mostly change "war.own", and the next beat goes on from
 * there. A fight is a battle of its own whose result returns through finishFight. Where rivals
 * stand and what valor they have is not stored but worked out from the time left.
 */
#include "sandbox/messages/GuildWar.h"

#include "engine/base/Strings.h"
#include "sandbox/Calendar.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Guild.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rivals.h"

#include <algorithm>

using namespace engine;
using namespace game;

/// The guild war. The state's "war" tells in heartbeats how long it is until it "begins", and how much of it is "left".
/// Its "own" is the player's part: {stage, wait, area, lives, core, fights, main, backup, captured}; null while he has
/// none.
namespace sandbox {

namespace {

// letWarLive takes one beat off its counters each time it runs. The divisions drop the rest: 120
// seconds are 30 beats, 24 are 6 and 400 are 100, while a choice of 30 seconds becomes 7.
constexpr int secondsPerBeat = 4;
constexpr int beatsUntilWar = 120 / secondsPerBeat;
constexpr int beatsWhenCalled = 24 / secondsPerBeat;
constexpr int beatsOfWar = 400 / secondsPerBeat;
constexpr int choiceSeconds = 30;
/// An army that nobody fights is asked again where it wants to go.
constexpr int beatsUntilGivenUp = 8;
constexpr int revivalSeconds = 60;
// Measured against lost fights: "lives" goes up with each, and the fifth puts the army out.
constexpr int mostLives = 5;
// It is not among the cities that announceWar opens, so it cannot be fought for; crown gives it
// away at the end.
constexpr int capital = 0;
constexpr std::size_t longestNotice = 400;

// The usual way is Camp before the war, then Choosing, InCity, Fighting, FightShown and back to
// Choosing. A lost fight leads through Fallen instead, and the fifth one to Out. The state stores
// these numbers as "stage".
enum Stage { Camp, Choosing, InCity, Fighting, FightShown, Fallen, Out };

// While the countdown runs "war.left" is 0, and during the war "war.begins" is 0.
bool isOn(World& world) {
    return world.state.number("war.left") > 0;
}

Dictionary* own(World& world) {
    return world.state.get("war.own").asDictionary();
}

int number(const Dictionary& record, const char* field) {
    return record.get(field).toInt();
}

// Sets stage and wait together, so that the rest of an old wait does not run on in the new stage.
void enter(Dictionary& player, Stage stage, int wait = 0) {
    player.set("stage", static_cast<int>(stage));
    player.set("wait", wait);
}

// What type means depends on the action: offerChoice sends seconds in it, placeArmy and addShare a
// city.
void tell(World& world, const char* action, int type = 0, const std::string& words = {}) {
    world.push(FamilyCmd::FAMILY, Value::dictionary({{"action", action}, {"type", type}, {"strAct", words}}));
}

std::string cityName(World& world, int city) {
    return world.row("familyCities", city).attribute("name");
}

// The guilds

/// The player's own and the strongest others.
std::vector<Value> rivalsInWar(World& world) {
    constexpr std::size_t most = 4;
    std::vector<Value> guilds;
    // The player's guild goes in first, so that the limit of four cannot push it out. The others
    // follow from the strongest down, and the comparison of addresses keeps his own from coming
    // twice.
    if (Dictionary* const family = guild::own(world))
        guilds.emplace_back(Ref<Dictionary>(family));
    for (const Value& family : world.state.list("guild.families"))
        if (guilds.size() < most && family.asDictionary() != guild::own(world))
            guilds.push_back(family);
    return guilds;
}

// Null when no guild has that id, which callers take for a city without an owner.
Value family(World& world, const Value& id) {
    Dictionary* const found = world.state.find("guild.families", "family_id", id);
    return found ? Value(Ref<Dictionary>(found)) : Value();
}

// The result refers to the state's own cities, so addShare changes them through it. Their order is
// that of "war.cities", not that of "war.open".
std::vector<Value> openCities(World& world) {
    const std::vector<std::string> open = split(world.state.get("war.open").toText(), ",");
    std::vector<Value> cities;
    for (const Value& city : world.state.list("war.cities"))
        if (std::ranges::find(open, city["id"].toText()) != open.end())
            cities.push_back(city);
    return cities;
}

/// The members of a guild stand in the open cities, each in his own until the next quarter of a minute.
int placeOf(World& world, const Value& member) {
    const std::vector<Value> cities = openCities(world);
    if (!isOn(world) || cities.empty())
        return capital;
    // Taken from the clock, so all answers within a beat agree without anything being stored. The
    // quotient changes every four beats, or 16 seconds. With four cities open and 50 beats left,
    // member 10 gets (70 + 12) % 4 = 2, the third city.
    const int time = world.state.number("war.left") / 4;
    return cities[static_cast<std::size_t>(member.toInt() * 7 + time) % cities.size()]["id"].toInt();
}

int valorOf(World& world, const Value& member) {
    // Grows with the beats that have passed, at a pace set by the member's id: member 10 has 50 *
    // 13 / 4 = 162 after 50 beats. Outside a war it is 0.
    const int passed = isOn(world) ? beatsOfWar - world.state.number("war.left") : 0;
    return passed * (3 + member.toInt() % 11) / 4;
}

// Anybody in the war, the player included. City and valor hold only for the moment at which
// soldiers was called.
struct Soldier {
    Value id;
    std::string name;
    Value family;
    int city;
    int valor;
};

std::vector<Soldier> soldiers(World& world) {
    std::vector<Soldier> all;
    // The player comes first, and only with both an army and a guild. The lists of members leave
    // him out, so he is not counted twice.
    if (const Dictionary* const player = own(world); player && guild::own(world))
        all.push_back({world.state.get("player.id"), world.state.get("player.playerName").toText(),
                       Ref<Dictionary>(guild::own(world)), number(*player, "area"), number(*player, "core")});
    for (const Value& family : rivalsInWar(world))
        for (const Value& member : listOf(family["members"]))
            all.push_back(
                {member, guild::person(world, member).name, family, placeOf(world, member), valorOf(world, member)});
    return all;
}

Value owners(World& world) {
    std::vector<Value> rows;
    const std::vector<Soldier> everybody = soldiers(world);
    for (const Value& city : world.state.list("war.cities")) {
        const Value owner = family(world, city["owner"]);
        const int id = city["id"].toInt();
        // A city without an owner sends empty texts, and outside a war nobody is counted anywhere.
        rows.push_back(
            Value::dictionary({{"idArea", id},
                               {"fname", owner.isNull() ? "" : owner["family_name"]},
                               {"idArm", owner.isNull() ? "" : owner["huid"]},
                               {"peopleNum", isOn(world) ? std::ranges::count(everybody, id, &Soldier::city) : 0}}));
    }
    return Value::array(std::move(rows));
}

// The shares of a city need not add up to 100: each guild climbs on its own, under its id as text.
void addShare(World& world, Dictionary& city, const Value& guild, int amount) {
    constexpr int whole = 100;
    Dictionary& shares = *city.get("shares").asDictionary();
    const std::string id = guild["family_id"].toText();
    // The test below uses the full sum, while the stored share stops at 100. From 90 an assault of
    // 12 makes 102: unless the guild has the city already, it takes it, starts at 50, and all
    // other shares are gone.
    const int share = shares.get(id).toInt() + amount;
    shares.set(id, std::min(share, whole));
    if (share < whole || city.get("owner") == guild["family_id"])
        return;
    // Whoever takes a city begins to hold it; the others begin anew.
    city.set("owner", guild["family_id"]);
    city.set("shares", Value::dictionary({{id, whole / 2}}));
    tell(world, "family", city.get("id").toInt(), guild["family_name"].toText() + " takes the city!");
}

void letGuildsFight(World& world) {
    const std::vector<Value> cities = openCities(world);
    const std::vector<Value> guilds = rivalsInWar(world);
    // Needs a list that is not empty, since it turns a number below the size into an index.
    const auto pick = [&world](const std::vector<Value>& from) {
        return from[static_cast<std::size_t>(guild::chance(world, static_cast<int>(from.size())))];
    };
    constexpr int assaultsPerBeat = 2;
    // An assault brings 12 to 25, so without the player's help a guild needs four to nine of them
    // for a city in which it has nothing yet. It may also hit a city of its own, which just raises
    // its share there.
    for (int i = 0; i < assaultsPerBeat; ++i)
        addShare(world, *pick(cities).asDictionary(), pick(guilds), 12 + guild::chance(world, 14));
}

// The player

std::vector<Value> cardsOf(World& world, int deck) {
    std::vector<Value> cards;
    // Deck 0 is the main one and deck 1 the backup. Each copy becomes an entry of its own, so that
    // cards can be lost singly: 3 of one card give its id three times.
    for (const Value& card : listOf(decks::forWar(world)[static_cast<std::size_t>(deck)]["kit_card"]))
        for (int i = 0; i < card["num"].toInt(); ++i)
            cards.push_back(card["cid"]);
    return cards;
}

Value counted(const std::vector<Value>& cards) {
    // The way back from cardsOf: 7, 9, 7 becomes two of 7 and one of 9. The map sorts by id, so
    // the order of the deck is not kept.
    std::map<int, int> copies;
    for (const Value& card : cards)
        ++copies[card.toInt()];
    std::vector<Value> rows;
    for (const auto& [id, count] : copies)
        rows.push_back(Value::dictionary({{"cid", id}, {"num", count}, {"my_num", count}, {"ser_num", count}}));
    return Value::array(std::move(rows));
}

void offerChoice(World& world, const char* action) {
    // This stores 7 beats, but letPlayerFight acts only when the wait falls below 0, on the
    // eighth, which is about when the 30 seconds told to the client have run out.
    enter(*own(world), Choosing, choiceSeconds / secondsPerBeat);
    tell(world, action, choiceSeconds);
}

void placeArmy(World& world, int city) {
    Dictionary& player = *own(world);
    player.set("area", city);
    // The client has to report its arrival anew through hearStanding before a fight can begin
    // here.
    player.set("isReady", false);
    enter(player, InCity, beatsUntilGivenUp);
    tell(world, "area", city);
}

Message finishFight(World& world, const std::string& opponent, bool hasWon) {
    constexpr int valor = 12;
    constexpr int shareOfCity = 40;
    if (!own(world)) {
        // The war was over first.
        const Value nothing = Value::dictionary({{"win_flag", hasWon ? 1 : 0}, {"battle_type", 1}});
        return {BattleFinishCmd::FIGHT_NPC_FINISH, nothing};
    }
    Dictionary& player = *own(world);
    // Leaves the client up to 10 beats to show the result; hearStanding shortens this when the
    // client says that it is done.
    enter(player, FightShown, 10);
    player.set("hasWon", hasWon);
    player.set("fights", number(player, "fights") + 1);
    // A victory brings 12 valor and a defeat 3. The "lives" below count the defeats, not what is
    // left.
    player.set("core", number(player, "core") + (hasWon ? valor : valor / 4));
    player.set("lives", number(player, "lives") + (hasWon ? 0 : 1));
    // A fight costs cards, and a lost one costs more.
    std::vector<Value>& deck = listOf(player.get("main"));
    // One card at least stays: 20 become 18 after a victory and 17 after a defeat, and 2 become 1.
    // The subtraction needs a deck that is not empty, and beginWar lets no other into the war.
    deck.resize(deck.size() - std::min(deck.size() - 1, std::size_t{hasWon ? 2U : 3U}));

    std::vector<Value> captured;
    if (hasWon) {
        // The city is looked up among the open ones to get at the state's own entry. A victory
        // adds 40 to the guild's share, more than any single assault in letGuildsFight.
        const int city = number(player, "area");
        for (const Value& open : openCities(world))
            if (open["id"].toInt() == city)
                addShare(world, *open.asDictionary(), Ref<Dictionary>(guild::own(world)), shareOfCity);
        captured = {Value::dictionary({{"cid", 415}, {"num", 1}}), Value::dictionary({{"cid", 416}, {"num", 1}})};
        tell(world, "faction", revivalSeconds,
             opponent + " leaves " + cityName(world, city) + " to you: " + std::to_string(valor) + " valor.");
    }
    // The cards wait here until the client's next report, when useCapturedCards puts them into the
    // deck. A defeat stores an empty list.
    player.set("captured", Value::array(captured));
    const Value reward = Value::dictionary({{"win_flag", hasWon ? 1 : 0},
                                            {"battle_type", 1},
                                            {"exp", 0},
                                            {"silver", hasWon ? 900 : 0},
                                            {"silver_extra", 0},
                                            {"card_info", Value::array(std::move(captured))},
                                            {"item_info", Value::array()}});
    // Only a sum for the record that endWar writes; the silver of this fight goes through
    // giveReward right away.
    player.set("silver", number(player, "silver") + reward["silver"].toInt());
    world.giveReward(reward);
    return {BattleFinishCmd::FIGHT_NPC_FINISH, reward};
}

/// Somebody of another guild, no stronger than the player and with as many cards.
Participant opponent(World& world, std::size_t cards) {
    std::vector<Value> enemies;
    // Guilds are compared by the address of their dictionaries, which works because soldiers
    // passes on the state's own. At least one rival must be found, as the choice below is an
    // index.
    for (const Soldier& soldier : soldiers(world))
        if (soldier.family.asDictionary() != guild::own(world) && rivals::isOne(soldier.id))
            enemies.push_back(soldier.id);
    const Value id = enemies[static_cast<std::size_t>(guild::chance(world, static_cast<int>(enemies.size())))];
    rivals::Rival rival = rivals::find(world, id);
    constexpr int handicap = 8;
    // Eight levels below the player, but not under 1 nor above the rival's own level: for a player
    // of level 30 a rival of 25 comes as 22, and one of 20 stays 20.
    rival.level = std::clamp(world.state.number("player.level") - handicap, 1, rival.level);
    Participant fighter = rivals::fighter(world, rival);
    // Only a larger deck is cut; a smaller one stays as it is.
    fighter.deck.resize(std::min(fighter.deck.size(), cards));
    return fighter;
}

void beginFight(World& world) {
    Dictionary& player = *own(world);
    // This stage has no time limit: the beats leave the army alone until the battle's result
    // arrives in finishFight.
    enter(player, Fighting);
    const std::vector<Value>& cards = listOf(player.get("main"));
    const Value deck = Value::dictionary({{"kit_card", counted(cards)}});
    Participant fighter = playerFighter(world, *deck.asDictionary());
    fighter.isAutomatic = true;
    // The enemy may bring four cards even when the player has fewer left.
    const Participant enemy = opponent(world, std::max<std::size_t>(cards.size(), 4));
    constexpr int noResumption = 0;
    // The reward call keeps its own copy of the enemy's name, because the variables here are gone
    // by the time the battle ends.
    startBattle(world, {.key = "BTCORPS_",
                        .background = 3104,
                        .attackers = {fighter},
                        .defenders = {enemy},
                        .reward = [name = enemy.name](World& to, bool hasWon) { return finishFight(to, name, hasWon); },
                        .fightFlag = noResumption,
                        .offersShuffle = false});
}

void goOnAfterFight(World& world) {
    Dictionary& player = *own(world);
    // A winner chooses again at once. A loser first waits 15 beats in Fallen, as long as he has
    // lost fewer than five fights.
    if (player.get("hasWon").toBool())
        return offerChoice(world, "countdown");
    if (number(player, "lives") < mostLives)
        return enter(player, Fallen, revivalSeconds / secondsPerBeat);
    enter(player, Out);
    tell(world, "life");
}

/// A line that was lost is back, and the client has not asked how the war goes on.
void leadBack(World& world) {
    // Without this each further beat would lead him back once more. The client then hears which
    // cities are open and gets a new choice, and the stage that the army was in is given up.
    own(world)->set("isBack", false);
    tell(world, "online");
    tell(world, "open", 0, world.state.get("war.open").toText());
    offerChoice(world, "countdown");
}

void letPlayerFight(World& world) {
    Dictionary& player = *own(world);
    // This comes before the stages, so that the old one does not move on while the client still
    // has to catch up.
    if (player.get("isBack").toBool())
        return leadBack(world);
    // The wait goes down in every stage, also in those that do not look at it; enter sets it
    // afresh at the next change.
    const int wait = number(player, "wait") - 1;
    player.set("wait", wait);
    switch (static_cast<Stage>(number(player, "stage"))) {
    case Choosing:
        // Nothing was chosen in time, so chance sends the army to one of the open cities.
        if (wait < 0) {
            const std::vector<Value> cities = openCities(world);
            const auto any = static_cast<std::size_t>(guild::chance(world, static_cast<int>(cities.size())));
            placeArmy(world, cities[any]["id"].toInt());
        }
        return;
    // The wait starts at 8. An army that was reported here can be found from the third beat on,
    // when 5 are left. One that is still without a fight on the eighth gets a new choice.
    case InCity:
        // Nobody finds him at once.
        if (player.get("isReady").toBool() && wait <= beatsUntilGivenUp - 3 && !isFighting(world))
            return beginFight(world);
        return wait <= 0 ? offerChoice(world, "countdown") : void();
    case FightShown:
        return wait <= 0 ? goOnAfterFight(world) : void();
    case Fallen:
        return wait <= 0 ? offerChoice(world, "countdown") : void();
    // Camp ends with beginWar and Fighting with finishFight, not by waiting.
    case Camp:
    case Fighting:
    case Out:
        return;
    }
}

// The war

/// Each war leaves another city out.
void announceWar(World& world) {
    // The count moves the closed city on by one each time. At 1, (2 + 1) % 5 = 3 leaves out 1104,
    // and "war.open" becomes 1101,1102,1103,1105. After five wars it begins again.
    world.state.add("war.count", 1);
    std::string open;
    for (int i = 0; i < 5; ++i)
        if (i != (2 + world.state.number("war.count")) % 5)
            open += (open.empty() ? "" : ",") + std::to_string(1101 + i);
    world.state.set("war.open", open);
    // A call counts for one announcement: it is read, cleared, and shortens the countdown from 30
    // beats to 6.
    const bool isCalled = world.state.get("war.isCalled").toBool();
    world.state.set("war.isCalled", false);
    world.state.set("war.begins", isCalled ? beatsWhenCalled : beatsUntilWar);
}

void beginWar(World& world) {
    world.state.set("war.left", beatsOfWar);
    // The shares begin empty but the owners stay, so a city keeps its owner until another guild
    // reaches 100 there.
    for (const Value& city : world.state.list("war.cities"))
        city.asDictionary()->set("shares", Value::dictionary());
    Dictionary* const player = own(world);
    if (!player)
        return;
    // The fights need a guild whose share can grow and a deck with at least one card, so an army
    // that lacks either is sent home here.
    if (!guild::own(world) || player->get("main").size() == 0) {
        world.state.set("war.own", nullptr);
        return tell(world, "cancel", 0, "There is nobody whom you could send into this battle.");
    }
    offerChoice(world, "start");
}

/// The capital goes to whoever holds the most cities.
void crown(World& world) {
    // Counts the cities of each guild without the capital itself. With 3 and 2 the first guild is
    // crowned; with 2, 2 and 1 it is a draw, and the capital gets the owner 0, as it does when
    // nobody holds a city.
    std::map<int, int> held;
    Value crown;
    for (const Value& city : world.state.list("war.cities"))
        if (city["id"].toInt() == capital)
            crown = city;
        else if (city["owner"].toInt() != 0)
            ++held[city["owner"].toInt()];
    const auto best = std::ranges::max_element(held, {}, [](const auto& guild) { return guild.second; });
    const bool isDraw = best == held.end() || std::ranges::count_if(held, [&](const auto& guild) {
                                                  return guild.second == best->second;
                                              }) > 1;
    crown.asDictionary()->set("owner", isDraw ? 0 : best->first);
}

/// What the player's cities pay, after a war or each day, goes to the guild's depot.
Value payOut(World& world, const char* reward) {
    // Summed up per item first, so that an item which several cities pay gives a single row.
    std::map<int, int> items;
    for (const Value& city : world.state.list("war.cities")) {
        if (!guild::own(world) || !(city["owner"] == guild::own(world)->get("family_id")))
            continue;
        // Bars part the entries. In each the second field is the item's id and the third the
        // number, and an entry without them throws from at.
        for (const std::string& entry : split(world.row("familyCities", city["id"].toInt()).attribute(reward), "|")) {
            const std::vector<std::string> parts = split(entry, ",");
            items[Value(parts.at(1)).toInt()] += Value(parts.at(2)).toInt();
        }
    }
    std::vector<Value> rows;
    for (const auto& [id, count] : items) {
        rows.push_back(Value::dictionary({{"item_id", id}, {"num", count}, {"ftype", 2}}));
        // Raising the number of a known entry keeps one entry per item, which readParcel needs
        // because it finds an entry by its id and checks that number.
        if (Dictionary* const known = world.state.find("guild.own.depot", "item_id", id))
            known->set("num", known->get("num").toInt() + count);
        else
            world.state.list("guild.own.depot")
                .push_back(Value::dictionary({{"item_id", id}, {"num", count}, {"ftype", 2}}));
    }
    return Value::array(std::move(rows));
}

Value ranking(World& world) {
    constexpr std::size_t most = 20;
    std::vector<Soldier> everybody = soldiers(world);
    // Stable, so that equal valor keeps the order of soldiers, in which the player stands first.
    std::ranges::stable_sort(everybody, std::ranges::greater(), &Soldier::valor);
    std::vector<Value> rows;
    for (const Soldier& soldier : everybody) {
        if (rows.size() == most)
            break;
        rows.push_back(Value::dictionary({{"id", rows.size() + 1},
                                          {"name", soldier.name},
                                          {"coreMe", soldier.valor},
                                          {"factionName", soldier.family["family_name"]}}));
    }
    return Value::array(std::move(rows));
}

void endWar(World& world) {
    enum { WithRewards = 0, WithoutRewards = 1 };
    // The order matters. The ranks need the player's army and a war that still counts as running,
    // and the capital must have its new owner before payOut, so that its reward is shared out by
    // the new state of things.
    world.state.set("war.ranks", ranking(world));
    crown(world);
    const Dictionary* const player = own(world);
    // Nothing is added for a player who has left early, since leaveWar has paid him already.
    const int valor = player ? number(*player, "core") : 0;
    world.state.add("guild.valor", valor);
    world.state.set("war.record",
                    Value::dictionary({{"actionResult", head(1)},
                                       {"listInfoVO", player ? payOut(world, "warReward") : Value::array()},
                                       {"socre", valor},
                                       {"silver", player ? number(*player, "silver") : 0}}));
    if (player || world.state.get("war.isWatching").toBool())
        tell(world, "end", player ? WithRewards : WithoutRewards);
    world.state.set("war.own", nullptr);
    world.state.set("war.isWatching", false);
    // The next countdown starts at once. Ranks and record stay in the state until another war has
    // ended.
    announceWar(world);
}

int secondsUntilWar(World& world) {
    return world.state.number("war.begins") * secondsPerBeat;
}

int secondsUntilEnd(World& world) {
    // With 30 beats to go this is 120 + 400 = 520 seconds. During the war the first part is 0 and
    // only the rest counts: 200 seconds at 50 beats left.
    return secondsUntilWar(world) + (isOn(world) ? world.state.number("war.left") : beatsOfWar) * secondsPerBeat;
}

// Messages

/// Whoever looks at the war wants one.
Value tellCities(World& world, const Value&) {
    if (!guild::own(world))
        return guild::notAMember();
    // The first look starts the countdown; until then letWarLive does no more than the daily pay.
    // Later wars follow by themselves, as endWar announces them.
    if (!world.state.get("war.isWanted").toBool()) {
        world.state.set("war.isWanted", true);
        announceWar(world);
    }
    return guild::agreed({{"familyInfo", owners(world)},
                          {"familyTime", secondsUntilWar(world)},
                          {"familyTimeJoin", 0},
                          {"familyTimeEnd", secondsUntilEnd(world)}});
}

Value join(World& world, const Value&) {
    enum Result { Fighter = 1, Spectator = 2 };
    if (!guild::own(world))
        return guild::notAMember();
    const std::string open = world.state.get("war.open").toText();
    // An army can be raised only before the war begins; whoever comes later without one becomes a
    // spectator. The cards are copied into it, so losses in the war do not touch the decks
    // themselves.
    if (!isOn(world) && !own(world)) {
        world.state.set("war.own", Value::dictionary({{"stage", static_cast<int>(Camp)},
                                                      {"wait", 0},
                                                      {"area", capital},
                                                      {"lives", 0},
                                                      {"core", 0},
                                                      {"silver", 0},
                                                      {"fights", 0},
                                                      {"main", Value::array(cardsOf(world, 0))},
                                                      {"backup", Value::array(cardsOf(world, 1))}}));
    }
    tell(world, "open", 0, open);
    const Dictionary* const player = own(world);
    if (player && number(*player, "stage") != Out) {
        // He has closed the window without leaving the war.
        if (isOn(world))
            offerChoice(world, "countdown");
        return head(Fighter, "The drums are for you.");
    }
    // Without an army this flag is what brings him the news of the cities and of the end.
    world.state.set("war.isWatching", true);
    return head(Spectator, "There is a bench for you on the hill.");
}

/// What the last war has left is shown until the next one.
Value tellRanks(World& world, const Value&) {
    return isOn(world) ? ranking(world) : world.state.get("war.ranks");
}

Value leaveWar(World& world, const Value&) {
    // Paid here because endWar will find no army. With the army goes the cities' reward too, which
    // payOut would have brought to the depot at the end.
    if (const Dictionary* const player = own(world))
        world.state.add("guild.valor", number(*player, "core"));
    world.state.set("war.own", nullptr);
    world.state.set("war.isWatching", false);
    return head(1);
}

Value enterCity(World& world, const Value& request) {
    Dictionary* const player = own(world);
    const std::vector<Value> cities = openCities(world);
    const auto city =
        std::ranges::find_if(cities, [&](const Value& one) { return one["id"].toInt() == request["areaid"].toInt(); });
    // No army counts as Out and is refused, like all stages but Choosing and InCity. An army that
    // already stands in a city may move on, and its wait starts again.
    const int stage = player ? number(*player, "stage") : Out;
    if (city == cities.end() || (stage != Choosing && stage != InCity))
        return refusal("Your army is in no state to go there.");
    const int target = (*city)["id"].toInt();
    placeArmy(world, target);
    return head(1, "Your army marches to " + cityName(world, target) + ".");
}

/// Before the player has tapped a city the client asks for none, and shows the first one's name.
int askedCity(const Value& request) {
    constexpr int firstCity = 1101;
    const int city = request["areaid"].toInt();
    return city == 0 ? firstCity : city;
}

Value tellArmy(World& world, const Value& request) {
    std::vector<Value> rows;
    for (const Soldier& soldier : soldiers(world))
        if (isOn(world) && soldier.city == askedCity(request))
            rows.push_back(Value::dictionary({{"userId", soldier.id.toText()},
                                              {"name", soldier.name},
                                              {"core", std::to_string(soldier.valor)},
                                              {"factionName", soldier.family["family_name"]},
                                              {"stat", soldier.id.toInt() % 3 == 0 ? 1 : 0}}));
    return Value::dictionary({{"armInfo", Value::array(std::move(rows))}, {"timeRefresh", 0}});
}

Value tellOccupation(World& world, const Value& request) {
    std::vector<Value> rows;
    const Dictionary* const city = world.state.find("war.cities", "id", askedCity(request));
    const Value owner = city ? family(world, city->get("owner")) : Value();
    // Stays empty for a city without an owner, and for an owner that has no share yet in this war.
    std::string ownShare;
    if (city)
        for (const auto& [id, share] : city->get("shares").asDictionary()->fields) {
            // addShare uses the guild's id as the key, so it arrives as text here and is turned
            // back into a number for the search.
            const Value guild = family(world, Value(id.str()).toInt());
            rows.push_back(Value::dictionary(
                {{"factionName", guild["family_name"]}, {"core", share.toText()}, {"stat", share.toInt() % 2}}));
            if (!owner.isNull() && guild["family_id"] == owner["family_id"])
                ownShare = share.toText();
        }
    return Value::dictionary({{"areaInfo", Value::array(std::move(rows))},
                              {"factionName", owner.isNull() ? "" : owner["family_name"]},
                              {"armyMicro", owner.isNull() ? "" : owner["huid"]},
                              {"core", ownShare},
                              {"timeRefresh", 0}});
}

Value tellGuild(World& world, const Value&) {
    Dictionary* const family = guild::own(world);
    std::vector<Value> rows;
    // Before the war all of them stand in the capital without valor, as placeOf and valorOf give
    // it.
    for (const Soldier& soldier : soldiers(world))
        if (soldier.family.asDictionary() == family)
            rows.push_back(Value::dictionary(
                {{"userId", soldier.id}, {"name", soldier.name}, {"position", soldier.city}, {"core", soldier.valor}}));
    return Value::dictionary({{"factionInfo", Value::array(std::move(rows))},
                              {"tacticalNotice", world.state.get("war.notice")},
                              {"familyTime", isOn(world) ? 0 : secondsUntilWar(world)},
                              {"familyTimeEnd", secondsUntilEnd(world)},
                              {"fcareer", world.state.number("player.family_place")},
                              {"armyMicro", family ? family->get("huid") : Value("")}});
}

Value describeDeck(World& world, int deck, const std::vector<Value>& cards, int health) {
    const Value& kit = decks::forWar(world)[static_cast<std::size_t>(deck)];
    // For an army in the war curCard is what is left and maxCard the full deck, so the client can
    // show the losses.
    return Value::dictionary({{"curHp", health},
                              {"maxHp", health},
                              {"curCard", cards.size()},
                              {"maxCard", cardsOf(world, deck).size()},
                              {"card_kit_name", kit["kit_name"]},
                              {"card_list", counted(cards)}});
}

Value tellUser(World& world, const Value& request) {
    const int id = request["userid"].toInt();
    const bool isPlayer = id == world.state.number("player.id");
    const std::vector<Soldier> everybody = soldiers(world);
    // The player may be asked for without an army. He is then missing among the soldiers and gets
    // 0 valor, while any other unknown id is answered with userId 0.
    const auto soldier = std::ranges::find_if(everybody, [&](const Soldier& one) { return one.id.toInt() == id; });
    if (soldier == everybody.end() && !isPlayer)
        return Value::dictionary({{"userId", 0}});
    const guild::Person person = isPlayer ? guild::Person() : guild::person(world, soldier->id);
    const Dictionary* const player = isPlayer ? own(world) : nullptr;
    // With an army the player's cards are those that it still has, not the full decks.
    const auto cards = [&](int deck, const char* field) {
        return player ? listOf(player->get(field)) : cardsOf(world, deck);
    };
    // A rival's health depends on his level alone: 60 + 12 * 10 = 180 at level 10.
    const int health = isPlayer ? bag::prowess(world).health : 60 + 12 * person.level;
    const Value guildName = isPlayer ? world.state.get("player.family_name") : soldier->family["family_name"];
    return Value::dictionary({{"userId", id},
                              {"nikeName", isPlayer ? world.state.get("player.playerName").toText() : person.name},
                              {"familyName", guildName},
                              {"careerName", isPlayer ? world.state.number("player.career_id") : person.career},
                              {"core", soldier == everybody.end() ? 0 : soldier->valor},
                              {"curLife", player ? number(*player, "lives") : id % mostLives},
                              {"maxLife", mostLives},
                              {"orgCard", describeDeck(world, 0, cards(0, "main"), health)},
                              {"battleCard", describeDeck(world, 1, cards(1, "backup"), health)}});
}

Value writeNotice(World& world, const Value& request) {
    if (!guild::own(world) || !guild::isOfficer(world))
        return refusal("Only officers may touch the chalk.");
    // The size is in bytes, so in UTF-8 a letter outside ASCII uses up more than one. Exactly 400
    // still fit.
    if (request["content"].toText().size() > longestNotice)
        return refusal("The board is not that big.");
    world.state.set("war.notice", request["content"].toText());
    return head(1, "Everybody squints at the board and nods.");
}

Value tellRecord(World& world, const Value&) {
    // Null until the first war has ended; the client then gets the same fields with nothing in
    // them.
    const Value& record = world.state.get("war.record");
    return record.isNull() ? guild::agreed({{"listInfoVO", Value::array()}, {"socre", 0}, {"silver", 0}}) : record;
}

/// They take the places that the backup deck has left empty.
void useCapturedCards(World& world, const Dictionary& player) {
    // Nobody has any before his first fight.
    if (player.get("captured").isNull())
        return;
    std::vector<Value>& deck = listOf(player.get("main"));
    // The exchange empties the stored list while its cards are dealt out, so a second report adds
    // nothing. A deck of 20 that a victory cut to 18 is full again with the two captured; if
    // replaceCards has filled it first, they are dropped.
    for (const Value& card : std::exchange(listOf(player.get("captured")), {}))
        if (deck.size() < cardsOf(world, 0).size())
            deck.push_back(card["cid"]);
}

/// How far the client is.
Value hearStanding(World& world, const Value& request) {
    enum Standing { IsInCity = 1, IsBackOnline = 2, HasShownFight = 3 };
    const Value reply = head(1);
    Dictionary* const player = own(world);
    if (!player || !isOn(world))
        return reply;
    const int stage = number(*player, "stage");
    if (request["battleAct"].toInt() == IsInCity)
        player->set("isReady", true);
    // The wait can only get shorter, to 2 beats at most, and a report that comes in another stage
    // changes nothing here.
    if (request["battleAct"].toInt() == HasShownFight && stage == FightShown)
        player->set("wait", std::min(number(*player, "wait"), 2));
    // The report that the fight was shown is lost with the line, so any other will do.
    useCapturedCards(world, *player);
    if (request["battleAct"].toInt() != IsBackOnline)
        return reply;
    // The client has asked by itself, so letPlayerFight need not lead it back again.
    player->set("isBack", false);
    // The reply is const, but its dictionary can still be changed through it. The seconds go with
    // the wait set below: a fallen army starts its revival anew, and otherwise there is a new
    // choice.
    reply.asDictionary()->set("cold_time", stage == Fallen ? revivalSeconds : choiceSeconds);
    if (stage == Fallen)
        player->set("wait", revivalSeconds / secondsPerBeat);
    else
        enter(*player, Choosing, choiceSeconds / secondsPerBeat);
    tell(world, "open", 0, world.state.get("war.open").toText());
    return reply;
}

/// Cards of the backup deck take the places of those that were lost.
Value replaceCards(World& world, const Value&) {
    Dictionary* const player = own(world);
    if (!player)
        return refusal("The battle is over.");
    std::vector<Value>& deck = listOf(player->get("main"));
    std::vector<Value>& backup = listOf(player->get("backup"));
    // The inner minimum keeps the unsigned subtraction from wrapping when the deck is larger than
    // the full one. With 15 of 20 cards left and 3 in the backup, 5 are missing and 3 come.
    const std::size_t missing = cardsOf(world, 0).size() - std::min(cardsOf(world, 0).size(), deck.size());
    const auto count = static_cast<std::ptrdiff_t>(std::min(missing, backup.size()));
    if (count == 0)
        return refusal("Nobody is left on the bench.");
    // Copied out before the erase, which would leave references into the backup dangling; the
    // reply needs them too.
    const std::vector<Value> fresh(backup.begin(), backup.begin() + count);
    backup.erase(backup.begin(), backup.begin() + count);
    deck.insert(deck.end(), fresh.begin(), fresh.end());
    tell(world, "card");
    return guild::agreed({{"cardList", counted(fresh)}});
}

Value tellDecks(World& world, const Value&) {
    if (!guild::own(world))
        return guild::notAMember();
    std::vector<Value> rows;
    for (const Value& deck : decks::forWar(world)) {
        // An empty deck is told as well, with 0 for its first card, since there is no front to
        // read.
        const std::vector<Value>& cards = listOf(deck["kit_card"]);
        const int career = decks::classOf(world, deck["kit_card"]);
        rows.push_back(Value::dictionary({{"tid", deck["kid"]},
                                          {"kit_name", deck["kit_name"]},
                                          {"career_id", career},
                                          {"career_flag", career == world.state.number("player.career_id") ? 1 : 0},
                                          {"flag", 1},
                                          {"max_num", deck["max_num"]},
                                          {"first", cards.empty() ? Value(0) : cards.front()["cid"]},
                                          {"inner_list", Value::array(cards)}}));
    }
    return guild::agreed({{"familyKitInfoVO", Value::array(std::move(rows))}});
}

}

void leadBackToWar(World& world) {
    Dictionary* const player = own(world);
    const bool isInWar = isOn(world) && player && number(*player, "stage") != Out;
    world.state.set("player.family_battle_online", isInWar ? 1 : 0);
    world.state.set("player.glisten_flag", guild::own(world) ? 1 : world.state.number("player.glisten_flag"));
    if (!isInWar)
        return;
    // Without its battle the army would stay in Fighting, which no beat ends. The flag below makes
    // the next beat call leadBack, and that offers a new choice.
    if (number(*player, "stage") == Fighting)
        world.battle = nullptr;
    player->set("isBack", true);
}

void callToWar(World& world) {
    constexpr int guildWithRoom = 503;
    // tellCities and join turn away whoever is in no guild, so he is put into one first.
    if (!guild::own(world))
        guild::join(world, family(world, guildWithRoom), guild::Deputy);
    // This makes the next tellCities announce the war again, now with the short countdown. While a
    // war is on, the announcement at its end takes up the call instead.
    if (!isOn(world))
        world.state.set("war.isWanted", false);
    world.state.set("war.isCalled", true);
}

void letWarLive(World& world) {
    // Stands before the test for a wanted war, so that the cities pay each day even when nobody
    // looks at the war.
    if (isNewDay(world.state, "war.day"))
        payOut(world, "dayReward");
    if (!world.state.get("war.isWanted").toBool())
        return;
    // The beat that takes the counter from 1 to 0 begins the war and returns; the first assaults
    // come one beat later.
    if (const int begins = world.state.number("war.begins"); begins > 0) {
        world.state.set("war.begins", begins - 1);
        return begins == 1 ? beginWar(world) : void();
    }
    letGuildsFight(world);
    const int left = world.state.number("war.left") - 1;
    const bool isSeen = own(world) || world.state.get("war.isWatching").toBool();
    // "war.left" still holds 1 here, so the ranking counts 99 beats. Were the 0 stored first, isOn
    // would say no and the valor of every rival would fall to 0.
    if (left == 0)
        endWar(world);
    world.state.set("war.left", left);
    if (left == 0)
        return;
    // The division gives 2, so the news goes out on every second beat.
    constexpr int beatsBetweenNews = 10 / secondsPerBeat;
    if (isSeen && left % beatsBetweenNews == 0)
        world.push(FamilyCmd::TEN_SECONDS, owners(world));
    if (own(world))
        letPlayerFight(world);
}

const Handlers guildWarMessages = {{CardSetCmd::OPEN_FAMILY_KIT, tellDecks},
                                   {CorpsCmd::REPLACE_CARD, replaceCards},
                                   {FamilyCmd::GET_AREAINFO, tellCities},
                                   {FamilyCmd::JOIN_FAMILY, join},
                                   {FamilyCmd::CANCEL_FAMILY, leaveWar},
                                   {FamilyCmd::ENTRY_AREA, enterCity},
                                   {FamilyCmd::BATTLE_RANK, tellRanks},
                                   {FamilyCmd::BATTLE_AREA_ARMY, tellArmy},
                                   {FamilyCmd::BATTLE_AREA_OCCUPY, tellOccupation},
                                   {FamilyCmd::BATTLE_MY_FAMILY_INFO, tellGuild},
                                   {FamilyCmd::BATTLE_FACTION_INFO, tellUser},
                                   {FamilyCmd::CHANGE_NOTICE, writeNotice},
                                   {FamilyCmd::BATTLE_REWARD, tellRecord},
                                   {FamilyCmd::BATTLE_ACTION, hearStanding}};

}
