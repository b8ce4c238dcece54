/*
 * Runs the mine as a small cycle of hiring, waiting and collecting. A time in gem_mine.until means
 * that a miner is out, and 0 that nobody is. The count in gem_mine.hired goes up only when a miner
 * is collected, and it sets both what the next one finds and how many are left. A regular call to
 * letMinersWork tells the client when the miner is back.
 */
#include "sandbox/messages/GemMine.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Gossip.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// The mine, where one miner at a time looks for garnets.
namespace sandbox {

namespace {

constexpr int miners = 8;
constexpr int secondsOfWork = 30;
constexpr int wage = 20;
/// What he brings, by how many were there before him.
constexpr int finds[miners] = {26, 30, 34, 40, 46, 54, 62, 80};

int number(World& world, const char* name) {
    return world.state.number(std::string("gem_mine.") + name);
}

// The clamp keeps the index valid once all eight have been collected and the count is 8. The first
// miner brings 26 for a wage of 20, the eighth 80.
int find(World& world) {
    return finds[std::clamp(number(world, "hired"), 0, miners - 1)];
}

bool isHired(World& world) {
    return number(world, "until") != 0;
}

/// He waits to be collected.
bool isBack(World& world) {
    return isHired(world) && secondsUntil(number(world, "until"), secondsOfWork) == 0;
}

/// Others come each Monday, but not before the last one has been collected.
void beginWeek(World& world) {
    // The order of the tests matters: while a miner is out the week is not even asked about, so
    // the change is noticed after he has been collected.
    if (!isHired(world) && isNextWeek(world.state, "gem_mine.week"))
        world.state.set("gem_mine.hired", 0);
}

Value tell(World& world, const Value&) {
    beginWeek(world);
    return Value::dictionary({{"actionResult", head(1)},
                              {"act_left_time", next(0, 1) - now()},
                              {"lord_consume_type", "G"},
                              {"lord_consume", wage},
                              {"lord_get_type", "G"},
                              {"lord_get", find(world)},
                              {"announce_list", Value::array(gossip::log(world, "gem_mine"))},
                              {"lord_time", miners - number(world, "hired")},
                              {"ctime", 0},
                              {"flag", isBack(world) ? 1 : 0},
                              {"status", isHired(world) ? 1 : 0},
                              {"give_gold", isHired(world) ? find(world) : 0}});
}

Value hire(World& world, const Value& request) {
    beginWeek(world);
    if (isHired(world) || number(world, "hired") >= miners)
        return refusal("There is nobody left to hire. Somebody has to mind the lamps.");
    if (!bag::pay(world, wage))
        return refusal("He would like to be paid in garnets, and beforehand.");
    // Set only once the wage is paid, since any value but 0 makes isHired true and blocks a second
    // hiring.
    world.state.set("gem_mine.until", now() + secondsOfWork);
    gossip::add(world, "gem_mine");
    return tell(world, request);
}

Value collect(World& world, const Value&) {
    if (!isBack(world))
        return refusal("He is still down there. You can hear him sing.");
    // The find has to be read before the count goes up below, or he would be paid as the next
    // miner: 30 instead of 26 for the first.
    gifts::give(world, Value::dictionary({{"type", "G"}, {"num", find(world)}}));
    world.state.set("gem_mine.until", 0);
    // Cleared so that the return of the next miner is announced as well.
    world.state.set("gem_mine.isBackTold", 0);
    world.state.add("gem_mine.hired", 1);
    return Value::dictionary({{"actionResult", head(1)}});
}

}

void letMinersWork(World& world) {
    if (!isBack(world) || number(world, "isBackTold") != 0)
        return;
    // Who waits before the mine would never see him otherwise.
    world.state.set("gem_mine.isBackTold", 1);
    // The flag set above keeps this to one push for each miner, though the call is repeated while
    // he waits.
    world.push(AdventureCmd::OPEN_LORD_MINE, tell(world, {}));
}

const Handlers gemMineMessages = {
    {AdventureCmd::OPEN_LORD_MINE, tell}, {AdventureCmd::HIRE_LORD, hire}, {AdventureCmd::GET_LORD_REWARD, collect}};

}
