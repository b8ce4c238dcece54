/*
 * Answers the client's three elixir messages and carries the event from one week to the next. Each
 * handler first calls beginElixirWeek, so that a change of week is settled before anything is read
 * or paid. The state holds the phase, the marks whose boxes are claimed, the day of the last
 * payout and a snapshot of the player's vip_point. Drops, box flags and daily garnets are not
 * stored but worked out from these and the midasTouch table when they are needed.
 */
#include "sandbox/messages/Elixir.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Mail.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// The golden elixir: a drop for each garnet recharged. While `mtype` is 1 it gathers; with any other value it pays,
/// for a week.
namespace sandbox {

namespace {

constexpr int gathering = 1;
constexpr int paying = 0;
constexpr int days = 7;
enum Flag { Ahead = 0, Waiting = 1, Claimed = 2 };

// Adds what vip_point has gained since the snapshot in elixir.recharged to the stored drops. With
// 0 stored, a snapshot of 200 and 500 points now, it gives 300.
int drops(World& world) {
    return world.state.number("elixir.drops") + world.state.number("player.vip_point") -
           world.state.number("elixir.recharged");
}

std::vector<Value>& claimed(World& world) {
    return world.state.list("elixir.claimed");
}

// Claimed is tested first, so a box that was taken stays so whatever the drops are. An unclaimed
// mark of 300 is Waiting at 300 drops and Ahead at 299.
Value awardOf(World& world, const XmlElement& tier) {
    const int needed = tier.leadingInt("gold");
    const bool isClaimed = std::ranges::find(claimed(world), Value(needed)) != claimed(world).end();
    return Value::dictionary({{"gold_num", needed},
                              {"gold_reward", tier.leadingInt("goldReward")},
                              {"card_id", tier.leadingInt("card_id")},
                              {"card_num", tier.leadingInt("card_num")},
                              {"flag", isClaimed                ? Claimed
                                       : drops(world) >= needed ? Waiting
                                                                : Ahead}});
}

/// What the best mark that was reached brings each day; 0 when none was.
int garnetsADay(World& world) {
    int garnets = 0;
    // Later rows overwrite earlier ones, so this finds the best mark only while the table lists
    // its marks in rising order.
    for (const XmlElement& tier : world.table("midasTouch").children())
        if (drops(world) >= tier.leadingInt("gold"))
            garnets = tier.leadingInt("goldReward");
    return garnets;
}

/// Nobody sees the boxes while the elixir pays, and after that there are new ones.
void postBoxes(World& world) {
    for (const XmlElement& tier : world.table("midasTouch").children()) {
        const Value award = awardOf(world, tier);
        if (award["flag"].toInt() != Waiting)
            continue;
        // The letter takes the box's place, so the mark counts as claimed from here on. Otherwise
        // the next change of week would post the same box again.
        claimed(world).push_back(award["gold_num"]);
        postLetter(world, {.from = "Events Office",
                           .subject = "Golden Elixir",
                           .text = "You have left a box with us. It has been talking.",
                           .enclosed = Enclosed::Card,
                           .num = award["card_num"].toInt(),
                           .id = award["card_id"].toInt()});
    }
}

Value tell(World& world, const Value&) {
    beginElixirWeek(world);
    std::vector<Value> awards;
    for (const XmlElement& tier : world.table("midasTouch").children())
        awards.push_back(awardOf(world, tier));
    const Value elixir = Value::dictionary({{"gold", drops(world)},
                                            {"day", days},
                                            {"award_type", world.state.number("elixir.day") != today() ? 1 : 0},
                                            {"mtype", world.state.get("elixir.mtype")},
                                            {"awardList", Value::array(std::move(awards))}});
    return Value::dictionary({{"actionResult", head(granted)}, {"midasTouchVO", elixir}});
}

Value claimCards(World& world, const Value& request) {
    beginElixirWeek(world);
    for (const XmlElement& tier : world.table("midasTouch").children()) {
        const Value award = awardOf(world, tier);
        // A box that is claimed or not yet reached is passed over like a wrong number, and all
        // three end in the same refusal.
        if (!award["gold_num"].looselyEquals(request["gold_num"]) || award["flag"].toInt() != Waiting)
            continue;
        claimed(world).push_back(award["gold_num"]);
        world.addCard(award["card_id"].toInt(), award["card_num"].toInt());
        return head(granted, "The box was full of cards, and one very surprised alchemist.");
    }
    return refusal("That box stays closed.");
}

Value collect(World& world, const Value&) {
    beginElixirWeek(world);
    if (world.state.number("elixir.mtype") == gathering || world.state.number("elixir.day") == today())
        return refusal("The elixir is resting.");
    const int garnets = garnetsADay(world);
    // Remembering the day is what limits the payout to one a day; tell derives award_type from the
    // same value.
    world.state.set("elixir.day", today());
    gifts::give(world, Value::dictionary({{"type", "G"}, {"num", garnets}}));
    const Value reply = head(granted);
    // The head's gold field holds what was spent, as in the forge's reply, so garnets received go
    // in as a negative number.
    reply.asDictionary()->set("gold", -garnets);
    return reply;
}

}

void beginElixirWeek(World& world) {
    if (!isNextWeek(world.state, "elixir.week"))
        return;
    // Has to come before the reset below, which wipes the drops and claims that decide which boxes
    // are still waiting.
    postBoxes(world);
    // Who has too little for any garnets goes on gathering.
    if (world.state.number("elixir.mtype") == gathering)
        return world.state.set("elixir.mtype", garnetsADay(world) > 0 ? paying : gathering);
    world.state.set("elixir.mtype", gathering);
    world.state.set("elixir.drops", 0);
    // With the stored drops at 0 and a fresh snapshot, drops() starts again from 0. The step from
    // gathering to paying skips this, because the daily garnets depend on the drops gathered.
    world.state.set("elixir.recharged", world.state.get("player.vip_point"));
    claimed(world).clear();
}

const Handlers elixirMessages = {{MidasTouchCmd::OPEN_MIDAS_TOUCH, tell},
                                 {MidasTouchCmd::AWARD_MIDAS_TOUCH, collect},
                                 {MidasTouchCmd::MIDAS_TOUCH_CARD, claimCards}};

}
