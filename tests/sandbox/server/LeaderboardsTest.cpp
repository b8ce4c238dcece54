/*
 * Checks that the rankings put the player among the others by the values in his state. Each test
 * changes the state and asks for the boards again, since a board is worked out for the request. In
 * a board, user_data is the player's own line and world_data holds the rows, whose columns used
 * here are place (0), name (2) and value (3).
 */
#include "AskedWorld.h"
#include "sandbox/messages/Guild.h"

using namespace engine;
using namespace game;

namespace {

struct LeaderboardsTest : AskedWorld {
    // Boards are numbered from 1 and the list from 0, so board 9 is entry 8.
    Value board(int id) { return ask(NoticeBoardCmd::GET_RANK_INFO)["rank_list"][static_cast<std::size_t>(id - 1)]; }
};

TEST_F(LeaderboardsTest, ThePlayerStandsWhereHeBelongs) {
    struct Case {
        const char* what;
        int board;
        const char* place;
    };
    constexpr Case cases[] = {
        {"levels", 1, "player.level"}, {"the spire", 9, "deeds.highest_floor"}, {"wealth", 10, "player.silver"}};
    for (const auto& [what, id, place] : cases) {
        // With a value of 1 the player is too low for a place. The place is compared as text
        // because a missing value would also turn into the number 0.
        world.state.set(place, 1);
        EXPECT_EQ(json::write(board(id)["user_data"][0]), "0") << what;
        EXPECT_EQ(board(id)["user_data"][1].toInt(), 1) << what;
        const std::size_t rows = board(id)["world_data"].size();
        const Value third = board(id)["world_data"][2];
        // One more than the third row: if that has 500, the player gets 501 and becomes third, and
        // the former third moves to row 3 with place 4. The number of rows stays the same.
        world.state.set(place, third[3].toInt() + 1);
        const Value shown = board(id);
        EXPECT_EQ(shown["user_data"][0].toInt(), 3) << what;
        EXPECT_EQ(shown["world_data"][2][2], world.state.get("player.playerName")) << what;
        EXPECT_EQ(shown["world_data"][3][2], third[2]) << what;
        EXPECT_EQ(shown["world_data"][3][0].toInt(), 4) << what;
        EXPECT_EQ(shown["world_data"].size(), rows) << what;
    }
    const int cards = static_cast<int>(world.state.list("cards").size());
    EXPECT_EQ(board(6)["user_data"][1].toInt(), cards);
    world.state.list("campaign.beaten").clear();
    EXPECT_EQ(board(3)["user_data"][2].toInt(), 0);
}

TEST_F(LeaderboardsTest, ALegionHasItsPlace) {
    // Without a guild the place is 0; after joining this one, the player's line shows its place,
    // the third.
    EXPECT_EQ(board(7)["user_data"][0].toInt(), 0);
    const Value family = world.state.get("guild.families.2");
    sandbox::guild::join(world, family, sandbox::guild::Member);
    EXPECT_EQ(board(7)["user_data"][0].toInt(), 3);
    EXPECT_EQ(board(7)["world_data"][2][2], family["family_name"]);
}

}
