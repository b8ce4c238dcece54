/*
 * Sells fry, lets them grow against the clock and buys them back grown for silver, with daily
 * quests on top. A fish is stored with the time at which it is grown, so nothing has to tick:
 * whoever asks works out the seconds left. A sale goes through countForQuest, which finishes
 * quests and, after the last of them, the chest; claim then pays for either. All of this lives in
 * world.state under "aquarium.". beginDay has to run before the daily counts or quests are read,
 * or yesterday's would still be there.
 */
#include "sandbox/Calendar.h"
#include "sandbox/messages/Adventures.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <array>

using namespace engine;
using namespace game;

/// The aquarium. The state has each fish as {pid, fid, end}.
namespace sandbox {

namespace {

/// What a kind of fry costs, how many minutes it grows, and what it brings.
struct Kind {
    int id;
    // The price before the discount; priceOf gives what is really paid.
    int price;
    /// Silver or garnets.
    const char* currency;
    // A factor on the price, kept as text: open sends it as it stands, and priceOf turns it into a
    // number.
    const char* discount;
    int minutes;
    // Paid in silver, also for fry bought with garnets. It must stay above zero, because sell
    // takes a sum of 0 to mean that nothing was sold.
    int value;
};
// The first kind also stands in for unknown ids in kindOf. The ids are tied to other code:
// beginDay names five of them for its quests, and claim works out a prize from the distance to
// 3000.
constexpr std::array kinds = {Kind{3001, 200, "S", "1", 1, 320},   Kind{3002, 600, "S", "0.8", 3, 800},
                              Kind{3003, 1500, "S", "1", 8, 2300}, Kind{3004, 3000, "S", "0.9", 15, 4400},
                              Kind{3005, 10, "G", "1", 20, 9000},  Kind{3006, 20, "G", "0.5", 30, 12000}};
constexpr std::size_t tankSize = 20;
constexpr int fishPerDay = 60;
// Seconds of growing that one garnet skips. feedPrice charges a begun span in full.
constexpr int secondsPerGarnet = 5 * 60;
// Used for quests and for the chest alike. The order counts: countForQuest takes the greater of
// two values, so that a chest never falls back from Claimed to Done.
enum Status { Open = 0, Done = 1, Claimed = 2 };
/// What the client calls the chest.
constexpr int chest = 1;

int number(const World& world, const char* name) {
    return world.state.number(std::string("aquarium.") + name);
}

// A fish with an unknown fid is treated as the first kind, so the reference is always valid. buy
// does its own search, because there an unknown id has to be refused.
const Kind& kindOf(const Value& fish) {
    const auto kind = std::ranges::find(kinds, fish["fid"].toInt(), &Kind::id);
    return kind == kinds.end() ? kinds.front() : *kind;
}

// Rounds to the nearest whole number, so that a product a hair below one does not lose a coin: 600
// at "0.8" costs 480, 20 at "0.5" costs 10.
int priceOf(const Kind& kind) {
    return static_cast<int>(std::lround(kind.price * textToNumber(kind.discount)));
}

// Zero means grown: selling, feeding and the news all test for that.
int secondsLeft(const Value& fish) {
    return secondsUntil(fish["end"].toInt(), kindOf(fish).minutes * 60);
}

// The list in the state itself, not a copy: what is added or erased here is added or erased for
// good.
std::vector<Value>& tank(World& world) {
    return world.state.list("aquarium.fish");
}

std::vector<Value>& quests(World& world) {
    return world.state.list("aquarium.quests");
}

// Resets what belongs to a single day. The fish and the "next" number are left alone: fry grow on
// overnight, and a new fish must not get the number of an old one.
void beginDay(World& world) {
    if (!isNewDay(world.state, "aquarium.day"))
        return;
    for (const char* count : {"raised", "earned", "chest"})
        world.state.set(std::string("aquarium.") + count, 0);
    // Quests that were finished but not claimed go too, and their prizes with them.
    quests(world).clear();
    // Adding 0 turns the enum into a plain int for the dictionary. The chest needs all five
    // quests, which is 3 + 2 + 2 + 1 + 1 = 9 sales of the right kinds; 3006 has no quest.
    for (const auto& [fish, most] : {std::pair(3001, 3), {3002, 2}, {3003, 2}, {3004, 1}, {3005, 1}})
        quests(world).push_back(Value::dictionary({{"fid", fish}, {"cur", 0}, {"max", most}, {"status", Open + 0}}));
}

// Clients get the seconds left as ctime, not the stored end.
Value tellFish(World& world) {
    std::vector<Value> fish;
    for (const Value& one : tank(world))
        fish.push_back(Value::dictionary({{"pid", one["pid"]}, {"fid", one["fid"]}, {"ctime", secondsLeft(one)}}));
    return Value::array(std::move(fish));
}

// In the list of fry ctime is the whole growing time in seconds, while in the tank it is what
// remains.
Value open(World& world, const Value&) {
    beginDay(world);
    std::vector<Value> fry;
    for (const Kind& kind : kinds)
        fry.push_back(Value::dictionary({{"fid", kind.id},
                                         {"bmoney", kind.price},
                                         {"btype", kind.currency},
                                         {"ctime", kind.minutes * 60},
                                         {"fname", ""},
                                         {"sellprice", kind.value},
                                         {"dis", kind.discount}}));
    return Value::dictionary(
        {{"actionResult", head(granted)},
         {"baseFishInfoVO", Value::array(std::move(fry))},
         {"fishInfoVO", tellFish(world)},
         {"gold_num", world.state.get("player.gold")},
         {"silver", world.state.get("player.silver")},
         {"max_num", tankSize},
         {"day", Value::dictionary({{"dayFish", Value::array(quests(world))}, {"big_box", number(world, "chest")}})}});
}

Value traded(World& world, bool hasMovedQuest) {
    return Value::dictionary(
        {{"actionResult", head(granted)}, {"fishInfoVO", tellFish(world)}, {"flag", hasMovedQuest ? 1 : 0}});
}

// All refusals come before the first lasting change to the tank or the counts, and payment is the
// last hurdle. The limit of 60 counts fry bought today, so selling fish makes room in the tank but
// does not win back any of the day's purchases.
Value buy(World& world, const Value& request) {
    beginDay(world);
    const auto kind = std::ranges::find(kinds, request["fid"].toInt(), &Kind::id);
    if (kind == kinds.end())
        return refusal("Nobody has seen such a fish.");
    if (tank(world).size() >= tankSize)
        return refusal("The fish say it is crowded enough.");
    if (number(world, "raised") >= fishPerDay)
        return refusal("The fry are asleep. Come back tomorrow.");
    // Compared as string_view, because comparing the bare pointers would compare addresses and not
    // letters.
    const bool isSilver = std::string_view(kind->currency) == "S";
    if (isSilver && world.state.number("player.silver") < priceOf(*kind))
        return refusal("That needs more silver.");
    if (isSilver)
        world.state.add("player.silver", -priceOf(*kind));
    else if (!bag::pay(world, priceOf(*kind)))
        return refusal("That needs more garnets.");
    world.state.add("aquarium.raised", 1);
    // The number is used first and raised afterwards, so each fish in the tank can be told apart
    // by its pid.
    tank(world).push_back(
        Value::dictionary({{"pid", number(world, "next")}, {"fid", kind->id}, {"end", now() + kind->minutes * 60}}));
    world.state.add("aquarium.next", 1);
    return traded(world, false);
}

/// True when a quest has moved.
bool countForQuest(World& world, int kind) {
    // The first open quest for this kind takes the fish. Once it is done it is passed over, so a
    // fourth 3001 on the same day moves nothing and gives false.
    for (const Value& quest : quests(world)) {
        if (quest["fid"].toInt() != kind || quest["status"].toInt() != Open)
            continue;
        // Writes through to the stored quest, which is why the check below already sees the raised
        // count. For 3002, with a max of 2, the first sale leaves the quest open and the second
        // makes it Done.
        Dictionary& record = *quest.asDictionary();
        record.set("cur", quest["cur"].toInt() + 1);
        if (quest["cur"].toInt() >= quest["max"].toInt())
            record.set("status", Done + 0);
        // With no open quest left, the chest becomes Done.
        if (std::ranges::none_of(quests(world), [](const Value& one) { return one["status"].toInt() == Open; }))
            world.state.set("aquarium.chest", std::max<int>(Done, number(world, "chest")));
        return true;
    }
    return false;
}

// Only grown fish can be sold. With is_bat at 1 the request's pid is ignored and all grown fish
// go; otherwise just the one with that pid.
Value sell(World& world, const Value& request) {
    beginDay(world);
    const bool isAll = request["is_bat"].toInt() == 1;
    const auto isSold = [&](const Value& fish) {
        return secondsLeft(fish) == 0 && (isAll || fish["pid"].toInt() == request["pid"].toInt());
    };
    bool hasMovedQuest = false;
    int silver = 0;
    for (const Value& fish : tank(world)) {
        if (!isSold(fish))
            continue;
        silver += kindOf(fish).value;
        // The |= calls countForQuest for each fish sold. With || the calls would stop after the
        // first that moved a quest.
        hasMovedQuest |= countForQuest(world, fish["fid"].toInt());
    }
    // Covers an empty tank, an unknown pid and a fish that is still growing.
    if (silver == 0)
        return refusal("It wants to grow first.");
    std::erase_if(tank(world), isSold);
    world.state.add("player.silver", silver);
    world.state.add("aquarium.earned", silver);
    return traded(world, hasMovedQuest);
}

Value tellDay(World& world, const Value&) {
    beginDay(world);
    return Value::dictionary({{"actionResult", head(granted)},
                              {"fishNum", number(world, "raised")},
                              {"silver", number(world, "earned")},
                              {"top_num", fishPerDay}});
}

// Rounds up: 301 seconds cost 600 / 300 = 2 garnets, 300 cost 1, and a grown fish costs 299 / 300
// = 0.
int feedPrice(const Value& fish) {
    return (secondsLeft(fish) + secondsPerGarnet - 1) / secondsPerGarnet;
}

Value feed(World& world, const Value& request) {
    // Found by pid in the state, so that the new end is written to the stored fish. It is null for
    // a pid that is not in the tank.
    Dictionary* const fish = world.state.find("aquarium.fish", "pid", request["pid"]);
    if (!fish || secondsLeft(fish) == 0)
        return refusal("It has had enough.");
    // Paid before the end is moved, since the price follows from the time still left.
    if (!bag::pay(world, feedPrice(fish)))
        return refusal("That needs more garnets.");
    fish->set("end", now());
    return Value::dictionary({{"actionResult", head(granted)}});
}

// Grown fish add nothing to the price, so the sum covers just those still growing.
Value feedAll(World& world, const Value&) {
    int price = 0;
    for (const Value& fish : tank(world))
        price += feedPrice(fish);
    if (!bag::pay(world, price))
        return refusal("That needs more garnets.");
    // The earlier time wins, so a fish that is already grown keeps its end: at 1200, an end of
    // 1000 stays and one of 1500 becomes 1200.
    for (const Value& fish : tank(world))
        fish.asDictionary()->set("end", std::min(now(), fish["end"].toInt()));
    return traded(world, false);
}

// Hands out the rewards by type: "s" is silver, "card" a card, and any other type goes into the
// bag as an item. The same list then tells the client what came.
Value claimed(World& world, std::vector<Value> rewards) {
    for (const Value& reward : rewards) {
        if (reward["type"].text() == "s")
            world.state.add("player.silver", reward["num"].toInt());
        else if (reward["type"].text() == "card")
            world.addCard(reward["id"].toInt(), reward["num"].toInt());
        else
            bag::add(world, reward["id"].toInt(), reward["num"].toInt());
    }
    return Value::dictionary({{"actionResult", head(granted)}, {"reward", Value::array(std::move(rewards))}});
}

// The fid is either the chest's 1 or a fish id; those start at 3001, so they cannot be mixed up.
Value claim(World& world, const Value& request) {
    beginDay(world);
    const auto reward = [](const char* type, int id, int count) {
        return Value::dictionary({{"type", type}, {"id", id}, {"num", count}});
    };
    const int kind = request["fid"].toInt();
    if (kind == chest) {
        if (number(world, "chest") != Done)
            return refusal("The chest does not think so.");
        // Marked before the prizes are handed out; the next request finds Claimed and is refused.
        world.state.set("aquarium.chest", Claimed + 0);
        return claimed(world, {reward("s", 0, 20000), reward("card", 20004, 1), reward("item", 1111169, 5)});
    }
    Dictionary* const quest = world.state.find("aquarium.quests", "fid", kind);
    if (!quest || quest->get("status").toInt() != Done)
        return refusal("There is nothing to claim.");
    quest->set("status", Claimed + 0);
    // Dearer fish pay more: 3001 brings 1000 silver, 3005 brings 5000. The kind is known to be one
    // of the day's quests here, because the quest was found by it.
    return claimed(world, {reward("s", 0, 1000 * (kind - 3000)), reward("item", 1111169, 1)});
}

}

// True when there is something to collect: a full chest, a grown fish or a finished quest. The day
// is begun first, so that yesterday's leftovers do not count as news.
bool adventures::hasFishNews(World& world) {
    beginDay(world);
    return number(world, "chest") == Done ||
           std::ranges::any_of(tank(world), [](const Value& fish) { return secondsLeft(fish) == 0; }) ||
           std::ranges::any_of(quests(world), [](const Value& quest) { return quest["status"].toInt() == Done; });
}

const Handlers aquariumMessages = {{FishCmd::FISH_BOX_LIST, open},   {FishCmd::BUY_FISH, buy},
                                   {FishCmd::SELL_FISH, sell},       {FishCmd::CHECK_FISH_OUT, tellDay},
                                   {FishCmd::FEED_SPEED_UP, feed},   {FishCmd::ONE_KEY_MATURE, feedAll},
                                   {FishCmd::DAY_FISH_REWARD, claim}};

}
