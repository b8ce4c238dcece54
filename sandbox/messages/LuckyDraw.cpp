/*
 * Runs one lottery a day: the cards are dealt once, then drawn place by place, first with free
 * draws and then for garnets. `tell`, `deal` and `draw` each call `beginDay` first, so yesterday's
 * picks and draws are gone before anything is checked. What a place holds is settled only when it
 * is picked, and `deal` and `draw` answer with the whole board through `tell`.
 */
#include "sandbox/Calendar.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>

using namespace engine;
using namespace game;

/// The daily lottery: one deal of ten cards, of which the player draws some for nothing and some for garnets.
namespace sandbox {

namespace {

constexpr int price = 20;
constexpr int freeDraws = 3;
/// And one more for each VIP level, up to all that lie there.
constexpr int paidDraws = 3;
constexpr int mostPaidDraws = 7;

int number(World& world, const std::string& name) {
    return world.state.number("lottery." + name);
}

/// A new VIP level brings its draws at once.
int paidDrawsLeft(World& world) {
    // The limit holds for the day's total, before what was bought is taken off. VIP level 2 with
    // one bought leaves 4, and from level 4 on there are 7, which with the three free ones make
    // ten.
    return std::min(mostPaidDraws, paidDraws + world.state.number("player.vip_lv")) - number(world, "bought");
}

void beginDay(World& world) {
    if (!isNewDay(world.state, "lottery.day"))
        return;
    world.state.set("lottery.free", freeDraws);
    world.state.set("lottery.bought", 0);
    world.state.set("lottery.isDealt", 0);
    world.state.set("lottery.picks", Value::array());
    world.state.set("lottery.prizes", world.state.next("lottery.series"));
}

Value tell(World& world, const Value&) {
    beginDay(world);
    const int vip = world.state.number("player.vip_lv");
    return Value::dictionary({{"actionResult", head(1)},
                              {"init_card_list", world.state.get("lottery.prizes")},
                              {"user_card_list", world.state.get("lottery.picks")},
                              {"free_time", number(world, "free")},
                              {"gold_time", paidDrawsLeft(world)},
                              {"proc_flag", number(world, "isDealt") == 0 ? 1 : 0},
                              {"lottery_type", vip < 3   ? 1
                                               : vip < 7 ? 2
                                                         : 3},
                              {"gold_consume", price}});
}

Value deal(World& world, const Value& request) {
    beginDay(world);
    if (number(world, "isDealt") != 0)
        return refusal("They lie there already. Pick one.");
    world.state.set("lottery.isDealt", 1);
    return tell(world, request);
}

Value draw(World& world, const Value& request) {
    beginDay(world);
    const int place = request["pos"].toInt();
    // These refer to lists in the state, so they are taken after `beginDay`, which may put new
    // ones there.
    std::vector<Value>& picks = world.state.list("lottery.picks");
    const std::vector<Value>& prizes = world.state.list("lottery.prizes");
    const auto isTaken = [place](const Value& pick) { return pick["pos"].toInt() == place; };
    // All of this is checked before a draw is used up or paid for, so a wrong place costs nothing.
    if (number(world, "isDealt") == 0 || place < 0 || place >= static_cast<int>(prizes.size()) ||
        std::ranges::any_of(picks, isTaken))
        return refusal("There is no card to pick.");
    // Free draws go first. The garnets are taken only after the daily limit was checked, and the
    // draw counts as bought only once they are paid.
    if (number(world, "free") > 0)
        world.state.add("lottery.free", -1);
    else if (paidDrawsLeft(world) <= 0)
        return refusal("That was the last one for today. The cards would like to sleep.");
    else if (bag::pay(world, price))
        world.state.add("lottery.bought", 1);
    else
        return refusal("That needs more garnets.");
    // Each prize comes once, in an order that nobody guesses from the board or from another day's.
    const auto day = static_cast<std::size_t>(world.state.number("turns.lottery.series"));
    // Steps of 7 through ten prizes meet each one once, as 7 and 10 share no factor; a number of
    // prizes divisible by 7 would repeat them. With `day` at 1 the indices begin 3, 0, 7, 4. The
    // size must be read before the new pick is added.
    const Value prize = prizes[(picks.size() * 7 + 3 * day) % prizes.size()];
    picks.push_back(Value::dictionary({{"cid", prize}, {"pos", place}}));
    world.addCard(prize.toInt(), 1);
    return tell(world, request);
}

}

const Handlers lotteryMessages = {
    {CardSetCmd::GET_LOTTERY_INFO, tell}, {CardSetCmd::BEGIN_LOTTERY, deal}, {CardSetCmd::LOTTERY_PROC, draw}};

}
