/*
 * Sells an offer for whichever currency the caller names: offer, level and balance are checked
 * first, then the price is taken and the goods go to the cards, the pets or the bag.
 */
#include "sandbox/messages/Shop.h"

#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Pets.h"

using namespace engine;

namespace sandbox {

Value shop::sell(World& world, const Value& offer, const Value& request, const Currency& currency,
                 std::string_view thanks) {
    constexpr int card = 1;
    constexpr int pet = 3;
    const int count = request["num"].toInt();
    // With a count below 0 the price would be negative and add to the balance.
    if (offer.isNull() || count < 1)
        return refusal("Nobody sells that here.");
    if (world.state.number("player.level") < offer["need_lv"].toInt())
        return refusal("You need to reach Lvl." + offer["need_lv"].toText() + " to buy this.");
    // Worked out in 64 bits, since 100000 times 50000 is already too much for an int.
    const std::int64_t price = std::int64_t{offer["need_money"].toInt()} * count;
    if (world.state.number(currency.balance) < price)
        return refusal("That needs more " + std::string(currency.name) + '.');
    world.state.add(currency.balance, -static_cast<int>(price));
    if (offer["shop_type"].toInt() == card)
        world.addCard(offer["item_id"].toInt(), count);
    else if (offer["shop_type"].toInt() == pet)
        for (int i = 0; i < count; ++i)
            pets::add(world, offer["item_id"].toInt());
    else
        bag::add(world, offer["item_id"].toInt(), count);
    return head(1, thanks);
}

}
