/*
 * Runs the caravan trade. One quality is on offer at a time; sending it uses up an attempt, puts a
 * caravan with its arrival time on the road and brings up the next offer. Once that time is over,
 * collect hands out what awardsOf works out from the quality and removes the caravan. Most changes
 * answer with the whole screen from tell. Attempts and their price depend on the day, so beginDay
 * has to run before either is read or changed.
 */
#include "data/FeatureLevels.h"
#include "sandbox/Calendar.h"
#include "sandbox/messages/Adventures.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <array>

using namespace engine;
using namespace game;

/// Caravans travel for a few minutes. The state has those that do as {quality, end}.
namespace sandbox {

namespace {

constexpr int bestQuality = 6;
constexpr const char* bestIsThere = "There is no better one. The camel has heard you ask.";
constexpr int attemptsPerDay = 3;
constexpr std::size_t mostCaravans = 10;
constexpr int refreshPrice = 1000;
constexpr int callPrice = 60;
constexpr int speedUpPrice = 15;
/// What a caravan of the third quality earns, the fourth, the fifth and the sixth; and what the reward costs.
constexpr std::array points = {10, 20, 40, 80, 200};
// Subtracted from the quality to get the index in points: 3 gives 0 and earns 10, 6 gives 3 and
// earns 80. The last entry is the price and is out of reach as an earning.
constexpr int firstQualityWithPoints = 3;
constexpr int pointReward = 20025;
/// Those that are fed to others: one for each quality, from this id on.
constexpr int firstStudyCard = 20001;
enum Award { Silver = 1, Card = 2, Item = 3, Medal = 4 };

int number(const World& world, const char* name) {
    return world.state.number(std::string("caravans.") + name);
}

// In seconds: 120 for quality 1, 270 for quality 6.
int journey(int quality) {
    return 90 + 30 * quality;
}

Value award(Award type, int id, int count) {
    return Value::dictionary({{"award_type", static_cast<int>(type)}, {"award_id", id}, {"num", count}});
}

/// The best comes last, since screens with little room name only that.
std::vector<Value> awardsOf(int quality) {
    // Quality 1 gives 1500 silver and two cards 20001. Quality 5 gives 7500 silver, 25 medals,
    // five of the item and one card 20005.
    std::vector<Value> awards = {award(Silver, 0, 1500 * quality)};
    if (quality >= 4)
        awards.push_back(award(Medal, 0, 5 * quality));
    if (quality >= 5)
        awards.push_back(award(Item, 1111169, quality));
    // Has to stay last for another reason too: tell takes back() as the card when it adds up
    // experience.
    awards.push_back(award(Card, firstStudyCard + quality - 1, quality < 3 ? 2 : 1));
    return awards;
}

void give(World& world, const Value& award) {
    const int count = award["num"].toInt();
    switch (award["award_type"].toInt()) {
    case Silver:
        return void(world.state.add("player.silver", count));
    case Card:
        return world.addCard(award["award_id"].toInt(), count);
    case Item:
        return void(bag::add(world, award["award_id"].toInt(), count));
    // Medals come here; they have no case of their own.
    default:
        return void(world.state.add("player.medal", count));
    }
}

// A reference into the state, so adding and erasing through it changes the stored list.
std::vector<Value>& travelling(World& world) {
    return world.state.list("caravans.travelling");
}

int secondsLeft(const Value& caravan) {
    return secondsUntil(caravan["end"].toInt(), journey(caravan["quality"].toInt()));
}

bool hasArrived(const Value& caravan) {
    return secondsLeft(caravan) == 0;
}

void beginDay(World& world) {
    if (!isNewDay(world.state, "caravans.day"))
        return;
    world.state.set("caravans.bought", 0);
    // Fills up to three and never takes away: 1 becomes 3, while 5 with bought attempts stays 5.
    world.state.set("caravans.attempts", std::max(attemptsPerDay, number(world, "attempts")));
}

// 20 for the first of the day, then 30, 40 and so on, until beginDay sets the count back.
int attemptPrice(const World& world) {
    return 20 + 10 * number(world, "bought");
}

Value pointList() {
    return Value::array({points.begin(), points.end()});
}

// The common reply of most handlers. They change the state first and call this last, so that the
// screen shows the result.
Value tell(World& world) {
    beginDay(world);
    int exp = 0;
    int left = 0;
    std::vector<Value> caravans;
    for (const Value& caravan : travelling(world)) {
        const int quality = caravan["quality"].toInt();
        const int seconds = secondsLeft(caravan);
        // Keeps the longest time left, so the status below stays 1 until the last caravan is in.
        left = std::max(left, seconds);
        const std::vector<Value> awards = awardsOf(quality);
        // Experience is that of the cards on the road: add_exp of the matching row times the
        // number of cards, which is two for qualities 1 and 2.
        for (const XmlElement& row : world.table("cardEvoGropress").children())
            if (row.leadingInt("cid") == awards.back()["award_id"].toInt())
                exp += row.leadingInt("add_exp") * awards.back()["num"].toInt();
        // Status 1 is on the road, 2 has arrived and waits to be collected.
        caravans.push_back(Value::dictionary({{"status", seconds > 0 ? 1 : 2},
                                              {"car_quality", quality},
                                              {"left_time", seconds},
                                              {"time_consume", journey(quality)},
                                              {"award_list", Value::array(awards)}}));
    }
    // From here on it is the caravan on offer, not one of those travelling.
    const int quality = number(world, "quality");
    return Value::dictionary({{"actionresult", head(granted)},
                              {"quality", quality},
                              {"free_time", number(world, "attempts")},
                              {"add_consume", attemptPrice(world)},
                              {"refresh_type", 1},
                              {"refresh_consume", refreshPrice},
                              {"call_consume", callPrice},
                              {"cold_consume", Value::array({0, 0, speedUpPrice})},
                              {"time_consume", journey(quality)},
                              {"award_list", Value::array(awardsOf(quality))},
                              {"car_list", Value::array(std::move(caravans))},
                              {"status", left > 0 ? 1 : 0},
                              {"left_time", left},
                              {"trade_score", number(world, "points")},
                              {"total_exp", exp},
                              {"point_consume_list", pointList()}});
}

Value open(World& world, const Value&) {
    return tell(world);
}

void offerNext(World& world) {
    world.state.set("caravans.quality", world.state.next("caravans.qualities"));
}

Value refresh(World& world, const Value&) {
    // Asked before the price, so nobody pays for a change when the best is already on offer.
    if (number(world, "quality") == bestQuality)
        return refusal(bestIsThere);
    if (world.state.number("player.silver") < refreshPrice)
        return refusal("That needs more silver.");
    world.state.add("player.silver", -refreshPrice);
    offerNext(world);
    return tell(world);
}

Value callBest(World& world, const Value&) {
    if (number(world, "quality") == bestQuality)
        return refusal(bestIsThere);
    // Payment is the last check, since nothing may be refused after it.
    if (!bag::pay(world, callPrice))
        return refusal("That needs more garnets.");
    world.state.set("caravans.quality", bestQuality);
    return tell(world);
}

Value send(World& world, const Value&) {
    beginDay(world);
    if (number(world, "attempts") <= 0)
        return refusal("The drivers have gone to bed. One more attempt would wake them.");
    // Caravans that have arrived but were not collected still take up one of the ten places.
    if (travelling(world).size() >= mostCaravans)
        return refusal("The road is full. Wait until somebody arrives.");
    // Read before offerNext replaces it. The caravan leaves with the quality the player saw.
    const int quality = number(world, "quality");
    // The end is a moment, not a duration: quality 4 arrives 210 seconds from now.
    travelling(world).push_back(Value::dictionary({{"quality", quality}, {"end", now() + journey(quality)}}));
    world.state.add("caravans.attempts", -1);
    offerNext(world);
    return tell(world);
}

/// The activities hub tells when there are enough.
void addPoints(World& world, int count) {
    // The count may be negative. With 230 points, an exchange leaves 30, and the status falls back
    // to 0 because it is worked out anew each time.
    world.state.add("caravans.points", count);
    world.state.set("activities.events.caravan points.status", number(world, "points") >= points.back() ? 1 : 0);
}

Value collect(World& world, const Value&) {
    std::vector<Value>& caravans = travelling(world);
    for (const Value& caravan : caravans) {
        if (!hasArrived(caravan))
            continue;
        const int quality = caravan["quality"].toInt();
        for (const Value& award : awardsOf(quality))
            give(world, award);
        // Lower qualities earn nothing, and their index would be negative before the cast.
        if (quality >= firstQualityWithPoints)
            addPoints(world, points.at(static_cast<std::size_t>(quality - firstQualityWithPoints)));
    }
    // Erasing comes after the awards, which are read from the same entries. The number erased also
    // tells whether there was anything to collect.
    if (std::erase_if(caravans, hasArrived) == 0)
        return refusal("Nobody has arrived yet.");
    return Value::dictionary({{"actionresult", head(granted)}});
}

Value speedUp(World& world, const Value&) {
    // Must come first: all_of is true for an empty list, and the request would otherwise succeed
    // with nothing on the road.
    if (travelling(world).empty())
        return refusal("Nobody is on the road.");
    // Whoever has arrived while the player thought about it is told of for nothing.
    if (!std::ranges::all_of(travelling(world), hasArrived) && !bag::pay(world, speedUpPrice))
        return refusal("That needs more garnets.");
    // One payment brings in all of them. The minimum keeps the earlier end of those that were
    // already there. They still have to be collected.
    for (const Value& caravan : travelling(world))
        caravan.asDictionary()->set("end", std::min(now(), caravan["end"].toInt()));
    return tell(world);
}

Value addAttempt(World& world, const Value&) {
    // On a new day the filling up must come before the purchase. From 0 attempts that makes 3 and
    // then 4; the other way round, the bought one would vanish in the 3.
    beginDay(world);
    // The price is worked out before the count rises, so the player pays what he was shown.
    if (!bag::pay(world, attemptPrice(world)))
        return refusal("That needs more garnets.");
    world.state.add("caravans.bought", 1);
    world.state.add("caravans.attempts", 1);
    return tell(world);
}

// The exchange of points

Value pointAwards() {
    return Value::array({award(Card, pointReward, 1)});
}

// Points do not depend on the day, so beginDay is not needed here.
Value openExchange(World& world, const Value&) {
    return Value::dictionary({{"actionresult", head(granted)},
                              {"trade_score", number(world, "points")},
                              {"point_consume_list", pointList()},
                              {"lv_limit", FeatureLevels::caravans},
                              {"point_award_list", pointAwards()}});
}

Value exchange(World& world, const Value&) {
    if (number(world, "points") < points.back())
        return refusal("That needs more caravan points.");
    // Goes through addPoints, not straight to the state, so that the activities hub is told as
    // well.
    addPoints(world, -points.back());
    world.addCard(pointReward, 1);
    return Value::dictionary({{"actionresult", head(granted)}, {"point_award_list", pointAwards()}});
}

}

bool adventures::hasCaravanNews(World& world) {
    // Without this, a player who used up his attempts yesterday would show no news on a new day.
    beginDay(world);
    return number(world, "attempts") > 0 || std::ranges::any_of(travelling(world), hasArrived);
}

const Handlers caravanMessages = {{MotorcadeCmd::OPEN_TRADE, open},
                                  {MotorcadeCmd::REFRESH_QUALITY, refresh},
                                  {MotorcadeCmd::BEGIN_TRADE, send},
                                  {MotorcadeCmd::GET_AWARD, collect},
                                  {MotorcadeCmd::SPEED_UP, speedUp},
                                  {MotorcadeCmd::ADD_TRADE, addAttempt},
                                  {MotorcadeCmd::OPEN_TRADECONVERSION, openExchange},
                                  {MotorcadeCmd::CALL_CAR, callBest},
                                  {MotorcadeCmd::GET_POINT_AWARD, exchange}};

}
