/*
 * Plays through the sky city against the sandbox server: entering and giving up a force, fighting,
 * buying revives, raiding and waiting for new tries. Tests write the wanted situation into the
 * server's state and then open the window, so the window meets it the way it would meet a real
 * answer. Where the timing or the failure of an answer matters, a fault or a prepared answer is
 * set before the tap that sends the request. Results are read from the screen, from the server's
 * state and from the number of requests.
 */
#include "data/FeatureLinks.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/skyCity/SkyCityModule.h"
#include "support/BattleWorld.h"

using namespace game;

namespace {

using sandbox::Fault;

/// Two forces are beaten, the first one is mastered. There are two free tries.
struct SkyCityTest : BattleWorld {
    // The card set module is both known to the registry and registered before a test begins.
    SkyCityTest()
        : BattleWorld({"guide", "modulesUI3", "worldMap"}, {{"CardSet", &ModuleManager::create<CardSetModule>}}) {
        ModuleManager::registerModule<CardSetModule>();
    }

    void open() {
        sky = ModuleManager::openByClass<SkyCityModule>(false);
        player.wait(1);
    }
    // Closes the windows before it changes the force, so that the window is opened anew on the new
    // state. Force 1001 is the one shown as L1, and 1002 is L2.
    void enter(int force) {
        ModuleManager::closeAllModule();
        sandbox.state().set("sky_city.force", force);
        open();
    }
    /// The question whether to buy one is open then.
    void beginWithoutRevives() {
        // The window is opened twice. The revives are set to 0 only after the first opening, which
        // is made with the day set back to 0, so whatever that opening does to the day's numbers
        // is over by then.
        sandbox.state().set("sky_city.day", 0);
        enter(1001);
        sandbox.state().set("sky_city.revives", 0);
        enter(1001);
        player.tap("Begin");
        player.wait(0.3);
    }
    // Waits before the tap, so that the question is there, and after it, so that its result is.
    void answer(const char* button) {
        player.wait(0.3);
        player.tap(button);
        player.wait(0.7);
    }
    // Reads the server's side, which may differ from what the window shows.
    int number(const char* name) { return sandbox.state().number("sky_city." + std::string(name)); }

