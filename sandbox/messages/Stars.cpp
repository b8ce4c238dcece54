/*
 * Lets the player pay silver to divine under the current star, collect what was found, and trade
 * the chips for cards and items. Each divination takes the next entry of "stars.draws", and then
 * the next of "stars.path" becomes the current star. Results gather in "stars.results" until
 * collect turns them into cards or chips, which are kept by kind under "stars.chips". The shop at
 * the end spends those chips.
 */
#include "sandbox/messages/Adventures.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <array>

using namespace engine;
using namespace game;

/// Divination. Its results wait in the state until they are collected, except for silver, which is paid at once.
namespace sandbox {

namespace {

// In silver, by star: the third costs 1200. The current star has to stay within 1 to 5, since it
// is used less one as an index here and in the list below, and at() throws outside of it.
constexpr std::array prices = {500, 800, 1200, 1800, 2500};
/// In garnets, from a star to the top one.
constexpr std::array topPrices = {80, 60, 40, 20, 0};
constexpr int topStar = 5;

int currentStar(const World& world) {
    return world.state.number("stars.current");
}

std::string chipsPath(const Value& kind) {
    return "stars.chips." + kind.toText();
}

Value open(World& world, const Value&) {
    std::vector<Value> stars;
    for (std::size_t i = 0; i < prices.size(); ++i)
        stars.push_back(Value::dictionary({{"need", prices.at(i)}, {"gold", topPrices.at(i)}}));
    return Value::dictionary({{"actionResult", head(granted)},
                              {"cur_star", currentStar(world)},
                              {"baseVO", Value::array(std::move(stars))},
                              {"pieceInfoVO", world.state.get("stars.chips")},
                              {"listVO", world.state.get("stars.results")}});
}

Value divine(World& world, const Value&) {
    const int price = prices.at(static_cast<std::size_t>(currentStar(world) - 1));
    if (world.state.number("player.silver") < price)
        return refusal("That needs more silver.");
    world.state.add("player.silver", -price);
    const Value result = world.fill(world.state.next("stars.draws"));
    // The brighter the star, the more it costs, and the more it brings. Clients show a single card, though.
    if (result["type"].text() != "card")
        result.asDictionary()->set("num", result["num"].toInt() * currentStar(world));
    // Silver goes straight to the player and never enters the list, which is why collect can take
    // everything that is not a card for chips.
    if (result["type"].text() == "S")
        world.state.add("player.silver", result["num"].toInt());
    else
        world.state.list("stars.results").push_back(result);
    // Moves on only now, because the price and the amount depend on the star that was lit before:
    // 10 chips under the third star become 30. The reply carries the new star.
    world.state.set("stars.current", world.state.next("stars.path"));
    return Value::dictionary({{"actionResult", head(granted)}, {"cur_star", currentStar(world)}, {"resultVO", result}});
}

Value lightTopStar(World& world, const Value&) {
    // Costs 60 garnets from the second star and 0 from the top one.
    if (!bag::pay(world, topPrices.at(static_cast<std::size_t>(currentStar(world) - 1))))
        return refusal("That needs more garnets.");
    world.state.set("stars.current", topStar);
    return Value::dictionary({{"actionResult", head(granted)}, {"cur_star", topStar}});
}

Value collect(World& world, const Value&) {
    for (const Value& result : world.state.list("stars.results")) {
        if (result["type"].text() == "card")
            world.addCard(result["id"].toInt(), result["num"].toInt());
        else
            world.state.add(chipsPath(result["type"]), result["num"].toInt());
    }
    // Emptied once everything is handed out, or the next call would pay the same results again.
    world.state.list("stars.results").clear();
    return Value::dictionary({{"actionResult", head(granted)}});
}

// The shop

Value openShop(World& world, const Value&) {
    return world.fill(Value::dictionary({{"piece_info", "$stars.chips"}, {"listVO", "$stars.shop"}}));
}

/// The client names a card, or an item that is sold here.
Value buy(World& world, const Value& request) {
    constexpr int item = 2;
    const std::vector<Value>& offers = world.state.list("stars.shop");
    // The request has only "cid" for both sorts, so the offer's own type decides whether it is
    // compared with an item's id or a card's.
    const auto offer = std::ranges::find_if(offers, [&](const Value& one) {
        return one[one["shop_type"].toInt() == item ? "item_id" : "cid"].looselyEquals(request["cid"]);
    });
    const int count = request["num"].toInt();
    if (offer == offers.end() || count < 1)
        return refusal("Nobody sells that here.");
    // Multiplied in 64 bits, as a huge count could overflow an int and pass for a low price. The
    // cast below fits, because by then the price is no higher than the player's chips.
    const std::int64_t price = std::int64_t{(*offer)["need_money"].toInt()} * count;
    const std::string chips = chipsPath((*offer)["type"]);
    if (world.state.number(chips) < price)
        return refusal("That needs more chips.");
    world.state.add(chips, -static_cast<int>(price));
    if ((*offer)["shop_type"].toInt() == item)
        bag::add(world, request["cid"].toInt(), count);
    else
        world.addCard(request["cid"].toInt(), count);
    return head(1, "The stars approve.");
}

}

bool adventures::hasStarResults(World& world) {
    return !world.state.list("stars.results").empty();
}

const Handlers starMessages = {{AstrologyCmd::OPEN_DIVINE_LIST, open}, {AstrologyCmd::DIVINE_DEAL, divine},
                               {AstrologyCmd::UP_TOP, lightTopStar},   {AstrologyCmd::GET_SKILL_STORE, openShop},
                               {AstrologyCmd::BUY_STORE_SKILL, buy},   {AstrologyCmd::GET_DIVINE_AWARD, collect}};

}
