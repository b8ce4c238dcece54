/*
 * Checks the window that tells a player's arena standing, from the server's answer to the texts on
 * the stage. standing() builds that answer with two figures that vary, so a changed text proves
 * that a new answer has arrived. The answer has to be prepared before open() or a tap, since those
 * send the request.
 */
#include "modules/arena/ArenaModule.h"
#include "modules/arenaInfo/ArenaInfoModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

struct ArenaInfoTest : OnlineWorld {
    void open() {
        ModuleManager::openByClass<ArenaInfoModule>(false);
        player.wait(0.5);
    }
    static Value standing(int winRate, int fights) {
        return Value::dictionary({{"point1v1", 1234},
                                  {"point2v2", 87},
                                  {"rank1v1", 42},
                                  {"rank2v2", 310},
                                  {"winRate", winRate},
                                  {"weekTimes", fights},
                                  {"adwardTimes", 1},
                                  {"adwardGold", 100},
                                  {"adwardHui", 5},
                                  {"curHui", 12},
                                  {"deadTimeStr", "Sunday, 24:00"}});
    }
};

TEST_F(ArenaInfoTest, ThePlayerSeesHowHeStands) {
    sandbox.answer(ArenaInfoCmd::ARENA_INFO_CHECK_SPORT, standing(55, 3));
    open();
    player.savePicture("arena-info");
    // Both forms of the count are covered: weekTimes 3 gives "3 fights" and adwardTimes 1 gives "1
    // fight".
    for (const char* text : {"1234", "87", "42", "310", "55", "3 fights", "1 fight", "100", "Sunday, 24:00"})
        EXPECT_TRUE(player.sees(text)) << text;

    sandbox.answer(ArenaInfoCmd::ARENA_INFO_CHECK_SPORT, standing(56, 4));
    player.tap("Check Rank");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("4 fights"));

    sandbox.answer(ArenaInfoCmd::ARENA_INFO_CHECK_SPORT, nullptr);
    ModuleManager::closeAllModule();
    open();
    // One request each for the first opening, the tap on Check Rank and the second opening; the
    // null answer to the last leaves the earlier figures in place.
    EXPECT_EQ(asked(ArenaInfoCmd::ARENA_INFO_CHECK_SPORT), 3u);
    EXPECT_TRUE(player.sees("4 fights")) << "better than nothing";
}

TEST_F(ArenaInfoTest, TheWholeRankingOpensOverTheArena) {
    // The ranking is shown over the arena, whose module therefore has to be registered first.
    ModuleManager::registerModule<ArenaModule>();
    sandbox.answer(ArenaInfoCmd::ARENA_INFO_CHECK_SPORT, standing(55, 3));
    sandbox.answer(
        ArenaCmd::ARENA_RANK_SHOW,
        Value::dictionary({{"rankUnits", Value::array({Value::dictionary({{"rank", 1}, {"userName", "Wenna"}})})}}));
    open();
    player.tap("Ranking");
    ASSERT_TRUE(player.waitFor("Wenna"));
    player.savePicture("arena-info-ranking");
    EXPECT_EQ(asked(ArenaCmd::ARENA_RANK_SHOW), 1u);
    player.tap("close");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Wenna"));
    EXPECT_EQ(ModuleManager::showingFullWindow(), ModuleManager::getViewByName("arena"));
}

}
