/*
 * Answers the messages of four shop tabs: items, goods for sapphires, cards of an event and a slot
 * machine. For the first three, one handler sends the list that the state keeps, and another finds
 * the wanted row in it, shapes it into an offer where needed and leaves the sale to shop::sell.
 * The slot machine keeps its own books under "slot_machine" in the state: points, price,
 * countdown, number of draws and a flag on each card. The table at the end ties the messages to
 * the handlers.
 */
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Shop.h"

#include <algorithm>
#include <cmath>

using namespace engine;
using namespace game;

/// The shop's tabs beside the packs, and the shop of an event.
namespace sandbox {

namespace {

enum Kind { Card = 1, Item = 2 };

// The small subtraction keeps floating-point noise from adding a garnet: 100 * 1.1 is a little
// over 110 as a double and would come out as 111. A real fraction still goes up, so 7.2 becomes 8.
int roundUp(double price) {
    return static_cast<int>(std::ceil(price - 1e-6));
}

// Items

Value openItems(World& world, const Value&) {
    return Value::dictionary({{"actionResult", head(1)}, {"stoneListVO", world.state.get("item_shop")}});
}

Value buyItem(World& world, const Value& request) {
    const Value row(world.state.find("item_shop", "item_id", request["item_id"]));
    if (!row.asDictionary())
        return refusal("Nobody sells that here.");
    // The rows keep price and discount apart, while shop::sell wants one whole number. A price of
    // 25 at a discount of 0.7 gives 17.5 and is charged as 18.
    const Value offer =
        Value::dictionary({{"shop_type", static_cast<int>(Item)},
                           {"item_id", row["item_id"]},
                           {"need_money", roundUp(row["price"].toNumber() * row["discount"].toNumber())},
                           {"need_lv", row["need_lv"]}});
    return shop::sell(world, offer, request, shop::garnets, "It is yours. It was under the sandwich.");
}

// Sapphires

Value openSapphires(World& world, const Value&) {
    return Value::dictionary({{"shopListVO", world.state.get("sapphire_shop")}});
}

// Rows of this list already have the fields of an offer and go to shop::sell as they are. Both the
// id and the type must match, so an id alone does not pick the row.
Value buyForSapphires(World& world, const Value& request) {
    for (const Value& offer : world.state.list("sapphire_shop"))
        if (offer["item_id"].looselyEquals(request["item_id"]) &&
            offer["shop_type"].looselyEquals(request["shop_type"]))
            return shop::sell(world, offer, request, shop::sapphires, "Blue suits you.");
    return refusal("Nobody sells that here.");
}

// Cards of an event

Value openCards(World& world, const Value&) {
    return Value::dictionary({{"actionResult", head(1)}, {"shopPackageListVO", world.state.get("event_cards")}});
}

// The request names the row by `p_id`, which is matched with the row's `id`. Unlike the other two
// purchases, the reply of shop::sell is wrapped in "actionResult" here, even when it is a refusal.
Value buyCard(World& world, const Value& request) {
    const Value row(world.state.find("event_cards", "id", request["p_id"]));
    if (!row.asDictionary())
        return refusal("Nobody sells that here.");
    const Value offer = Value::dictionary({{"shop_type", static_cast<int>(Card)},
                                           {"item_id", row["id"]},
                                           {"need_money", roundUp(row["gold"].toNumber())}});
    return Value::dictionary(
        {{"actionResult", shop::sell(world, offer, request, shop::garnets, "It looks even better on you.")}});
}

// The slot machine

constexpr int topStars = 6;
// Ordinary pulls between two top ones: the countdown goes 6, 5, 4, 3, 2, 1, and the pull that
// finds 0 gives the top card and sets it back to 6.
constexpr int drawsToTop = 6;

Value openMachine(World& world, const Value&) {
    return world.fill(Value::dictionary({{"actionResult", head(1)},
                                         {"pointChangeCardVO", "$slot_machine.cards"},
                                         {"pointInfoVO", Value::dictionary({{"cur_point", "$slot_machine.points"},
                                                                            {"discount", 1},
                                                                            {"reduce", "$slot_machine.price"}})},
                                         {"remain", "$slot_machine.remain"}}));
}

/// The countdown ends with a card of six stars. An empty machine is filled again.
Value pullLever(World& world, const Value&) {
    const int price = world.state.number("slot_machine.price");
    if (world.state.number("slot_machine.points") < price)
        return refusal("The machine wants points. Hero Packs have some.");
    // Read before the countdown is changed below, since it decides both which cards can be drawn
    // and what the countdown becomes.
    const bool isTop = world.state.number("slot_machine.remain") <= 0;
    std::vector<Value> left;
    for (const Value& card : world.state.list("slot_machine.cards")) {
        const bool hasTopStars = world.row("card", card["cid"].toInt()).leadingInt("lv") == topStars;
        if (card["flag"].toInt() == 0 && hasTopStars == isTop)
            left.push_back(card);
    }
    // Runs when no undrawn card of the wanted sort is left. It clears the flags of all cards, so
    // those of the other sort can be drawn again too, but collects only the wanted sort.
    if (left.empty()) {
        for (const Value& card : world.state.list("slot_machine.cards")) {
            card.asDictionary()->set("flag", 0);
            if ((world.row("card", card["cid"].toInt()).leadingInt("lv") == topStars) == isTop)
                left.push_back(card);
        }
    }
    world.state.add("slot_machine.points", -price);
    world.state.add("slot_machine.drawn", 1);
    world.state.set("slot_machine.remain", isTop ? drawsToTop : world.state.number("slot_machine.remain") - 1);
    // No chance is involved: the number of draws, already raised for this pull, picks the card. At
    // draw 3 with 4 cards left, 15 % 4 gives index 3, the last one. The list has to hold at least
    // one card of either sort, as the modulo needs a size above zero.
    const Value drawn = left.at(static_cast<std::size_t>(world.state.number("slot_machine.drawn")) * 5 % left.size());
    drawn.asDictionary()->set("flag", 1);
    world.addCard(drawn["cid"].toInt(), 1);
    return Value::dictionary({{"actionResult", head(1)}, {"cid", drawn["cid"]}, {"flash", 0}});
}

}

const Handlers shopTabMessages = {
    {SmithyCmd::GET_ITEM_LIST, openItems},       {SmithyCmd::BUY_ITEM, buyItem},
    {CardSetCmd::BLUE_OPEN_SHOP, openSapphires}, {CardSetCmd::BLUE_BUY_SHOP, buyForSapphires},
    {CardSetCmd::ACTIVITY_CARD_SHOP, openCards}, {CardSetCmd::ACTIVITY_CARD_BUY, buyCard},
    {CardSetCmd::CHANGE_CARD_LIST, openMachine}, {CardSetCmd::CHANGE_CARD, pullLever}};

}
