/*
 * Adds up what the player does and pays event prizes for it by post. Other features report through
 * deeds::add, which raises the running total and then walks the event tallies; a tally pays at
 * once or leaves that to deeds::renew on a later day. A tier's status of 1 marks it as paid until
 * renew clears it. The tell handlers send a tally as it stands and count nothing.
 */
#include "sandbox/messages/Deeds.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Activities.h"
#include "sandbox/messages/Elixir.h"
#include "sandbox/messages/Mail.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/TokenRanking.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

const std::vector<Dictionary::Field>& all(const World& world) {
    return world.state.get("activities.tallies").asDictionary()->fields;
}

/// Garnets, or victories.
const char* amountOf(const Value& tally) {
    // A tally of victories must carry daywin even at zero, because the presence of the field
    // decides what is counted.
    return tally["daywin"].isNull() ? "pay_gold" : "daywin";
}

int goalOf(const Value& tier) {
    return tier[tier["need"].isNull() ? "gold" : "need"].toInt();
}

Letter letterWith(const Value& award) {
    const std::string type = award["type"].toText();
    const int num = award["num"].toInt();
    if (type == "card")
        return {.enclosed = Enclosed::Card, .num = num, .id = award["cid"].toInt()};
    if (type == "pet")
        return {.enclosed = Enclosed::Pet, .num = num, .id = award["pet_id"].toInt()};
    if (type == "item")
        return {.enclosed = Enclosed::Item, .num = num, .id = award["item_id"].toInt()};
    // Any type not tested above ends up as silver.
    return {.enclosed = type == "G"   ? Enclosed::Garnets
                        : type == "M" ? Enclosed::Medals
                                      : Enclosed::Silver,
            .num = num};
}

void pay(World& world, const Value& tally, const Value& tier) {
    if (tier["status"].toInt() == 1)
        return;
    // Marked before the letters go out, so that the check above stops a second payment. Each award
    // gets a letter of its own.
    tier.asDictionary()->set("status", 1);
    for (const Value& award : listOf(tier["listinfo"])) {
        Letter letter = letterWith(award);
        letter.from = "Events Office";
        letter.subject = tally["name"].toText();
        letter.text = "You have earned this. The office has checked twice.";
        postLetter(world, letter);
    }
}

void payReached(World& world, const Value& tally) {
    // Walks all tiers, since one step can pass several goals: an amount that jumps from 0 to 600
    // pays both 100 and 500.
    for (const Value& tier : listOf(tally["reward"]))
        if (tally[amountOf(tally)].toInt() >= goalOf(tier))
            pay(world, tally, tier);
}

/// Only the first recharge of a day counts, for the gift of that day.
void addFirst(World& world, const Value& tally, int amount) {
    if (tally["isDone"].toBool())
        return;
    // Set before the amount is compared, so a first recharge below the goal still uses up the day.
    tally.asDictionary()->set("isDone", true);
    for (const Value& gift : listOf(tally["reward"]))
        if (gift["day"] == tally["cur_day"] && amount >= goalOf(gift))
            pay(world, tally, gift);
}

template <int command>
Value tell(World& world, const Value&) {
    // The key ends in the command number: tell<31> reads "24-31". A tally must exist under it,
    // because its fields are read without a check.
    const Value& tally = world.state.get("activities.tallies")["24-" + std::to_string(command)];
    const auto [begin, end] = periodOfEvents();
    const Value reply = Value::dictionary({{"actionResult", head(1)}, {"stime", begin}, {"etime", end}});
    for (const auto& [name, value] : tally.asDictionary()->fields)
        reply.asDictionary()->set(name, value);
    return reply;
}

}

void deeds::renew(World& world) {
    countTokens(world);
    if (!isNewDay(world.state, "activities.day"))
        return;
    beginElixirWeek(world);
    // Asked once before the loop, so that all weekly tallies get the same answer.
    const bool isNextWeek = sandbox::isNextWeek(world.state, "activities.week");
    for (const auto& [message, tally] : all(world)) {
        if (!tally["isDaily"].toBool() && !isNextWeek)
            continue;
        // Has to come before the reset below, which clears both the amount and the marks that
        // payReached goes by.
        if (tally["paysNextDay"].toBool())
            payReached(world, tally);
        tally.asDictionary()->set(amountOf(tally), 0);
        tally.asDictionary()->set("isDone", false);
        for (const Value& tier : listOf(tally["reward"]))
            tier.asDictionary()->set("status", 0);
        if (!tally["cur_day"].isNull())
            tally.asDictionary()->set("cur_day", dayOfEvents());
    }
}

void deeds::add(World& world, const std::string& deed, int times) {
    if (times <= 0)
        return;
    world.state.add("deeds." + deed, times);
    for (const auto& [message, tally] : all(world)) {
        // A tier that names a deed itself pays as soon as that deed happens, whatever the amount
        // of its tally.
        for (const Value& tier : listOf(tally["reward"]))
            if (tier["counts"].text() == deed)
                pay(world, tally, tier);
        if (tally["counts"].text() != deed)
            continue;
        // Tallies with a current day look at single amounts and keep no sum.
        if (!tally["cur_day"].isNull()) {
            addFirst(world, tally, times);
            continue;
        }
        tally.asDictionary()->set(amountOf(tally), tally[amountOf(tally)].toInt() + times);
        if (!tally["paysNextDay"].toBool())
            payReached(world, tally);
    }
}

const Handlers tallyMessages = {{OperatingActivitiesCmd::GET_OPEN_AC, tell<31>},
                                {OperatingActivitiesCmd::GET_OPER_AC_DAYPAY, tell<32>},
                                {OperatingActivitiesCmd::GET_DAY_FIRST_PAY, tell<33>},
                                {AdventureCmd::GET_OPEN_AC, tell<34>},
                                {AmassRechargeCmd::GET_DAY_PAY_GOLD, tell<35>},
                                {OperatingActivitiesCmd::GET_ACC_DAYCONSUME_GOLD, tell<36>},
                                {AmassRechargeCmd::GET_DAY_CONSUME_GOLD_TOMORROW, tell<37>},
                                {OperatingActivitiesCmd::GET_ORDER_SPORT_WIN, tell<38>},
                                {OperatingActivitiesCmd::GET_SPORT_WIN, tell<39>},
                                {AdventureCmd::GET_DAY_FUBEN_PASS, tell<40>}};

}
