/*
 * Sells hunts for treasure and opens bonus boxes once enough hunts have been made in a week. Each
 * message first lets beginWeek renew the weekly state, so the counts it reads belong to the
 * current week. A hunt pays, takes its finds from the treasure list, gives them and raises the
 * count, which emptyBox then holds against the thresholds. Boxes, thresholds and emptied marks are
 * parallel lists that share one index.
 */
#include "sandbox/Calendar.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>

using namespace engine;
using namespace game;

/// The treasure hunt: the first hunts cost silver, all others garnets, and many of them open boxes.
namespace sandbox {

namespace {

constexpr int garnets = 15;
constexpr int silver = 2000;
constexpr int huntsForSilver = 3;
constexpr int mostAtOnce = 10;

/// As this event's messages write a reward.
Value treasureOf(const Value& gift) {
    const std::string& type = gift["type"].text();
    // Cards and items are told apart by number and id; everything else is kind 1 and carries its
    // type as text in "sourc_type".
    const int kind = type == "card" ? 2 : type == "item" ? 3 : 1;
    return Value::dictionary({{"item_type", kind},
                              {"item_id", gift["id"]},
                              {"sourc_type", kind == 1 ? type : ""},
                              {"item_num", gift["num"]}});
}

Value treasuresOf(const std::vector<Value>& gifts) {
    std::vector<Value> treasures;
    std::ranges::transform(gifts, std::back_inserter(treasures), treasureOf);
    return Value::array(std::move(treasures));
}

void beginWeek(World& world) {
    if (!isNextWeek(world.state, "treasure_hunt.week"))
        return;
    world.state.set("treasure_hunt.hunts", 0);
    world.state.set("treasure_hunt.forSilver", huntsForSilver);
    // The marks are overwritten in place, so the list keeps its length, which emptyBox uses as the
    // number of boxes.
    std::ranges::fill(world.state.list("treasure_hunt.emptied"), 0);
}

Value tell(World& world, const Value&) {
    beginWeek(world);
    return Value::dictionary({{"begin_time", 0},
                              {"end_time", 0},
                              {"mygold", world.state.get("player.gold")},
                              {"pergold", garnets},
                              {"mypose", 0},
                              {"myscore", 0},
                              {"payscore", world.state.get("treasure_hunt.thresholds")},
                              {"payaward", treasuresOf(world.state.list("treasure_hunt.boxes"))},
                              {"awardlist", treasuresOf(world.state.list("treasure_hunt.treasures"))},
                              {"distime", world.state.get("treasure_hunt.hunts")},
                              {"get_flag", world.state.get("treasure_hunt.emptied")},
                              {"sil_time", world.state.get("treasure_hunt.forSilver")},
                              {"sil_time_consume", silver},
                              {"mysilver", world.state.get("player.silver")}});
}

/// The first hunts cost silver, if they are made one by one.
bool isForSilver(World& world, int times) {
    // Ten hunts at once cost garnets even while silver hunts are left, and do not use those up.
    return times == 1 && world.state.number("treasure_hunt.forSilver") > 0;
}

bool pay(World& world, int times) {
    if (!isForSilver(world, times))
        return bag::pay(world, times * garnets);
    // Too little silver means refusal, not a switch to garnets. The silver hunt is only counted
    // off once it is paid.
    if (world.state.number("player.silver") < silver)
        return false;
    world.state.add("player.silver", -silver);
    world.state.add("treasure_hunt.forSilver", -1);
    return true;
}

// The number of hunts is a template argument, so that one function gives two handlers with the
// signature the table needs. One hunt costs 15 garnets, ten cost 150.
template <int times>
Value hunt(World& world, const Value&) {
    beginWeek(world);
    // A failed silver payment changes nothing, so isForSilver still answers as it did inside pay
    // and picks the fitting refusal.
    if (!pay(world, times))
        return refusal(isForSilver(world, times) ? "That needs more silver." : "That needs more garnets.");
    std::vector<Value> found;
    for (int i = 0; i < times; ++i)
        found.push_back(world.state.next("treasure_hunt.treasures"));
    gifts::give(world, found);
    world.state.add("treasure_hunt.hunts", times);
    return Value::dictionary({{"actionresult", head(granted)}, {"rs_list", treasuresOf(found)}});
}

Value emptyBox(World& world, const Value& request) {
    beginWeek(world);
    // A negative number turns into a huge one here, so the single comparison with the size below
    // catches both ends.
    const auto box = static_cast<std::size_t>(request["pose_id"].toInt());
    std::vector<Value>& emptied = world.state.list("treasure_hunt.emptied");
    if (box >= emptied.size() || emptied[box].toInt() != 0)
        return refusal("The box is empty, apart from a spider who lives there now.");
    // Reaching the threshold is enough: a box at 10 stays shut after 9 hunts and opens after 10.
    // Opening it does not use up hunts.
    if (world.state.number("treasure_hunt.hunts") < world.state.get("treasure_hunt.thresholds")[box].toInt())
        return refusal("The box will open for a better hunter.");
    // Marked before the gift is given, so the box yields only once a week.
    emptied[box] = 1;
    const Value gift = world.state.list("treasure_hunt.boxes")[box];
    gifts::give(world, gift);
    return Value::dictionary({{"actionresult", head(granted)}, {"rs_list", treasuresOf({gift})}});
}

}

const Handlers treasureHuntMessages = {{ExploreCmd::OPEN_DISCOVERY, tell},
                                       {ExploreCmd::DISCOVERY_PROC, hunt<1>},
                                       {ExploreCmd::DISCOVERY_TEN_PROC, hunt<mostAtOnce>},
                                       {ExploreCmd::GET_DIS_AWARD, emptyBox}};

}
