/*
 * Plays the server's part in an offer of shadow battles and checks what the player sees and what
 * the client asks in return. A test pushes a list of shadows through the sandbox, lets a moment
 * pass for the window, then taps by visible text. Answers have to be set before the tap that asks
 * for them.
 */
#include "modules/arena/ArenaModule.h"
#include "support/BattleWorld.h"

using namespace game;

namespace {

// Derives the numbers from the id, so that a request shows which field it took: shadow 4 has
// userid 7004, rid 4 and score 80. The tier is a Value because it comes both as a number and as
// text.
Value shadow(int id, const char* name, const Value& tier) {
    return Value::dictionary({{"userid", 7000 + id},
                              {"rid", id},
                              {"nickname", name},
                              {"score", 20 * id},
                              {"aliases", tier},
                              {"career_id", 50 + id},
                              {"sex", id % 2}});
}

/// The arena is not on screen: shadows come wherever the player is.
struct ShadowBattleTest : BattleWorld {
    ShadowBattleTest() : BattleWorld({"modulesUI2"}) { ModuleManager::registerModule<ArenaModule>(); }
    void offer(std::vector<Value> shadows) {
        sandbox.push(ArenaCmd::SHADOW_BATTLE_OPEN, Value::array(std::move(shadows)));
        player.wait(0.2);
    }
    bool isOffered() const { return player.sees("Challenge"); }
};

TEST_F(ShadowBattleTest, ThePlayerHasHalfAMinuteToChoose) {
    offer({});
    EXPECT_FALSE(player.sees("Battle countdown")) << "there would be no way out";
    offer({shadow(1, "Odo", 1), shadow(2, "Wilhelmina the Late", "2"), shadow(3, "Bram", 3)});
    player.savePicture("arena-shadows");
    for (const char* text :
         {"Have a go", "Deathmatch", "Showdown", "Wilhelmina the Late", "Kill+40 points", "30 secs", "select opponent"})
        EXPECT_TRUE(player.sees(text)) << text;
    EXPECT_FALSE(player.sees("close"));

    // Twelve seconds of the first offer are gone, so "30 secs" proves that a new offer starts the
    // countdown again.
    player.wait(12);
    offer({shadow(4, "Ysolde", 9)});
    EXPECT_TRUE(player.sees("30 secs"));
    EXPECT_FALSE(player.sees("select opponent"));
    EXPECT_FALSE(player.sees("Odo"));

    sandbox.answer(ArenaCmd::SHADOW_BATTLE_START, sandbox::head(0, "The shadow has a cold."));
    // The first tap comes about 27 seconds into the half minute and is refused, which leaves the
    // window open. Three more seconds pass the end, so the second tap must send nothing and the
    // count stays at 1.
    player.wait(27);
    player.tap("Challenge");
    EXPECT_TRUE(player.waitFor("The shadow has a cold.", 1));
    player.wait(3);
    player.tap("Challenge");
    player.wait(0.2);
    ASSERT_EQ(asked(ArenaCmd::SHADOW_BATTLE_START), 1u) << "too late for another";
    EXPECT_EQ(last(ArenaCmd::SHADOW_BATTLE_START)["user_id"].toInt(), 7004);
    EXPECT_EQ(last(ArenaCmd::SHADOW_BATTLE_START)["rid"].toInt(), 4);
    player.savePicture("arena-shadow-late");
    EXPECT_TRUE(player.sees("0 secs"));
    // At zero the window is still there; here it is the server's message that takes it away.
    sandbox.push(ArenaCmd::SHADOW_BATTLE_CLOSE, Value::dictionary());
    player.wait(0.2);
    EXPECT_FALSE(isOffered());
}

TEST_F(ShadowBattleTest, TheOfferEndsWithTheFightOrTheLine) {
    sandbox.answer(ArenaCmd::SHADOW_BATTLE_START, sandbox::head(1));
    offer({shadow(1, "Odo", 1)});
    player.tap("Challenge");
    player.wait(0.3);
    EXPECT_FALSE(isOffered());
    EXPECT_TRUE(ModuleManager::getModuleByName("battle")) << "it waits for the fight";

    // The accepted challenge has closed the first offer, so the lost line needs one of its own.
    offer({shadow(1, "Odo", 1)});
    sandbox.disconnect();
    ASSERT_TRUE(player.waitFor("Reconnect"));
    player.tap("Reconnect");
    player.wait(0.5);
    EXPECT_FALSE(isOffered());
}

}
