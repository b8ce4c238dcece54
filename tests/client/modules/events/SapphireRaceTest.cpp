/*
 * Follows the sapphire race from its notice through digging, cancelling and ambush to the cache.
 * Tests steer it by writing the server's state, chiefly when the race begins and when a dig ends,
 * and by calling beat() where the client should notice at once. openRace() leads to the point
 * where Begin can be tapped, and begin() starts a dig. Results are read from the screen, from the
 * server's count of sapphires and from the number of requests sent.
 */
#include "modules/cardSet/CardSetModule.h"
#include "modules/onlineActivity/OnlineActivityModule.h"
#include "modules/scene/SceneModule.h"
#include "support/BattleWorld.h"

using namespace game;
using sandbox::Fault;

namespace {

struct SapphireRaceTest : BattleWorld {
    SapphireRaceTest()
        : BattleWorld({"modulesUI3", "modulesUI4", "guide"}, {{"CardSet", &ModuleManager::create<CardSetModule>}}) {
        ModuleManager::registerModule<SceneModule>();
        ModuleManager::registerModule<CardSetModule>();
        player.wait(0.5);
    }
    void open() {
        ModuleManager::openByClass<OnlineActivityModule>(false);
        player.wait(0.5);
    }
    /// A race has begun a moment ago.
    void openRace() {
        // A second in the past means that the race is already running; a value of 1, as some tests
        // set it, lies so far back that the race is over.
        state("begins", static_cast<int>(std::time(nullptr)) - 1);
        open();
        ASSERT_TRUE(player.waitFor("Begin"));
    }
    void state(const char* name, int value) { sandbox.state().set(std::string("sapphire_race.") + name, value); }
    int state(const char* name) { return sandbox.state().get(std::string("sapphire_race.") + name).toInt(); }
    int sapphires() { return sandbox.state().get("player.gold_ticket").toInt(); }
    void begin() {
        player.tap("Begin");
        player.wait(0.4);
    }
    /// The server's clock is the real one, however long a test takes.
    void letDigLast() { state("digUntil", static_cast<int>(std::time(nullptr)) + 3600); }
    // One second after the start of 1970 is past on any real clock, so the dig counts as finished.
    void letDigEnd() { state("digUntil", 1); }
};

TEST_F(SapphireRaceTest, TheNoticeCountsDownToTheRace) {
    open();
    player.savePicture("race-notice");
    EXPECT_TRUE(player.sees("until event begins"));
    EXPECT_TRUE(player.sees("Daily around the clock"));
    // The window stays open while the race starts, so the notice must give way to the race without
    // being reopened.
    state("begins", static_cast<int>(std::time(nullptr)) - 1);
    beat();
    EXPECT_TRUE(player.waitFor("Begin")) << "the player need not do anything";
    player.wait(3);
    player.savePicture("race");
    state("begins", 1);
    beat();
    EXPECT_TRUE(player.sees("Sapphire War has ended!"));
    EXPECT_TRUE(player.waitFor("until event begins"));
}

TEST_F(SapphireRaceTest, ADigBringsItsCacheOnce) {
    openRace();
    const int before = sapphires();
    const int cache = state("cache");
    begin();
    EXPECT_TRUE(player.sees("Cancel"));
    // A tap on another tab during a dig is answered with a notice instead of a change of page.
    player.tap("Sapphire");
    EXPECT_TRUE(player.sees("Digging now, you can not quit"));
    player.wait(2);
    player.savePicture("race-dig");
    letDigEnd();
    // The server has finished, but the client still plays its own dig to the end before it shows
    // the cache.
    player.wait(9);
    EXPECT_TRUE(player.sees("You have received"));
    EXPECT_TRUE(player.sees("×" + std::to_string(cache)));
    EXPECT_EQ(sapphires(), before + cache);
    player.tapAt(20, 20);
    player.wait(1);
    EXPECT_FALSE(player.sees("You have received"));
    EXPECT_TRUE(player.sees("Begin"));
}

TEST_F(SapphireRaceTest, TheLastDigOfARaceIsToldToo) {
    openRace();
    const int cache = state("cache");
    begin();
    // The dig has to outlast the race, so its end is moved an hour ahead before the race is
    // closed.
    letDigLast();
    state("begins", 1);
    beat();
    EXPECT_TRUE(player.waitFor("until event begins"));
    // Longer than the dig takes on screen: the client's own countdown must not announce a cache
    // that the server has not paid.
    player.wait(11);
    EXPECT_FALSE(player.sees("You have received")) << "only the sapphires themselves tell that there are any";
    letDigEnd();
    beat();
    EXPECT_TRUE(player.waitFor("You have received", 5));
    EXPECT_TRUE(player.sees("×" + std::to_string(cache)));
}

TEST_F(SapphireRaceTest, WhoLeavesADigGetsNothing) {
    openRace();
    const int before = sapphires();
    begin();
    player.tap("close");
    player.wait(0.3);
    // Closing during a dig asks first. Cancel in that question keeps the dig, OK leaves it.
    player.tap("Cancel");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Cancel")) << "the dig goes on";
    player.tap("close");
    player.wait(0.3);
    player.tap("OK");
    player.wait(0.5);
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    // Beginning and cancelling send the same command, so two requests mean one of each.
    EXPECT_EQ(asked(OnlineActivityCmd::BEGAN_TO_DIG), 2u);
    player.wait(12);
    EXPECT_FALSE(player.sees("You have received"));
    EXPECT_EQ(sapphires(), before);

    openRace();
    sandbox.misbehave(OnlineActivityCmd::BEGAN_TO_DIG, Fault::Refuse);
    begin();
    EXPECT_TRUE(player.sees("Begin")) << "nothing changes before the server agrees";
}

TEST_F(SapphireRaceTest, ADigThatIsBeingCancelledPromisesNothing) {
    openRace();
    begin();
    player.wait(1.5);
    // The fault is set after begin() so that it holds back the answer to the cancelling, not to
    // the start.
    sandbox.misbehave(OnlineActivityCmd::BEGAN_TO_DIG, Fault::Late);
    player.tap("Cancel");
    player.wait(10);
    EXPECT_FALSE(player.sees("You have received"));
    EXPECT_TRUE(player.sees("Begin"));
}

TEST_F(SapphireRaceTest, NobodyCancelsInTheLastSeconds) {
    openRace();
    begin();
    // With the server's end an hour away, the dig cannot finish there; what stops the cancelling
    // after 7 seconds is the client's own count.
    letDigLast();
    player.wait(7);
    player.tap("Cancel");
    player.wait(0.5);
    player.tap("close");
    player.wait(0.3);
    player.tap("OK");
    player.wait(0.5);
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    // The command toggles: had the server finished already, a late cancel would start a new dig.
    // So the count stays at the one from begin(), even though the window closes.
    EXPECT_EQ(asked(OnlineActivityCmd::BEGAN_TO_DIG), 1u) << "it would begin another dig";
}

TEST_F(SapphireRaceTest, AnAmbushIsFoughtForTheCache) {
    openRace();
    // Set before Begin, since this is the dig that has to lead to the fight.
    state("digs", 2);
    const int before = sapphires();
    const int cache = state("cache");
    begin();
    state("digUntil", static_cast<int>(std::time(nullptr)) + 3);
    beat();
    // A fatal failure inside a helper leaves only that helper; the macro ends the test as well, so
    // nothing is tapped in a fight that never came.
    ASSERT_NO_FATAL_FAILURE(waitForFight());
    player.tap("manualOrAuto");
    ASSERT_TRUE(player.waitFor("Reward", 300));
    player.wait(1);
    player.savePicture("race-ambush");
    player.tap("OK");
    player.wait(1);
    EXPECT_TRUE(player.waitFor("Begin"));
    // The fight runs by itself and may be won or lost, so the cache is paid in full or not at all,
    // never in part.
    EXPECT_TRUE(sapphires() == before + cache || sapphires() == before);
}

TEST_F(SapphireRaceTest, NobodyIsLockedInWithoutAnAnswer) {
    sandbox.misbehave(OnlineActivityCmd::OPEN_ONLINE_ACTIVITY, Fault::Refuse);
    open();
    player.wait(2);
    player.tap("close");
    player.wait(0.3);
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);

    // The notice says that a race is on, and the race that there is none.
    sandbox.answer(OnlineActivityCmd::OPEN_ONLINE_ACTIVITY,
                   Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}, {"msg", ""}})},
                                      {"activityVO", Value::dictionary({{"flag", 1}, {"type", 1001}})},
                                      {"listVO", Value::array()}}));
    sandbox.answer(OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE,
                   Value::dictionary({{"bulePoint", 0}, {"leftTimes", 0}, {"readyTime", 0}}));
    // Clears the requests of the refused opening, so the counts below belong to this one alone.
    sandbox.forgetReceived();
    open();
    player.wait(2);
    // The contradiction is followed once: notice, race, and notice again. A second race request
    // would mean that the two send each other round in a circle.
    EXPECT_EQ(asked(OnlineActivityCmd::OPEN_ONLINE_ACTIVITY), 2u);
    EXPECT_EQ(asked(OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE), 1u);
    EXPECT_TRUE(player.sees("Duration:"));
}

}
