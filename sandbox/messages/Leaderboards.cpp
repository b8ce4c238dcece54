#include "sandbox/messages/ArenaStanding.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/RankedArena.h"

using namespace engine;

namespace sandbox {

namespace {

/// The boards of the arenas are as the arenas have them. All others stand in `replies/`.
Value tellLeaderboards(World& world, const Value& request) {
    constexpr int rows = 15;
    constexpr int ladder = 4;
    constexpr int encounters = 5;
    const Value reply = world.storedReply("15-2", request);
    const auto insert = [&reply](int id, const Value& board) {
        board.asDictionary()->set("item_id", id);
        // Clients go by the order, which is that of the buttons.
        std::vector<Value>& boards = reply["rank_list"].asArray()->items;
        boards.insert(boards.begin() + id - 1, board);
    };
    insert(ladder, ladderLeaderboard(world, rows));
    insert(encounters, arena::leaderboard(world, rows));
    return reply;
}

}

const Handlers leaderboardMessages = {{"15-2", tellLeaderboards}};

}
