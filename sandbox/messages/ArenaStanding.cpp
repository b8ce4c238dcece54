/*
 * Keeps the arena's books: rounds per day and week, the share of fights won, and the ranking.
 * roundsLeft and countRound both call turnPages first, so an old span is closed before its counter
 * is read or raised. ranking puts the player among the stored opponents anew on each call, and
 * rank, the leaderboard and the client's list are all made from it. Nothing about places is
 * stored, so they follow any change in points at once.
 */
#include "sandbox/messages/ArenaStanding.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Mail.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <ranges>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

using namespace arena;

/// The counters of a day and of a week begin anew with it.
void turnPages(World& world) {
    // The day ends at midnight, the week on Monday at four.
    constexpr int monday = 1;
    for (const auto& [span, end] : {std::pair("arena.today", next(0)), {"arena.this_week", next(4, monday)}}) {
        const std::string path = span;
        // The stored end equals the coming one for as long as the span lasts. When it has passed,
        // next gives a later time, and the difference is the sign to start over.
        if (world.state.number(path + ".end") == end)
            continue;
        // A fresh state has a week behind it.
        if (!world.state.get(path + ".end").isNull())
            world.state.set(path + ".rounds", 0);
        // Stored on the first visit too, or the span would look new on each call.
        world.state.set(path + ".end", end);
    }
}

// In whole per cent, rounded down: 2 of 3 gives 66. Before the first fight the divisor is 1, and
// the rate 0.
int winRate(World& world) {
    return 100 * world.state.number("arena.wins") / std::max(1, world.state.number("arena.fights"));
}

/// Everybody with points, the player among them, the best first.
std::vector<Value> ranking(World& world, Size size) {
    // A copy, so that the player is not added to the stored opponents.
    std::vector<Value> all = world.state.list("arena.players");
    all.push_back(world.fill(Value::dictionary({{"userId", "$player.id"},
                                                {"userName", "$player.playerName"},
                                                {"career", "$player.career_id"},
                                                {"point1v1", "$arena.point1v1"},
                                                {"point2v2", "$arena.point2v2"},
                                                {"winRate", winRate(world)},
                                                {"power", 120 * world.state.number("player.level")}})));
    const auto points = [name = pointsOf(size)](const Value& one) { return one[name].toInt(); };
    // Whoever has no points is not ranked, the player included; that is how rank comes to return
    // 0.
    std::erase_if(all, [&](const Value& one) { return points(one) <= 0; });
    // Stable, and the player was added last, so he stands behind others with equal points: with 40
    // points next to two others with 40, he is the third of them.
    std::ranges::stable_sort(all, std::greater(), points);
    return all;
}

Value tellRanking(World& world, const Value& request) {
    // Any type other than TwoAgainstTwo gets the ranking for single fights.
    const Size size = request["type"].toInt() == TwoAgainstTwo ? TwoAgainstTwo : OneAgainstOne;
    std::vector<Value> rows;
    // Places are counted from the rows made so far. The list for double fights sends 0 for
    // point1v1, while point2v2 is filled in both.
    for (const Value& one : ranking(world, size))
        rows.push_back(Value::dictionary({{"rank", static_cast<int>(rows.size()) + 1},
                                          {"userName", one["userName"]},
                                          {"careerId", one["career"]},
                                          {"point1v1", size == OneAgainstOne ? one["point1v1"] : Value(0)},
                                          {"point2v2", one["point2v2"]},
                                          {"winRate", one["winRate"]},
                                          {"power", one["power"]}}));
    return Value::dictionary({{"myRank", rank(world, size)},
                              {"myScore", world.state.get("arena." + pointsOf(size))},
                              {"rankType", static_cast<int>(size)},
                              {"serverId", 0},
                              {"updateTime", today()},
                              {"rankUnits", Value::array(std::move(rows))}});
}

