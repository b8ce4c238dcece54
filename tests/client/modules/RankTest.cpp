/*
 * Feeds the rank window with boards and standings made up on the spot and checks how the different
 * kinds of board are shown. board() gives the name and the column titles, standing() the rows, and
 * the two are tied together by item_id. RankTest::open() puts both into one scripted answer, which
 * has to be in place before the module opens, because opening is what sends the request.
 */
#include "modules/rank/RankModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

Value board(int id, const char* name, std::vector<Value> titles) {
    return Value::dictionary({{"item_id", id}, {"item_name", name}, {"item_type", Value::array(std::move(titles))}});
}

// Where own is filled, it has three values: the player's rank and the last two columns, without
// his name. {37, 120, 55} means rank 37, then 120 and 55.
Value standing(int id, std::vector<Value> own, std::vector<Value> rows) {
    return Value::dictionary(
        {{"item_id", id}, {"user_data", Value::array(std::move(own))}, {"world_data", Value::array(std::move(rows))}});
}

Value row(std::vector<Value> values) {
    return Value::array(std::move(values));
}

struct RankTest : OnlineWorld {
    RankTest() { loadAtlases({"modulesUI3"}); }
    void open(std::vector<Value> boards, std::vector<Value> standings) {
        sandbox.answer(NoticeBoardCmd::GET_RANK_INFO,
                       Value::dictionary({{"item_list", Value::array(std::move(boards))},
                                          {"rank_list", Value::array(std::move(standings))}}));
        ModuleManager::openByClass<RankModule>();
        player.wait(0.5);
    }
};

TEST_F(RankTest, EveryBoardHasItsOwnRules) {
    std::vector<Value> players;
    // Player 1 gets 90 - 1 = 89 in the last column, the plain "89" that is looked for below.
    for (int i = 1; i <= 12; ++i)
        players.push_back(row({i, 51 + i % 4, "Player " + std::to_string(i), 40 - i, i == 2 ? 0 : 90 - i}));
    const char* const motto = "We hold the northern gate until the last lantern has gone out";
    open({board(1, "Level", {"Rank", "Name", "Level", "Progress"}),
          board(3, "Campaign", {"Rank", "Name", "Stars", "Chapter"}),
          board(7, "Guilds", {"Rank", "Name", "Motto", "Wins"}), board(8, "Records", {"Date", "Winners", "", ""})},
         {standing(1, {0, 12, 0}, players),
          standing(
              3, {37, 120, 55},
              {row({5, 51, "Ann", 52, 0}), row({"Former champion", 52, "Ben", 33, 7}), row({11, 53, "Cid", 54, 3})}),
          standing(7, {3, "Own motto", 8}, {row({1, 0, "Lanterns", motto, 12})}),
          standing(8, {1, 2, 3}, {row({"2026-11-29", 51, "Marigold", 53, "Old Barnaby"})})});
    player.savePicture("rank-level");
    // The share of a level is a plain number, also when it is none.
    EXPECT_TRUE(player.sees("100+"));
    EXPECT_TRUE(player.sees("Progress：<"));
    EXPECT_TRUE(player.sees("89"));
    EXPECT_FALSE(player.sees("89%"));

    player.tap("Campaign");
    player.wait(0.2);
    player.savePicture("rank-campaign");
    EXPECT_TRUE(player.sees("37"));
    EXPECT_TRUE(player.sees("55%"));
    // A value like a class's number makes no second player.
    EXPECT_TRUE(player.sees("52"));
    EXPECT_TRUE(player.sees("54"));
    // Ann's share is 0, and that must not be written out as "0%".
    EXPECT_FALSE(player.sees("0%"));
    EXPECT_TRUE(player.sees("7%"));

    player.tap("Guilds");
    player.wait(0.2);
    player.savePicture("rank-guilds");
    EXPECT_TRUE(player.sees("12%"));
    // Measures on the stage, so the scrolling counts whichever parent of the text does the moving.
    const auto mottoLeft = [this, motto] { return player.find(motto)->boundsIn(&application->stage()).x; };
    const double left = mottoLeft();
    player.swipe({800, 254}, {600, 254});
    player.wait(1);
    EXPECT_LT(mottoLeft(), left - 100);
    EXPECT_GT(mottoLeft(), left - 400) << "the end is as far as it goes";

    player.tap("Records");
    player.wait(0.2);
    player.savePicture("rank-records");
    EXPECT_TRUE(player.sees("Marigold"));
    EXPECT_TRUE(player.sees("Old Barnaby"));
    // A row of this board names two players, each with a class's number before the name. 53 is
    // such a number and must not appear as text.
    EXPECT_FALSE(player.sees("53"));
    EXPECT_FALSE(player.sees("Your Rank"));
    player.tap("Level");
    player.wait(0.2);
    EXPECT_TRUE(player.sees("Your Rank"));
}

TEST_F(RankTest, ShowsWhatThereIsNowEachTime) {
    const auto level = board(1, "Level", {"Rank", "Name", "Level", "Progress"});
    const auto guilds = board(2, "Guilds", {});
    open({level, guilds}, {standing(1, {}, {row({1, 51, "Ann", 30, 2})}), standing(2, {}, {row({})})});
    player.tap("Guilds");
    player.wait(0.2);
    EXPECT_FALSE(player.sees("Ann"));
    player.tap("close");
    // One of them has no standing.
    open({level, guilds}, {standing(1, {}, {row({1, 51, "Ben", 31, 2})})});
    EXPECT_TRUE(player.sees("Ben"));
    EXPECT_FALSE(player.sees("Ann"));
    // Guilds has no standing in the second answer, so after the tap Ben's row is still there.
    player.tap("Guilds");
    player.wait(0.2);
    EXPECT_TRUE(player.sees("Ben"));
    // Two openings make two requests, so the lists of the first opening are not used again.
    EXPECT_EQ(sandbox.received(NoticeBoardCmd::GET_RANK_INFO).size(), 2u);
}

}
