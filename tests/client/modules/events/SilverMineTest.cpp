/*
 * Mines silver for garnets with the ten-fold and the single button and compares the server's purse
 * before and after. mine() expects a reward message each time and taps it away, so a tap that
 * should fail must not go through it.
 */
#include "modules/amining/AminingModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

struct SilverMineTest : OnlineWorld {
    int owned(const char* what) { return sandbox.state().get(std::string("player.") + what).toInt(); }
    void mine(const char* button) {
        player.tap(button);
        player.wait(0.5);
        EXPECT_TRUE(player.sees("You have received"));
        player.tapAt(100, 100);
        player.wait(0.3);
    }
};

TEST_F(SilverMineTest, GarnetsBecomeSilverAndStars) {
    ModuleManager::openByClass<AminingModule>();
    player.wait(0.5);
    player.savePicture("silvermine");
    const int gold = owned("gold");
    const int silver = owned("silver");

    mine("tenMineEvent");
    EXPECT_EQ(owned("gold"), gold - 45);
    EXPECT_EQ(owned("silver"), silver + 64000);
    EXPECT_EQ(DataManager::userData->collection_type, 1) << "the city's button is about mining once";
    EXPECT_TRUE(player.sees("110%")) << "the miners of the race get more the next time";

    sandbox.state().set("player.gold", 4);
    player.tap("mineEvent");
    player.wait(0.5);
    EXPECT_EQ(owned("gold"), 4);
    player.wait(2);
    sandbox.state().set("player.gold", 5);
    // Still only the ten-fold request: with 4 garnets the tap sent nothing, while 5 are just
    // enough for the single mining below.
    ASSERT_EQ(asked(SilverMinCmd::MINE_COLLECTION), 1u);
    mine("mineEvent");
    EXPECT_EQ(DataManager::userData->collection_type, 0);
}

}
