/*
 * Lists the achievements with the player's progress and pays out those that he has reached.
 * Progress is not stored here but worked out anew from the state at each request; what is stored
 * is the list of claimed ids. Both messages rely on flagOf, so the list shows as collectable just
 * what a claim accepts.
 */
#include "sandbox/messages/Campaign.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

// These numbers go out to the client as `award_flag`, so they cannot be renumbered freely.
enum Flag { Reached = 1, Open = 2, Claimed = 3 };

// Each entry of the card list counts once, however many copies it stands for.
int sixStars(World& world) {
    return static_cast<int>(std::ranges::count_if(world.state.list("cards"), [&](const Value& card) {
        return world.row("card", card["cid"].toInt()).leadingInt("lv") == 6;
    }));
}

int progress(World& world, const Value& achievement) {
    // An achievement with a stage is a matter of yes or no, 1 or 0. Without one, `of` names either
    // one of the two card counts below or the path of a number in the state.
    if (const int stage = achievement["stage"].toInt(); stage != 0)
        return hasPassed(world, stage) ? 1 : 0;
    const std::string of = achievement["of"].toText();
    if (of == "cards")
        return static_cast<int>(world.state.list("cards").size());
    return of == "six-star cards" ? sixStars(world) : world.state.number(of);
}

Flag flagOf(World& world, const Value& achievement) {
    // Asked first, because the progress usually still meets the goal after the reward was
    // collected and would read as Reached.
    if (std::ranges::count(world.state.list("achievements.claimed"), achievement["ach_type_id"]) > 0)
        return Claimed;
    return progress(world, achievement) >= achievement["ach_st_data"].toInt() ? Reached : Open;
}

std::string nameOf(World& world, const Value& id) {
    // The first row of the type gives the name; an id without a row gets an empty one.
    for (const XmlElement& row : world.table("achievement").children())
        if (row.leadingInt("ach_type_id") == id.toInt())
            return row.attribute("ach_type_name");
    return {};
}

Value listAchievements(World& world, const Value&) {
    std::vector<Value> entries;
    for (const Value& achievement : world.state.list("achievements.all")) {
        const Value entry = world.fill(achievement);
        entry.asDictionary()->set("ach_type_name", nameOf(world, achievement["ach_id"]));
        entry.asDictionary()->set("ach_my_data", progress(world, achievement));
        entry.asDictionary()->set("award_flag", static_cast<int>(flagOf(world, achievement)));
        entries.push_back(entry);
    }
    return Value::array(std::move(entries));
}

Value claim(World& world, const Value& request) {
    const Value achievement = world.state.find("achievements.all", "ach_type_id", request["ach_id"]);
    if (achievement.isNull() || achievement["ach_quality"] != request["ach_qua"])
        return refusal("Nobody has ever done that.");
    // Turns away both what is still open and what was claimed, so a repeated request is not paid
    // twice.
    if (flagOf(world, achievement) != Reached)
        return refusal("The jury has gone home.");
    const auto give = [&](const char* type, const Value& id, const Value& num) {
        gifts::give(world, Value::dictionary({{"type", type}, {"id", id}, {"num", num}}));
    };
    give("E", 0, achievement["ach_exp"]);
    give("S", 0, achievement["ach_silver"]);
    give("G", 0, achievement["ach_gold"]);
    for (const Value& award : listOf(achievement["award_list"])) {
        // Types 2, 3 and 4 become places 0, 1 and 2 of this array. Any other number makes `at`
        // throw.
        constexpr std::array types = {"card", "item", "H"};
        give(types.at(static_cast<std::size_t>(award["award_type"].toInt() - 2)), award["award_id"],
             award["award_num"]);
    }
    // Must be the same id that flagOf looks for.
    world.state.list("achievements.claimed").push_back(achievement["ach_type_id"]);
    return head(1);
}

}

const Handlers achievementMessages = {{AchievementCmd::GET_ACHIEVE_INFO, listAchievements},
                                      {AchievementCmd::GET_ACHIEVE_REWARD, claim}};

}