Value tellStanding(World& world, const Value&) {
    // Asked before the reply is filled, because it may start a new week. Otherwise weekTimes could
    // still show last week's rounds.
    const int left = roundsLeft(world, "this_week");
    return world.fill(Value::dictionary({{"point1v1", "$arena.point1v1"},
                                         {"point2v2", "$arena.point2v2"},
                                         {"rank1v1", rank(world, OneAgainstOne)},
                                         {"rank2v2", rank(world, TwoAgainstTwo)},
                                         {"winRate", winRate(world)},
                                         {"weekTimes", "$arena.this_week.rounds"},
                                         {"adwardTimes", left},
                                         {"adwardGold", "$arena.this_week.gold"},
                                         {"adwardHui", "$arena.this_week.medal"},
                                         {"curHui", "$player.medal"},
                                         {"deadTimeStr", "Monday, 04:00"}}));
}

}

// The same name is used for a field of an opponent and, after "arena.", for the player's own
// points in the state.
std::string arena::pointsOf(Size size) {
    return size == TwoAgainstTwo ? "point2v2" : "point1v1";
}

// Counted from 1; 0 means that the player has no points and is not in the list. Each call builds
// and sorts the whole ranking.
int arena::rank(World& world, Size size) {
    const std::vector<Value> all = ranking(world, size);
    const auto own =
        std::ranges::find(all, world.state.get("player.id"), [](const Value& one) { return one["userId"]; });
    return own == all.end() ? 0 : static_cast<int>(own - all.begin()) + 1;
}

// Rows here are plain arrays, so the order of the values is their meaning: place, career, name,
// points, win rate. The player's own line comes separately, even if he is not among the first.
Value arena::leaderboard(World& world, std::size_t most) {
    std::vector<Value> rows;
    for (const Value& one : ranking(world, OneAgainstOne) | std::views::take(most))
        rows.push_back(Value::array(
            {static_cast<int>(rows.size()) + 1, one["career"], one["userName"], one["point1v1"], one["winRate"]}));
    return Value::dictionary(
        {{"user_data", Value::array({rank(world, OneAgainstOne), world.state.get("arena.point1v1"), winRate(world)})},
         {"world_data", Value::array(std::move(rows))}});
}

// The span is the part of the state's path after "arena.", such as "today" or "this_week". Rounds
// beyond those needed do not make it negative.
int arena::roundsLeft(World& world, const std::string& span) {
    turnPages(world);
    const std::string path = "arena." + span;
    return std::max(0, world.state.number(path + ".needed") - world.state.number(path + ".rounds"));
}

// Counts a round for day and week at once and returns the news about prizes, or an empty text.
std::string arena::countRound(World& world, bool hasWon) {
    // First, so that a round finished after midnight counts for the new day and is not wiped with
    // the old one.
    turnPages(world);
    world.state.add("arena.fights", 1);
    world.state.add("arena.wins", hasWon ? 1 : 0);
    int garnets = 0;
    int medals = 0;
    for (const std::string path : {"arena.today", "arena.this_week"}) {
        // Equality pays the prize exactly once per span: with 10 needed, the tenth round pays, and
        // the eleventh does not. A round that completes both day and week adds up both prizes.
        if (world.state.add(path + ".rounds", 1) != world.state.number(path + ".needed"))
            continue;
        garnets += world.state.number(path + ".gold");
        medals += world.state.number(path + ".medal");
    }
    if (garnets + medals == 0)
        return {};
    for (const auto& [kind, num] : {std::pair(Enclosed::Garnets, garnets), {Enclosed::Medals, medals}})
        postLetter(world, {.from = "Arena Office",
                           .subject = "Ordeal Arena",
                           .text = "For your rounds. The sand sends its regards.",
                           .enclosed = kind,
                           .num = num});
    return "The arena sends you " + std::to_string(garnets) + " garnets and " + std::to_string(medals) + " medals.";
}

const Handlers arenaStandingMessages = {{ArenaInfoCmd::ARENA_INFO_CHECK_SPORT, tellStanding},
                                        {ArenaCmd::ARENA_RANK_SHOW, tellRanking}};

}
