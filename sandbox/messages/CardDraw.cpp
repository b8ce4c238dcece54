/*
 * Lets the winners of a battle turn up cards for rewards. mix lays out the rewards, marks some
 * with the names of winners and pushes them to the client; after that the player draws by request
 * and the others by counted calls of letOthersDraw. There is one draw at a time, kept under draw
 * in the state, and null rewards mean that there is none. A reward is open until its card field is
 * set. When the time is over, giveLeft hands the player his unturned rewards and ends the draw.
 */
#include "sandbox/messages/CardDraw.h"

#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Vip.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace draw {

namespace {

// Rewards have ids from 1 to 21, cards on the table have places from 0 to 20. The two are joined
// only when a card is turned up.
constexpr int cards = 21;
// Only told to the client. Here the end is decided by the number of calls.
constexpr int secondsToDraw = 15;
constexpr int price = 20;
/// Calls until the others draw, and until the time of everybody is over. Clients show the last blows of a battle for up
/// to a quarter of a minute before they lay the cards out.
constexpr int othersDraw = 5;
constexpr int lastCall = 13;

int paidDraws(World& world) {
    constexpr int withoutVip = 3;
    // The privilege can raise the number of paid draws but not take it below three.
    return std::max(withoutVip, vip::privilege(world, "money_perflop"));
}

// While the draw is waiting it does not count as under way, so letOthersDraw counts no calls.
bool isUnderWay(const World& world) {
    return !world.state.get("draw.rewards").isNull() && !world.state.get("draw.isWaiting").toBool();
}

std::vector<Value>& mixed(World& world) {
    return world.state.list("draw.rewards");
}

void give(World& world, const Value& reward) {
    const int item = reward["itemId"].toInt();
    if (reward["type"].toInt() == 2)
        world.addCard(reward["cardId"].toInt(), 1);
    else if (item == silver || item == garnets)
        world.state.add(item == silver ? "player.silver" : "player.gold", reward["adwardNum"].toInt());
    else
        bag::add(world, item, reward["adwardNum"].toInt());
}

bool isTaken(World& world, int card) {
    return std::ranges::any_of(mixed(world), [card](const Value& one) { return one["card"].looselyEquals(card); });
}

// Setting the card field is what marks a reward as turned up. The message then joins the reward's
// id with the place on the table.
void tellDrawn(World& world, const Value& reward, int card, int userId, const Value& userName) {
    reward.asDictionary()->set("card", card);
    world.push(
        CopyCmd::COPY_PUSH_ACTION,
        Value::dictionary(
            {{"action", 311}, {"userId", userId}, {"pos", reward["id"]}, {"posTarget", card}, {"userName", userName}}));
}

/// What the player has not turned up is his all the same.
void giveLeft(World& world) {
    // Rewards for paid draws have an empty name and are left out.
    for (const Value& reward : mixed(world))
        if (reward["card"].isNull() && reward["userName"] == world.state.get("player.playerName"))
            give(world, reward);
    // Comes after the giving, because it removes the list.
    world.state.set("draw.rewards", nullptr);
}

Value drawForPlayer(World& world, const Value& request, const Value& owner) {
    const int card = request["x_pos"].toInt();
    // The key belongs to one draw. A late request from the draw before is refused, and does not
    // touch the new cards.
    if (world.state.get("draw.rewards").isNull() || !request["x_key"].looselyEquals(world.state.get("draw.key")))
        return head(0, "Those cards are back in the box.");
    if (card < 0 || card >= cards || isTaken(world, card))
        return head(0, "Somebody was faster.");
    // Without an x_id, the first unturned reward of this owner is taken, in the order in which
    // they were laid. With one, exactly that reward must still be there.
    const bool isPaid = request["x_id"].isNull();
    const auto reward = std::ranges::find_if(mixed(world), [&](const Value& one) {
        return one["card"].isNull() && one["userName"] == owner && (isPaid || one["id"] == request["x_id"]);
    });
    if (reward == mixed(world).end())
        return head(0, "There is nothing left for you here.");
    // tellDrawn writes the card through this copy, which reaches the entry in draw.rewards only as
    // long as copies of a value share their dictionary.
    const Value drawn = *reward;
    give(world, drawn);
    tellDrawn(world, drawn, card, world.state.number("player.id"), world.state.get("player.playerName"));
    return head(1);
}

}

Value card(int id) {
    return Value::dictionary({{"type", 2}, {"adwardNum", 1}, {"cardId", id}, {"itemId", 0}});
}

