/*
 * Sells cards from a fixed stock that goes round, at a price that depends on a game whose outcomes
 * follow a fixed order. `open` fills the empty places and shows the shop, and both ways of
 * refreshing clear the offers and then leave the filling to it. `haggle` settles one place and
 * puts the next offer there. How many offers were shown and how many games were played is kept in
 * the state, so both rows go on where they stopped.
 */
#include "data/FeatureLevels.h"
#include "sandbox/Calendar.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// The luck shop, whose seller haggles by rock, paper, scissors.
namespace sandbox {

namespace {

/// The first place comes with the shop, and the others after so many more levels each.
constexpr int levelStep = 6;
constexpr int mostPlaces = 5;

constexpr int mostRefreshes = 12;
constexpr int secondsPerRenewal = 4 * 60 * 60;
constexpr int forcePrice = 15;
constexpr int gamblersScroll = 1111064;

struct Offer {
    int card;
    int price;
    bool isForGarnets;
};
constexpr Offer stock[] = {{71, 1800, false}, {225, 60, true},    {209, 2500, false}, {20003, 4000, false},
                           {31, 145, true},   {416, 3200, false}, {837, 75, true},    {1068, 2900, false},
                           {754, 150, true},  {623, 1900, false}, {16001, 25, true},  {888, 5200, false},
                           {1075, 160, true}};

// The client gets the outcome as its number, 0 to 2, so the order here matters.
enum Outcome { Won, Drawn, Lost };
/// The seller is not as clever as he thinks.
constexpr Outcome outcomes[] = {Won, Drawn, Lost, Won, Lost};

int places(World& world) {
    const int levelsSince = world.state.number("player.level") - FeatureLevels::luckShop;
    // Levels below the start need their own case, since -1 / 6 is 0 and would already open a
    // place. At the start there is one, 6 levels later two, and from 24 levels on all five.
    return levelsSince < 0 ? 0 : std::min(mostPlaces, levelsSince / levelStep + 1);
}

Value nextOffer(World& world, int place) {
    const auto shown = static_cast<std::size_t>(world.state.number("luck_shop.shown"));
    world.state.add("luck_shop.shown", 1);
    // The count runs on over all places and refreshes, and the remainder brings it back: after the
    // thirteenth offer comes the first again.
    const Offer& offer = stock[shown % std::size(stock)];
    return Value::dictionary(
        {{"cid", offer.card}, {"pos", place}, {"price", offer.price}, {"btype", offer.isForGarnets ? 1 : 0}});
}

std::vector<Value>& offers(World& world) {
    return world.state.list("luck_shop.offers");
}

void fillPlaces(World& world) {
    // Only adds what is missing, so offers that lie there stay when the shop is opened again. The
    // size before each addition is also the new offer's `pos`, which thus agrees with its index.
    while (static_cast<int>(offers(world).size()) < places(world))
        offers(world).push_back(nextOffer(world, static_cast<int>(offers(world).size())));
}

/// Seconds until there are twelve refreshes again.
int renew(World& world) {
    if (secondsUntil(world.state.number("luck_shop.renewal"), secondsPerRenewal) == 0) {
        // The first time leaves what the player begins with.
        if (world.state.number("luck_shop.renewal") > 0)
            world.state.set("luck_shop.refreshes", mostRefreshes);
        // The next wait starts from now, not from the time that ran out, so a long absence brings
        // one renewal and not several.
        world.state.set("luck_shop.renewal", now() + secondsPerRenewal);
    }
    return world.state.number("luck_shop.renewal") - now();
}

Value open(World& world, const Value&) {
    if (places(world) == 0)
        return refusal("");
    fillPlaces(world);
    const int seconds = renew(world);
    return Value::dictionary(
        {{"actionResult", head(1)},
         {"meltingCardInfo", Value::dictionary({{"etime", seconds},
                                                {"count_time", world.state.get("luck_shop.refreshes")},
                                                {"list", world.state.get("luck_shop.offers")}})},
         {"itemMeltingVO", bag::stock(world, {gamblersScroll})}});
}

Value refresh(World& world, const Value& request) {
    // Has to come first, so that refreshes which are due by now count before the player is turned
    // away.
    renew(world);
    if (world.state.number("luck_shop.refreshes") <= 0)
        return refusal("He has to unpack first. Come back later.");
    world.state.add("luck_shop.refreshes", -1);
    offers(world).clear();
    return open(world, request);
}

Value forceRefresh(World& world, const Value& request) {
    // Paid by the offers that lie there: 15 for one, 75 for five.
    const int price = forcePrice * static_cast<int>(offers(world).size());
    if (!bag::pay(world, price))
        return refusal("For that he wants to see garnets.");
    offers(world).clear();
    return open(world, request);
}

Value haggle(World& world, const Value& request) {
    // A negative position turns into a huge number here, so the one comparison below refuses it
    // too.
    const auto place = static_cast<std::size_t>(request["position"].toInt());
    if (place >= offers(world).size())
        return refusal("There is nothing there but dust.");
    const Value offer = offers(world)[place];
    const bool isForGarnets = offer["btype"].toInt() != 0;
    const char* const purse = isForGarnets ? "player.gold" : "player.silver";
    const int price = offer["price"].toInt();
    // The whole price must be at hand before the game, even though a win or a loss takes only
    // half.
    if (world.state.number(purse) < price)
        return refusal(isForGarnets ? "That needs more garnets." : "That needs more silver.");

    world.state.add("luck_shop.games", 1);
    Outcome outcome =
        outcomes[static_cast<std::size_t>(world.state.number("luck_shop.games") - 1) % std::size(outcomes)];
    // The scroll turns whatever was due into a win. The game has been counted by then, so the row
    // of outcomes moves on all the same.
    if (request["is_full"].toInt() == 1 && bag::count(world, gamblersScroll) > 0) {
        bag::spend(world, gamblersScroll, 1);
        outcome = Won;
    }
    // A draw costs the full price, and a win or a loss half of it, rounded up: 38 of 75, 30 of 60.
    // After a loss that half is gone without a card.
    world.state.add(purse, outcome == Drawn ? -price : -(price + 1) / 2);
    if (outcome != Lost)
        world.addCard(offer["cid"].toInt(), 1);
    // The place gets a new offer after every outcome, so a card that was lost can't be haggled
    // over again at once.
    offers(world)[place] = nextOffer(world, static_cast<int>(place));
    return Value::dictionary({{"actionResult", head(1)},
                              {"flag", static_cast<int>(outcome)},
                              {"meltingVO", offers(world)[place]},
                              {"itemMeltingVO", bag::stock(world, {gamblersScroll})}});
}

}

const Handlers luckShopMessages = {{SmeltingCmd::OPEN_MELTING_LIST, open},
                                   {SmeltingCmd::MELTING_CARD, haggle},
                                   {SmeltingCmd::MELTING_FORCE_REFLASH, forceRefresh},
                                   {SmeltingCmd::MELTING_FLASH, refresh}};

}