    SkyCityModule* sky = nullptr;
};

TEST_F(SkyCityTest, AForceIsEnteredAndGivenUp) {
    open();
    player.savePicture("sky-city");
    EXPECT_TRUE(player.sees("Free tries:2"));
    EXPECT_TRUE(player.sees("Sieges:3"));
    player.tap("Mastery 60");
    EXPECT_TRUE(player.waitFor("Enter Sky City L2?", 1));
    answer("OK");
    player.savePicture("sky-city-floors");
    // The server and the player's own data must agree that the force has been entered.
    EXPECT_EQ(number("force"), 1002);
    EXPECT_EQ(DataManager::userData->sky_tower_flag, 1);
    for (const char* line : {"General", "Hall Guard", "60%"})
        EXPECT_TRUE(player.sees(line)) << line;
    // Giving up does not return the try: of the two, one is left.
    player.tap("End");
    answer("OK");
    EXPECT_TRUE(player.sees("Free tries:1"));

    // Columns are free tries, sieges and the words expected. With no free try a siege costs
    // Garnets; with neither left the player has to wait.
    for (const auto& [tries, sieges, words] :
         {std::tuple(0, 3, "spend 20 Garnets"), {0, 0, "All attempts used. Wait"}}) {
        sandbox.state().set("sky_city.tries", tries);
        sandbox.state().set("sky_city.sieges", sieges);
        ModuleManager::closeAllModule();
        open();
        player.tap("Mastery 60");
        EXPECT_TRUE(player.waitFor(words, 1));
        player.wait(3);
    }
}

TEST_F(SkyCityTest, TheTopFloorEndsAForce) {
    // Winning on this floor completes the force, so the praise for the level and the one for the
    // whole force follow each other.
    sandbox.state().set("sky_city.floor", 2);
    enter(1001);
    player.tap("Begin");
    // A fatal failure inside the helper leaves only the helper. The macro ends the test as well,
    // so no taps go to a fight that never began.
    ASSERT_NO_FATAL_FAILURE(waitForFight());
    player.savePicture("sky-city-fight");
    // Lets the fight run by itself, which can take long; hence the limit of 300 seconds.
    player.tap("manualOrAuto");
    ASSERT_TRUE(player.waitFor("Reward", 300));
    player.wait(1);
    player.savePicture("sky-city-won");
    player.tap("OK");
    EXPECT_TRUE(player.waitFor("You cleared the level!", 3));
    EXPECT_TRUE(player.waitFor("You completed Sky City L1!", 4));
    player.savePicture("sky-city-share");
    player.tap("Cancel");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Free tries:"));
}

TEST_F(SkyCityTest, ALessonIsNotInterruptedByThePraiseOfItsVictory) {
    // The same victory twice, and only the guide's flag differs. Without the guide both praises
    // come, and with it neither does.
    for (const bool isGuideActing : {false, true}) {
        sandbox.state().set("sky_city.floor", 2);
        enter(1001);
        // A bare success is enough for an answer, because the fight is not played: its end is
        // dispatched by hand below.
        sandbox.answer(SkyCityCmd::OPEN_FIGHT, sandbox::head(1));
        player.tap("Begin");
        player.wait(0.3);
        FeatureLinks::current().isGuideActing = isGuideActing;
        ModuleManager::getModuleByName("battle")->dispatchEventWith("BattleFinish", "win");
        EXPECT_EQ(player.waitFor("You cleared the level!", 3), !isGuideActing);
        player.wait(4);
        EXPECT_EQ(player.sees("You completed Sky City L1!"), !isGuideActing);
        // Only the round without the guide leaves a question open that has to be closed before the
        // next one.
        if (!isGuideActing)
            player.tap("Cancel");
    }
}

TEST_F(SkyCityTest, WithoutARevivePayingIsFightingAtOnce) {
    beginWithoutRevives();
    player.savePicture("sky-city-revive");
    // The fight is refused with a text of its own. Seeing that text proves that the fight was
    // asked for without another tap on "Begin".
    sandbox.answer(SkyCityCmd::OPEN_FIGHT, sandbox::head(0, "The wind has turned."));
    // The first purchase fails, so the question must stay open for a second try. That one
    // succeeds, closes the question and asks for the fight once.
    sandbox.misbehave(SkyCityCmd::BUG_REBORN, Fault::Refuse);
    answer("OK");
    player.wait(3);
    EXPECT_TRUE(player.sees("Purchase 1 Revive"));
    answer("OK");
    EXPECT_FALSE(player.sees("Purchase 1 Revive"));
    EXPECT_EQ(asked(SkyCityCmd::OPEN_FIGHT), 1u);
    EXPECT_TRUE(player.sees("The wind has turned."));
    EXPECT_EQ(number("revives"), 1);
}

TEST_F(SkyCityTest, ARevivePaidForIsThereLater) {
    beginWithoutRevives();
    // The answer is held back until release(), so the purchase is still under way when the
    // question is closed.
    sandbox.misbehave(SkyCityCmd::BUG_REBORN, Fault::Late);
    player.tap("OK");
    // Long enough that the question can be cancelled although the answer has not come.
    player.wait(21);
    player.tap("Cancel");
    sandbox.release();
    player.wait(1);
    EXPECT_EQ(asked(SkyCityCmd::OPEN_FIGHT), 0u) << "whoever has closed the question does not fight yet";
    EXPECT_TRUE(player.sees("Today's revives: 1"));
}

TEST_F(SkyCityTest, ARaidTellsItsOwnReward) {
    enter(1001);
    player.tap("Blitz");
    player.wait(0.3);
    player.savePicture("sky-city-raid");
    // The question already names the reward, before the raid is confirmed.
    EXPECT_TRUE(player.sees("10"));
    answer("OK");
    EXPECT_TRUE(player.sees("You have received"));
    player.savePicture("sky-city-raided");
    player.tapAt(20, 740);
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Free tries:"));

    // Below full mastery the server decides. Without news of a reward the last one is not shown again.
    enter(1002);
    sandbox.answer(SkyCityCmd::RAIDS_PROC, sandbox::head(1));
    // Here the tap sends the request without a question in between. The count of 2 is this raid
    // and the confirmed one above.
    answer("Blitz");
    EXPECT_EQ(asked(SkyCityCmd::RAIDS_PROC), 2u);
    EXPECT_FALSE(player.sees("You have received"));
}

TEST_F(SkyCityTest, NewTriesAreAskedForOnceAndByWhoLooks) {
    sandbox.answer(SkyCityCmd::OPEN_SKYTOWER,
                   Value::dictionary({{"actionresult", sandbox::head(1)}, {"refresh_time", 3}}));
    // Each opening receives a new waiting time of three seconds. Three openings must still end in
    // one request and not in three.
    for (int i = 0; i < 3; ++i) {
        ModuleManager::closeAllModule();
        open();
    }
    // Drops the requests of the three openings, so that the counts below start from zero.
    sandbox.forgetReceived();
    player.wait(3.5);
    EXPECT_EQ(asked(SkyCityCmd::OPEN_SKYTOWER), 1u);
    // Nobody looks at the window any more, so the waiting time that came with the last answer must
    // pass without a request.
    ModuleManager::closeAllModule();
    player.wait(5);
    EXPECT_EQ(asked(SkyCityCmd::OPEN_SKYTOWER), 1u);
}

TEST_F(SkyCityTest, WithoutAnAnswerTheForcesCanBeClosed) {
    sandbox.misbehave(SkyCityCmd::OPEN_SKYTOWER, Fault::Silent, 0);
    open();
    // The window must not stay locked forever by an answer that does not come: after this wait it
    // can be closed.
    player.wait(21);
    player.tap("close");
    player.wait(0.3);
    EXPECT_EQ(ModuleManager::showingFullWindow(), nullptr);
}

}
