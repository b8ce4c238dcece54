/*
 * Turns bought garnets into VIP points and levels, mails the rewards of each level reached, and
 * hands out a one-time gift for the first payment. addPoints drives the levels: it raises the
 * points, walks the level table and calls sendRewards, which posts a letter for each reward it
 * knows. The gift is separate and follows its own flag in the player's state. Other code asks for
 * a level's benefits through privilege.
 */
#include "sandbox/messages/Vip.h"

#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Mail.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

enum Gift { NotPaid = 0, Waiting = 1, Taken = 2 };
constexpr const char* gift = "player.first_pay_flag.flag";
constexpr int giftGarnets = 100;

Value tellVip(World& world, const Value&) {
    return Value::dictionary({{"actionResult", head(1)}, {"vipInfo", vip::info(world)}});
}

Value tellGift(World& world, const Value&) {
    return Value::dictionary(
        {{"firstPayVO", Value::dictionary({{"flag", world.state.get(gift)}, {"num", giftGarnets}})}});
}

Value takeGift(World& world, const Value&) {
    // Only Waiting lets the gift out, so both a player who has not paid and one who has taken it
    // are refused.
    if (world.state.number(gift) != Waiting)
        return refusal("There is nothing under the ribbon.");
    world.state.set(gift, static_cast<int>(Taken));
    world.state.add("player.gold", giftGarnets);
    for (const XmlElement& row : world.table("firstPayReward").children()) {
        if (row.attribute("type") == "card")
            world.addCard(row.leadingInt("id"), row.leadingInt("num"));
        else
            bag::add(world, row.leadingInt("id"), row.leadingInt("num"));
    }
    return head(granted);
}

std::vector<XmlElement> levels(World& world) {
    return world.table("vip").child("VipInfo").children();
}

/// One of the rewards that the page of VIP levels shows.
void send(World& world, int level, const XmlElement& row, const std::string& place) {
    static const std::map<std::string, Enclosed> kinds = {
        {"2", Enclosed::Card}, {"3", Enclosed::Item}, {"S", Enclosed::Silver}};
    // A row holds its rewards in numbered columns, such as "itemType1", "itemNum1" and "item1". A
    // place with another type or none sends no letter.
    const auto kind = kinds.find(row.attribute(("itemType" + place).c_str()));
    if (kind == kinds.end())
        return;
    const std::string count = "itemNum" + place;
    // "10W" are ten times ten thousand.
    const int unit = row.attribute(count.c_str()).ends_with('W') ? 10000 : 1;
    postLetter(world, {.from = "Harbour Office",
                       .subject = "VIP " + std::to_string(level),
                       .text = "The harbour master shakes your hand. This was in his.",
                       .enclosed = kind->second,
                       .num = unit * row.leadingInt(count.c_str()),
                       .id = row.leadingInt(("item" + place).c_str())});
}

void sendRewards(World& world, int level) {
    for (const char* const section : {"vipReward", "vipCard"})
        for (const XmlElement& row : world.table("vipReward").child(section).children())
            if (row.leadingInt("vip_level") == level)
                for (const char* const place : {"1", "2", "3", "4"})
                    send(world, level, row, place);
}

}

void vip::addPoints(World& world, int garnets) {
    world.state.add("player.vip_point", garnets);
    // One purchase can pass several levels, and each sends its own rewards. If levels 1, 2 and 3
    // need 100, 300 and 600 points, going from 50 to 400 reaches 1 and 2. The rows must rise by
    // level, since a lower one after a higher one would be skipped.
    for (const XmlElement& row : levels(world)) {
        const int level = row.leadingInt("vip_level");
        if (level <= world.state.number("player.vip_lv") ||
            row.leadingInt("money") > world.state.number("player.vip_point"))
            continue;
        world.state.set("player.vip_lv", level);
        sendRewards(world, level);
    }
}

int vip::privilege(World& world, const char* column) {
    const int level = world.state.number("player.vip_lv");
    // Without a row for the player's level, as before the first one, the answer is 0.
    for (const XmlElement& row : levels(world))
        if (row.leadingInt("vip_level") == level)
            return row.leadingInt(column);
    return 0;
}

Value vip::info(World& world) {
    const int level = world.state.number("player.vip_lv");
    const int points = world.state.number("player.vip_point");
    // Rows count from 0 and levels from 1, so the level itself is the index of the next row: at
    // level 2 the third row is the goal. The table must not be empty, or at() throws.
    const std::vector<XmlElement> all = levels(world);
    // The last level stays the goal of who has reached it.
    const int goal = all.at(std::min(static_cast<std::size_t>(level), all.size() - 1)).leadingInt("money");
    return Value::dictionary({{"vip_lv", level},
                              {"need_gold", std::max(0, goal - points)},
                              {"need_gold_max", goal},
                              {"point", points},
                              {"get_gift", 0}});
}

const Handlers vipMessages = {{VipCmd::VIP_INFO, tellVip},
                              {VipRewardCmd::VIP_INFO, tellVip},
                              {VipCmd::FIRST_PAY, tellGift},
                              {VipCmd::GET_FIRST_PAY, takeGift}};

}
