/*
 * Gives a player with a VIP level one chest a day, and tells what the chests of levels 1 to 10
 * hold. Whether a chest waits is worked out from player.vip_lv and activities.chest_day, so a new
 * day needs no reset. The list and the payment both take their contents from chestOf, which keeps
 * them alike.
 */
#include "sandbox/messages/DailyChest.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

enum Chest { NoVip = 0, Waiting = 1, Collected = 2 };

Chest chest(const World& world) {
    if (world.state.number("player.vip_lv") == 0)
        return NoVip;
    return world.state.number("activities.chest_day") == today() ? Collected : Waiting;
}

/// Silver, then an item that grows rarer.
std::vector<Value> chestOf(int level) {
    constexpr int items[] = {1111057, 1111058, 1111059, 1111060, 1111080};
    // Two levels share an item, and the higher one gets two of it: level 3 has index 2 and gets
    // items[1] once, level 4 has index 3 and gets it twice. The level has to lie between 1 and 10.
    const auto index = static_cast<std::size_t>(level - 1);
    return {Value::dictionary({{"type", "S"}, {"id", 0}, {"num", 2000 * level}}),
            Value::dictionary({{"type", "item"}, {"id", items[index / 2]}, {"num", 1 + static_cast<int>(index % 2)}})};
}

Value tellDailyChest(World& world, const Value&) {
    std::vector<Value> levels;
    for (int level = 1; level <= 10; ++level)
        levels.push_back(Value::dictionary({{"vip_lv", level}, {"reward", Value::array(chestOf(level))}}));
    return Value::dictionary({{"actionResult", head(1)},
                              {"listVip", Value::array(std::move(levels))},
                              {"is_get", static_cast<int>(chest(world))},
                              {"vip_lv", world.state.get("player.vip_lv")}});
}

Value openDailyChest(World& world, const Value&) {
    if (chest(world) != Waiting)
        return refusal("The chest is closed for today. It is only a chest.");
    // The day comes first, since markDailyChest reads it through chest and would otherwise leave
    // the flag at 1.
    world.state.set("activities.chest_day", today());
    markDailyChest(world);
    const std::vector<Value> rewards = chestOf(world.state.number("player.vip_lv"));
    world.state.add("player.silver", rewards[0]["num"].toInt());
    bag::add(world, rewards[1]["id"].toInt(), rewards[1]["num"].toInt());
    return head(1);
}

}

void markDailyChest(World& world) {
    world.state.set("player.ext_flag.4", chest(world) == Waiting ? 1 : 0);
}

const Handlers dailyChestMessages = {{VipCmd::DAY_VIP_INFO, tellDailyChest}, {VipCmd::GET_DAY_REWARD, openDailyChest}};

}
