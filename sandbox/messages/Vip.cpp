#include "sandbox/messages/Vip.h"

#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"

using namespace engine;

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

}

void vip::addPoints(World& world, int garnets) {
    world.state.add("player.vip_point", garnets);
    for (const XmlElement& level : levels(world))
        if (level.leadingInt("money") <= world.state.number("player.vip_point"))
            world.state.set("player.vip_lv", level.leadingInt("vip_level"));
}

Value vip::info(World& world) {
    const int level = world.state.number("player.vip_lv");
    const int points = world.state.number("player.vip_point");
    const std::vector<XmlElement> all = levels(world);
    // The last level stays the goal of who has reached it.
    const int goal = all.at(std::min(static_cast<std::size_t>(level), all.size() - 1)).leadingInt("money");
    return Value::dictionary({{"vip_lv", level},
                              {"need_gold", std::max(0, goal - points)},
                              {"need_gold_max", goal},
                              {"point", points},
                              {"get_gift", 0}});
}

const Handlers vipMessages = {{"17-1", tellVip}, {"17-2", tellVip}, {"17-3", tellGift}, {"17-4", takeGift}};

}
