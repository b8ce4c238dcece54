/*
 * Lets the player pay garnets for silver and stars, one shift or ten at a time. The first handler
 * quotes the prices and yields, and the mining ones pay out by the same formula, then report the
 * shifts to the levy race and the deeds.
 */
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/LevyRace.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// The silver mine, where ten go down for less than ten times the price.
namespace sandbox {

namespace {

constexpr int tenTimes = 10;
constexpr int price = 5;
constexpr int priceOfTen = 45;
constexpr int silver = 4000;

// Multiplies before it divides, so the percentage is not lost to integer division. With a bonus of
// 15, one shift gives 4000 * 115 / 100 = 4600.
int yield(World& world, int times) {
    return times * silver * (100 + levyRace::bonus(world)) / 100;
}

Value tell(World& world, const Value&) {
    return Value::dictionary({{"actionResult", head(granted)},
                              {"silver", yield(world, 1)},
                              {"gold", price},
                              {"count", 0},
                              {"add", levyRace::bonus(world)},
                              {"star", 1},
                              {"ten_gold", priceOfTen},
                              {"ten_silver", yield(world, tenTimes)}});
}

// The number of shifts is a template argument because a handler receives only the world and the
// request.
template <int times>
Value mine(World& world, const Value&) {
    if (!bag::pay(world, times == 1 ? price : priceOfTen))
        return refusal("That needs more garnets.");
    // Fixed before levyRace::count runs, so these shifts cannot change their own yield.
    const int found = yield(world, times);
    gifts::give(world, Value::dictionary({{"type", "S"}, {"num", found}}));
    gifts::give(world, Value::dictionary({{"type", "STAR"}, {"num", times}}));
    if (times == 1)
        world.state.set("player.collection_type", 0);
    levyRace::count(world, times);
    deeds::add(world, "shifts", times);
    return Value::dictionary({{"actionResult", head(granted)}, {"silver", found}, {"star", times}});
}

}

const Handlers silverMineMessages = {{SilverMinCmd::GET_MINE_SILVER, tell},
                                     {SilverMinCmd::MINE_COLLECTION, mine<1>},
                                     {SilverMinCmd::TEN_MINE_COLLECTION, mine<tenTimes>}};

}
