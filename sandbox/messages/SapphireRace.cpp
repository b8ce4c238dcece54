/*
 * Runs a race that opens and closes by the clock, lets the player dig for caches and sends a
 * robber to some of the digs. Its state lies under "sapphire_race", where `begins` decides whether
 * a race is on and `digUntil` other than 0 means that a dig is under way. The handlers and the
 * heartbeat call `keepTime` first, since it moves `begins` on and resets the counts for a new
 * race. A dig ends paid in `finishDig`, in a battle settled by `finishAmbush`, or given up for
 * nothing.
 */
#include "sandbox/messages/SapphireRace.h"

#include "sandbox/Calendar.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Gossip.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rivals.h"
#include "sandbox/messages/Rooms.h"

#include <algorithm>

using namespace engine;
using namespace game;

/// The sapphire race, one every few minutes. Whoever digs may be ambushed, and fights for the cache.
namespace sandbox {

namespace {

constexpr int secondsBetween = 90;
// Counted from `begins`. With the break, one round takes at least 330 seconds.
constexpr int secondsOfRace = 240;
constexpr int secondsOfDig = 10;
constexpr int digsARace = 8;
/// So often somebody comes by who wants the cache, too.
constexpr int digsPerAmbush = 3;
constexpr int largestCache = 20;
constexpr int sapphireRace = 1001;
constexpr std::size_t placeInAdventures = 2;

int number(World& world, const char* name) {
    return world.state.number(std::string("sapphire_race.") + name);
}

void set(World& world, const char* name, const Value& value) {
    world.state.set(std::string("sapphire_race.") + name, value);
}

// Steps of 7 round a circle of 20 reach each amount from 1 to 20 before one comes again, as 7 and
// 20 share no divisor. A count of 3 gives 1 + 21 % 20 = 2.
void fillCache(World& world) {
    set(world, "cache", 1 + world.state.add("turns.cache", 1) * 7 % largestCache);
}

// Stays true after the end of a race until `keepTime` has moved `begins` on, so it has to be asked
// after that.
bool isOn(World& world) {
    return now() >= number(world, "begins");
}

// `streak` is left alone: victories over robbers count on from one race to the next.
void begin(World& world) {
    set(world, "digs", 0);
    set(world, "earned", 0);
    set(world, "digUntil", 0);
    set(world, "log", Value::array());
    fillCache(world);
}

/// Races come and go by the clock.
void keepTime(World& world) {
    // With `begins` at 1000 the race lasts through 1239; at 1240 the next one is set for 1330.
    const int sinceBegin = now() - number(world, "begins");
    // It is further away than it can be once the clock has been set back.
    if (number(world, "begins") == 0 || sinceBegin >= secondsOfRace || sinceBegin < -secondsBetween)
        set(world, "begins", now() + secondsBetween);
    const int flag = isOn(world) ? sapphireRace : 0;
    // The flag still holds the last state here, so `begin` runs once, at the change from off to
    // on. On later calls it would wipe out what has been dug.
    if (flag != 0 && world.state.number("player.online_activity_flag") == 0)
        begin(world);
    world.state.set("player.online_activity_flag", flag);
    world.state.list("player.adventure_flag")[placeInAdventures] = flag != 0 ? 1 : 0;
}

// Both sums read the cache, so the next one may be put in its place only after them.
void takeCache(World& world) {
    world.state.add("player.gold_ticket", number(world, "cache"));
    world.state.add("sapphire_race.earned", number(world, "cache"));
    fillCache(world);
}

void finishDig(World& world) {
    // Does not ask whether the race is on, so a dig begun in its last seconds is still paid.
    if (number(world, "digUntil") == 0 || now() < number(world, "digUntil"))
        return;
    set(world, "digUntil", 0);
    takeCache(world);
}

Message finishAmbush(World& world, bool hasWon) {
    constexpr int forSapphires = 5;
    constexpr int silverPerVictoryBefore = 500;
    constexpr int longestPaidStreak = 5;
    // Kept here because `takeCache` puts in the next cache, while the message has to name the one
    // that was won.
    const int cache = number(world, "cache");
    if (hasWon) {
        takeCache(world);
        // Pays for the victories before this one, which is why the streak grows afterwards:
        // nothing for the first, 500 for the second, and 2500 from the sixth on.
        world.state.add("player.silver", silverPerVictoryBefore * std::min(number(world, "streak"), longestPaidStreak));
        world.state.add("sapphire_race.streak", 1);
    } else {
        fillCache(world);
        set(world, "streak", 0);
    }
    return {BattleFinishCmd::ARENA_FIGHT_FINISH, Value::dictionary({{"isWin", hasWon ? 1 : 0},
                                                                    {"battleType", forSapphires},
                                                                    {"getPoint", hasWon ? cache : 0},
                                                                    {"msg", ""},
                                                                    {"my_users", Value::array()},
                                                                    {"your_users", Value::array()}})};
}

void ambush(World& world) {
    // With the first heartbeat of the dig: in its last seconds clients let nobody leave any more.
    const int digUntil = number(world, "digUntil");
    // `dig` has already counted this one, so of the 8 digs the third and the sixth are met. One
    // begun at 1000 ends at 1010 and can be ambushed from 1001 on.
    if (digUntil == 0 || number(world, "digs") % digsPerAmbush != 0 || now() <= digUntil - secondsOfDig)
        return;
    set(world, "digUntil", 0);
    rivals::Rival robber = rivals::find(world, rivals::ids()[150]);
    // He picks on somebody his own size: beginners dig, too.
    robber.level = std::min(robber.level, world.state.number("player.level"));
    // `digUntil` is 0 by now, so `finishDig` cannot pay for this dig as well; `finishAmbush`
    // decides about the cache.
    startBattle(world, {.key = "BTROOM_",
                        .background = 3113,
                        .attackers = {playerFighter(world)},
                        .defenders = {rivals::fighter(world, robber)},
                        .reward = finishAmbush});
}

Value tellNext(World& world, const Value&) {
    keepTime(world);
    const bool isRunning = isOn(world);
    const Value next = Value::dictionary({{"left_time", isRunning ? 0 : number(world, "begins") - now()},
                                          {"reward_desc", world.state.get("sapphire_race.rewards")}});
    return Value::dictionary(
        {{"actionResult", head(granted)},
         {"activityVO", Value::dictionary({{"flag", isRunning ? 1 : 0}, {"type", isRunning ? sapphireRace : 0}})},
         {"listVO", Value::array({next})}});
}

// Puts the player among nine rivals with fixed sums, from 118 down to 14 in steps of 13. They are
// the entries 5, 16 and so on up to 93 of `rivals::ids`.
std::vector<Value> richList(World& world) {
    const auto row = [](const Value& name, int sapphires) {
        return Value::dictionary({{"userName", name}, {"bluePoint", sapphires}});
    };
    constexpr int others = 9;
    std::vector<Value> rows = {row(world.state.get("player.playerName"), number(world, "earned"))};
    for (int place = 0; place < others; ++place)
        rows.push_back(
            row(rivals::find(world, rivals::ids()[static_cast<std::size_t>(11 * place + 5)]).name, 118 - 13 * place));
    // The player is first in the list and the sort is stable, so at a tie, say at 105, he stands
    // above the rival.
    std::ranges::stable_sort(rows, std::greater<>(), [](const Value& one) { return one["bluePoint"].toInt(); });
    return rows;
}

/// Whoever asks stands before the field and does not dig.
Value tellRace(World& world, const Value&) {
    keepTime(world);
    // Has to come before `digUntil` is cleared, or a dig whose time is up would go unpaid.
    finishDig(world);
    set(world, "digUntil", 0);
    if (!isOn(world))
        return Value::dictionary({{"bulePoint", 0}, {"leftTimes", 0}, {"readyTime", 0}});
    std::vector<Value> lines;
    for (const Value& line : gossip::log(world, "sapphire_race"))
        lines.push_back(Value::dictionary({{"logStr", line}}));
    return Value::dictionary({{"bulePoint", number(world, "cache")},
                              {"leftTimes", digsARace - number(world, "digs")},
                              {"readyTime", secondsOfDig},
                              {"blueUsers", Value::array(richList(world))},
                              {"blueLogs", Value::array(std::move(lines))}});
}

/// Begins a dig, or gives up the one that is under way.
Value dig(World& world, const Value&) {
    keepTime(world);
    // Comes before the other checks, so a dig can be given up even when the race has ended. It
    // stays counted among the 8.
    if (number(world, "digUntil") != 0) {
        set(world, "digUntil", 0);
        return head(granted);
    }
    if (!isOn(world))
        return refusal("They have filled the holes in. Come back for the next race.");
    if (number(world, "digs") >= digsARace)
        return refusal("Your shovel is blunt. It will be sharp again for the next race.");
    if (!decks::isReady(world))
        return rooms::unfitDeck(world);
    world.state.add("sapphire_race.digs", 1);
    set(world, "digUntil", now() + secondsOfDig);
    return head(granted);
}

}

void letSapphireRaceRun(World& world) {
    if (world.isInTutorial())
        return;
    keepTime(world);
    // A dig whose time is up is paid before an ambush is considered, so a late heartbeat costs the
    // player nothing.
    finishDig(world);
    ambush(world);
    if (isOn(world))
        gossip::add(world, "sapphire_race");
}

const Handlers sapphireRaceMessages = {{OnlineActivityCmd::OPEN_ONLINE_ACTIVITY, tellNext},
                                       {OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE, tellRace},
                                       {OnlineActivityCmd::BEGAN_TO_DIG, dig}};

}
