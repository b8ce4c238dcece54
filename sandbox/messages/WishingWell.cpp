/*
 * Lets the player throw garnets into a well up to six times a day and returns more than he paid.
 * The count of wishes made today sets both the stake and the return, so wish reads it before
 * raising it. Its reply is built by tell and thus already shows the next wish's stake.
 */
#include "sandbox/Calendar.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Gossip.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// A well that gives back more than it gets, if not always much more. Each wish takes more than the one before.
namespace sandbox {

namespace {

constexpr int wishesADay = 6;
constexpr int firstStake = 10;
/// In percent of the stake.
constexpr int returns[] = {130, 105, 220, 110, 160, 300};
constexpr int bestReturn = 300;

int stake(World& world) {
    // The stakes run from 10 for the first wish to 60 for the sixth.
    return firstStake * (1 + world.state.number("wishing_well.made"));
}

void beginDay(World& world) {
    if (isNewDay(world.state, "wishing_well.day"))
        world.state.set("wishing_well.made", 0);
}

Value tell(World& world, const Value&) {
    beginDay(world);
    gossip::add(world, "wishing_well");
    const int left = wishesADay - world.state.number("wishing_well.made");
    // The promised gain uses the best return, whatever the coming wish will really bring; with no
    // wishes left, stake and gain are 0.
    return Value::dictionary({{"actionresult", head(granted)},
                              {"act_left_time", next(0, 1) - now()},
                              {"wish_consume_type", "G"},
                              {"wish_consume", left > 0 ? stake(world) : 0},
                              {"wish_get_type", "G"},
                              {"wish_get", left > 0 ? stake(world) * bestReturn / 100 : 0},
                              {"announce_list", Value::array(gossip::log(world, "wishing_well"))},
                              {"wish_time", left}});
}

Value wish(World& world, const Value& request) {
    beginDay(world);
    const int made = world.state.number("wishing_well.made");
    if (made >= wishesADay)
        return refusal("The well is full for today.");
    const int garnets = stake(world);
    if (!bag::pay(world, garnets))
        return refusal("The well has heard that before. It would like to see garnets.");
    // The third wish has made = 2: a stake of 30 at 220 percent gives back 66.
    const int back = garnets * returns[made % static_cast<int>(std::size(returns))] / 100;
    gifts::give(world, Value::dictionary({{"type", "G"}, {"num", back}}));
    world.state.add("wishing_well.made", 1);
    const Value reply = tell(world, request);
    // tell has filled in the promise for the next wish, so it is replaced by what this one gave.
    reply.asDictionary()->set("wish_get", back);
    return reply;
}

}

const Handlers wishingWellMessages = {{WishingCmd::OPEN_WISH, tell}, {WishingCmd::BEGIN_WISH, wish}};

}
