/*
 * Keeps a week of seven flags, one for each day on which the player comes, and hands out a day's
 * gifts while its flag is waiting or missed. `beginLoginDay` moves the week on at most once per
 * date, and `tell` calls it before it lists the gifts. `collect` does not, so it works on the week
 * as it was last begun. The flags, the number of the current day and the gifts are all shared
 * through `login_week` in the state.
 */
#include "sandbox/messages/LoginReward.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>

using namespace engine;
using namespace game;

/// Rewards for seven days of coming. A day that was missed can be made up for; after the seventh a new week begins.
namespace sandbox {

namespace {

constexpr int daysAWeek = 7;
/// In place of the garnets with which the first week ends.
constexpr int laterGarnets = 250;
enum Flag { Collected = 1, Waiting = 2, Missed = 3, Ahead = 4 };

// The reference leads into the state, so whoever writes to a flag through it changes the week
// itself.
std::vector<Value>& flags(World& world) {
    return world.state.list("login_week.flags");
}

}

void beginLoginDay(World& world) {
    const int date = world.state.number("login_week.date");
    if (date == today())
        return;
    world.state.set("login_week.date", today());
    // The first start leaves what the player begins with.
    if (date == 0)
        return;
    // Yesterday's reward, if it was not collected, becomes one to make up for. This has to come
    // before the new day is marked, or that would turn into a missed one as well.
    for (Value& flag : flags(world))
        flag = flag.toInt() == Waiting ? Missed : flag.toInt();
    // The number goes up by one per day of coming, not per day of the calendar: who stays away
    // from day 3 for a week comes back to day 4.
    if (world.state.add("login_week.today", 1) > daysAWeek) {
        world.state.set("login_week.today", 1);
        world.state.set("login_week.isFirst", 0);
        // The lists count from 0, so this is the seventh day's. It relies on an entry of type `G`
        // there, whose amount is overwritten for the later weeks.
        world.state.find("login_week.gifts." + std::to_string(daysAWeek - 1), "type", "G")->set("num", laterGarnets);
        std::ranges::fill(flags(world), Ahead);
    }
    // Comes after the fill, which would otherwise cover the waiting day with `Ahead`.
    flags(world)[static_cast<std::size_t>(world.state.number("login_week.today") - 1)] = Waiting;
    world.state.set("player.login_award_flag", 0);
}

namespace {

Value tell(World& world, const Value&) {
    beginLoginDay(world);
    std::vector<Value> rows;
    for (int day = 1; day <= daysAWeek; ++day)
        for (const Value& gift : world.state.list("login_week.gifts." + std::to_string(day - 1))) {
            const std::string& type = gift["type"].text();
            rows.push_back(Value::dictionary({{"day", day},
                                              {"flag", flags(world)[static_cast<std::size_t>(day - 1)]},
                                              {"type", type == "card"   ? "2"
                                                       : type == "item" ? "3"
                                                                        : type},
                                              {"item_id", gift["id"]},
                                              {"item_num", gift["num"]}}));
        }
    const Value reply = Value::dictionary({{"actionResult", head(granted)},
                                           {"loginAwardVO", Value::array(std::move(rows))},
                                           {"curDay", world.state.get("login_week.today")}});
    reply["actionResult"].asDictionary()->set("cold_time", world.state.get("login_week.isFirst"));
    return reply;
}

/// Goes by the week that the player sees, also after midnight: a new one begins when he looks again.
Value collect(World& world, const Value& request) {
    const int day = request["day"].toInt();
    if (day < 1 || day > daysAWeek)
        return refusal("A week has seven days. People have checked.");
    // A reference, so that the assignment below marks the day in the state and a second request
    // for it is refused.
    Value& flag = flags(world)[static_cast<std::size_t>(day - 1)];
    if (flag.toInt() != Waiting && flag.toInt() != Missed)
        return refusal("There is nothing to collect for that day.");
    flag = Collected;
    gifts::give(world, world.state.list("login_week.gifts." + std::to_string(day - 1)));
    // Making up for an earlier day leaves the city's flag alone, as today's reward may still wait.
    if (day == world.state.number("login_week.today"))
        world.state.set("player.login_award_flag", 1);
    return head(granted, "It is all yours. See you tomorrow!");
}

}

const Handlers loginRewardMessages = {{LoginRawardCmd::LOGIN_AWARD_INFO, tell},
                                      {LoginRawardCmd::LOGIN_AWARD_GIVE, collect}};

}