Value item(int id, int amount) {
    return Value::dictionary({{"type", 1}, {"adwardNum", amount}, {"cardId", 0}, {"itemId", id}});
}

// Needs at least one winner and one reward, and no more free draws in all than there are cards,
// since at() throws beyond them.
void mix(World& world, const std::vector<Winner>& winners, const std::vector<Value>& rewards, int bonus) {
    // He may win again before the time of the last draw is over.
    if (!world.state.get("draw.rewards").isNull())
        giveLeft(world);
    std::vector<Value> laid;
    for (int i = 0; i < cards; ++i) {
        // Starts again from the front when the rewards run out: with eight of them, the ninth card
        // repeats the first.
        const Value reward = world.fill(rewards.at(static_cast<std::size_t>(i) % rewards.size()));
        reward.asDictionary()->set("id", i + 1);
        reward.asDictionary()->set("userName", "");
        laid.push_back(reward);
    }
    // Runs on across all winners. With 2 and 1 free draws, rewards 1 and 2 get the first name and
    // 3 the second. The other 18 keep an empty name and are there for paid draws.
    std::size_t next = 0;
    for (const Winner& winner : winners)
        for (int i = 0; i < winner.freeDraws; ++i)
            laid.at(next++).asDictionary()->set("userName", winner.name);

    // The running number makes each key differ from the one before.
    world.state.add("draw.mixed", 1);
    const std::string key = "draw-" + world.state.get("draw.mixed").toText();
    world.state.set("draw.key", key);
    world.state.set("draw.rewards", Value::array(laid));
    world.state.set("draw.paid", 0);
    world.state.set("draw.calls", 0);
    // Ends a wait left from earlier, which would keep the calls from being counted.
    begin(world);
    // The list is moved only here, after the state has received it.
    world.push(CopyCmd::CARD_ROLL_ACTION, Value::dictionary({{"openTime", secondsToDraw},
                                                             {"freeTimes", winners.front().freeDraws},
                                                             {"goldTimes", paidDraws(world)},
                                                             {"openGold", price},
                                                             {"awardKey", key},
                                                             {"silver_extra", bonus},
                                                             {"unitRolls", Value::array(std::move(laid))}}));
}

void letOthersDraw(World& world) {
    if (!isUnderWay(world))
        return;
    const int calls = world.state.add("draw.calls", 1);
    // From the last call on the player gets what is left. That clears the rewards, so the calls
    // after it stop at the first check.
    if (calls >= lastCall)
        return giveLeft(world);
    if (calls != othersDraw)
        return;
    // 7 times 5 is 35, and 35 % 21 is 14, so the others begin at place 14 and go on from 0 after
    // 20.
    int card = 7 * calls;
    for (const Value& reward : mixed(world)) {
        const Value winner = reward["userName"];
        // Leaves out what is turned up, what has no winner and what is the player's own.
        if (!reward["card"].isNull() || winner.text().empty() || winner == world.state.get("player.playerName"))
            continue;
        // Comes to an end: each turned reward covers one place, and as this one is still unturned,
        // at least one place is free.
        while (isTaken(world, card % cards))
            ++card;
        tellDrawn(world, reward, card % cards, 0, winner);
    }
}

// Holds back only the counted calls. Requests of the player are still answered.
void wait(World& world) {
    world.state.set("draw.isWaiting", true);
}

void begin(World& world) {
    world.state.set("draw.isWaiting", false);
}

// Also true when there is no draw or it is waiting, so nobody is kept waiting for it.
bool haveOthersDrawn(const World& world) {
    return !isUnderWay(world) || world.state.get("draw.calls").toInt() >= othersDraw;
}

}

namespace {

Value drawFree(World& world, const Value& request) {
    return draw::drawForPlayer(world, request, world.state.get("player.playerName"));
}

Value drawPaid(World& world, const Value& request) {
    if (world.state.number("draw.paid") >= draw::paidDraws(world))
        return head(0, "The dealer shakes his head.");
    if (world.state.number("player.gold") < draw::price)
        return head(0, "That needs more garnets.");
    // The empty name selects rewards that belong to no winner.
    const Value reply = draw::drawForPlayer(world, request, "");
    // Paid only after a card was really turned up. A refused draw costs neither garnets nor one of
    // the paid draws.
    if (reply["result"].toInt() == 1) {
        world.state.add("player.gold", -draw::price);
        world.state.add("draw.paid", 1);
    }
    return reply;
}

}

const Handlers drawMessages = {{CopyCmd::COPY_OPEN_FREE_CARD, drawFree}, {CopyCmd::COPY_OPEN_GOLD_CARD, drawPaid}};

}
