/*
 * Serves the window of events, operations and notices, and the exchange of codes for a letter with
 * garnets. What is listed depends on the player's level, and the badge in the city shows how many
 * listed entries he has not seen. For that just two numbers are compared, the present count and
 * the count at the last visit, so after a change of either countNewEvents has to run to renew the
 * badge.
 */
#include "sandbox/messages/Activities.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Mail.h"
#include "sandbox/messages/Messages.h"

#include <ctime>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

/// What the features' files list by name, each with what it lacks filled up. What leads to a building has the `level`
/// that opens it, and waits for that.
std::vector<Value> entriesOf(const World& world, const char* kind,
                             std::initializer_list<std::pair<std::string_view, Value>> common) {
    std::vector<Value> entries;
    // A kind that is not listed gives no dictionary and so an empty result.
    if (const Dictionary* const named = world.state.get("activities").asDictionary()->get(kind).asDictionary())
        for (const auto& [name, own] : named->fields) {
            // An entry of level 12 is left out at level 11 and appears at 12.
            if (own["level"].toInt() > world.state.number("player.level"))
                continue;
            entries.push_back(Value::dictionary(common));
            // The common fields were laid down first, so that an entry with, say, its own
            // `time_str` overrides the general one.
            for (const auto& [field, value] : own.asDictionary()->fields)
                entries.back().asDictionary()->set(field, value);
        }
    return entries;
}

int countEvents(const World& world) {
    std::size_t count = 0;
    for (const char* const kind : {"events", "operations", "notices"})
        count += entriesOf(world, kind, {}).size();
    return static_cast<int>(count);
}

Value openActivities(World& world, const Value&) {
    // Has to come before countNewEvents, which then finds nothing new and puts the badge at 0.
    world.state.set("activities.seen", countEvents(world));
    countNewEvents(world);
    const auto [begin, end] = periodOfEvents();
    return Value::dictionary(
        {{"actionResult", head(1)},
         {"listVO", Value::array(entriesOf(world, "events", {{"time_str", begin + " - " + end}}))},
         {"oplist", Value::array(entriesOf(world, "operations", {}))},
         {"opdetail", Value::array(entriesOf(world, "notices", {{"stime", begin}, {"etime", end}}))}});
}

Value exchangeCode(World& world, const Value& request) {
    Dictionary* const code = world.state.find("activities.codes", "code", request["activeNum"]);
    if (!code)
        return head(0, "This code opens nothing. It may be a recipe.");
    if (code->get("isUsed").toBool())
        return head(0, "You have been here with this code before.");
    // `code` points into the state, so this marks the stored code and a second try ends at the
    // check above.
    code->set("isUsed", true);
    postLetter(world, {.from = "Events Office",
                       .subject = "Your exchange code",
                       .text = "Somebody has told you. Here you are.",
                       .enclosed = Enclosed::Garnets,
                       .num = code->get("garnets").toInt()});
    return head(1, "The code fits! Look into your mailbox.");
}

}

Period periodOfEvents() {
    // They run for a week.
    constexpr int day = 24 * 60 * 60;
    constexpr const char* date = "%b %d";
    // Six days back and not seven, since both ends belong to the week: an end on Jun 14 goes with
    // a beginning on Jun 08.
    const int end = sunday();
    return {textOf(end - 6 * day, date), textOf(end, date)};
}

int dayOfEvents() {
    // tm_wday counts from Sunday as 0. Monday gives 1 + 7 % 7 = 1, Saturday 1 + 12 % 7 = 6 and
    // Sunday 1 + 6 = 7.
    const std::time_t time = std::time(nullptr);
    // Sunday is the last.
    return 1 + (std::localtime(&time)->tm_wday + 6) % 7;
}

void countNewEvents(World& world) {
    const int count = countEvents(world);
    // States of older versions have seen what the player's level keeps from him.
    const int seen = std::min(count, world.state.number("activities.seen"));
    // The lowered number is stored as well. With 5 seen and 3 listed it becomes 3, the badge shows
    // 0 rather than -2, and a fourth entry will count as new.
    world.state.set("activities.seen", seen);
    world.state.set("player.activity_flag", count - seen);
}

const Handlers activityMessages = {{ActivityCmd::EXCHANGE_ACTIVENUM, exchangeCode},
                                   {ActivityCmd::OPEN_ACTIVITY, openActivities}};

}
