#include "sandbox/Calendar.h"
#include "sandbox/messages/ArenaStanding.h"
#include "sandbox/messages/Guild.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/RankedArena.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

/// By their `item_id`. That of the winners of wars has no line for the player.
enum Board {
    Levels = 1,
    Power = 2,
    Campaign = 3,
    Ladder = 4,
    Encounters = 5,
    Collectors = 6,
    Legions = 7,
    Wars = 8,
    Spire = 9,
    Wealth = 10
};

/// What stands in a board's last two columns.
using Standing = std::pair<Value, Value>;

int percent(int part, std::size_t all) {
    return 100 * part / static_cast<int>(all);
}

/// The farthest stage that was beaten, and the share of all difficulties.
Standing inCampaign(World& world) {
    std::string farthest = "Still at home";
    int beaten = 0;
    std::size_t all = 0;
    for (const XmlElement& stage : world.table("npcInfo").children()) {
        for (const char* const army : {"army1", "army2", "army3"})
            all += stage.has(army) ? 1 : 0;
        if (const Dictionary* const record = world.state.find("campaign.beaten", "stage", stage.leadingInt("id"))) {
            farthest = stage.attribute("name");
            beaten += record->get("level").toInt();
        }
    }
    return {farthest, percent(beaten, all)};
}

Standing inCollectors(World& world) {
    const std::size_t owned = world.state.list("cards").size();
    return {owned, percent(static_cast<int>(owned), world.table("card").children("card").size())};
}

Standing inSpire(World& world) {
    constexpr std::size_t floors = 50;
    const int highest = world.state.number("deeds.highest_floor");
    return {highest, percent(highest, floors)};
}

/// Puts the player where he belongs by this value; who is behind everybody has no rank.
void enter(World& world, const Value& board, const Standing& own, std::size_t column = 3) {
    std::vector<Value>& rows = listOf(board["world_data"]);
    const Value row = Value::array(
        {0, world.state.get("player.career_id"), world.state.get("player.playerName"), own.first, own.second});
    const auto place =
        std::ranges::find_if(rows, [&](const Value& other) { return other[column].toInt() < row[column].toInt(); });
    const int rank = place == rows.end() ? 0 : static_cast<int>(place - rows.begin()) + 1;
    if (rank > 0) {
        rows.insert(place, row);
        rows.pop_back();
        for (std::size_t i = 0; i < rows.size(); ++i)
            listOf(rows[i])[0] = static_cast<int>(i) + 1;
    }
    board.asDictionary()->set("user_data", Value::array({rank, own.first, own.second}));
}

/// The guilds in their order, the strongest first.
Value legionLeaderboard(World& world, std::size_t rows) {
    const Dictionary* const family = guild::own(world);
    std::vector<Value> best;
    Value own = Value::array({0, "You are in no Legion yet.", 0});
    int rank = 0;
    for (const Value& other : world.state.list("guild.families")) {
        const int wins = std::max(0, 76 - 2 * ++rank);
        if (best.size() < rows)
            best.push_back(Value::array({rank, 0, other["family_name"], other["outside_desc"], wins}));
        if (other.asDictionary() == family)
            own = Value::array({rank, other["outside_desc"], wins});
    }
    return Value::dictionary({{"user_data", own}, {"world_data", Value::array(std::move(best))}});
}

/// Each row is the war of a past Sunday, the latest first.
void date(const Value& board) {
    constexpr int week = 7 * 24 * 60 * 60;
    int day = sunday();
    for (const Value& row : listOf(board["world_data"]))
        listOf(row)[0] = textOf(day -= week, "%Y-%m-%d");
}

/// The boards of arenas and guilds are as those have them. The others' rows stand in `replies/`, without the player.
Value tellLeaderboards(World& world, const Value& request) {
    constexpr int rows = 15;
    const Value reply = world.storedReply(NoticeBoardCmd::GET_RANK_INFO, request);
    std::vector<Value>& boards = listOf(reply["rank_list"]);
    const auto insert = [&boards](int id, const Value& board) {
        board.asDictionary()->set("item_id", id);
        // Clients go by the order, which is that of the buttons.
        boards.insert(boards.begin() + id - 1, board);
    };
    const Value ladder = ladderLeaderboard(world, rows);
    insert(Ladder, ladder);
    insert(Encounters, arena::leaderboard(world, rows));
    insert(Legions, legionLeaderboard(world, rows));

    const Value& power = ladder["user_data"][1];
    const auto board = [&boards](Board id) { return boards.at(static_cast<std::size_t>(id - 1)); };
    enter(world, board(Levels), {world.state.get("player.level"), power});
    enter(world, board(Power), {power, ladder["user_data"][2]});
    enter(world, board(Campaign), inCampaign(world), 4);
    enter(world, board(Collectors), inCollectors(world));
    date(board(Wars));
    enter(world, board(Spire), inSpire(world));
    enter(world, board(Wealth), {world.state.get("player.silver"), 0});
    return reply;
}

}

const Handlers leaderboardMessages = {{NoticeBoardCmd::GET_RANK_INFO, tellLeaderboards}};

}
