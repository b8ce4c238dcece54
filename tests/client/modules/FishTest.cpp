/*
 * Plays the aquarium window against the sandbox server and checks the screen, the server's own
 * state and the number of requests. Tests either tap buttons or send events and requests straight
 * to the view and the model. open() comes before anything that uses the window, since it sets the
 * pointer the other helpers follow. Prepared answers and faults are set before the request that is
 * to meet them, and answers held back as late arrive with release().
 */
#include "modules/fish/FishModule.h"
#include "modules/scene/SceneModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

using sandbox::Fault;

/// Three fish are ripe.
struct FishTest : OnlineWorld {
    FishTest() {
        loadAtlases({"guide", "modulesUI3", "modulesUI4", "effect"});
        ModuleManager::registerModule<SceneModule>();
    }

    void open() {
        aquarium = ModuleManager::openByClass<FishModule>(false);
        player.wait(0.7);
    }
    FishView& view() { return *static_cast<FishView*>(aquarium->view()); }
    // Counts the fish in the server's state, not the cells on the screen.
    std::size_t fish() { return sandbox.state().list("aquarium.fish").size(); }
    // The time is what is left to grow, in seconds; zero or less means ripe.
    static Value one(int pid, int seconds) {
        return Value::dictionary({{"pid", pid}, {"fid", 3001}, {"ctime", seconds}});
    }
    // The same form of answer serves the list, a sale and the feeding.
    static Value tank(std::vector<Value> fish) {
        return Value::dictionary({{"actionResult", sandbox::head(2)}, {"fishInfoVO", Value::array(std::move(fish))}});
    }

    // Null until open() has run; view() follows it without a check.
    FishModule* aquarium = nullptr;
};

TEST_F(FishTest, FryIsBoughtFedAndSold) {
    open();
    player.savePicture("fish");
    EXPECT_TRUE(player.sees("Price:200"));
    EXPECT_TRUE(player.sees("Ready in:1 mins"));
    player.tap("sell");
    player.wait(0.3);
    player.savePicture("fish-sold");
    EXPECT_EQ(fish(), 0u);
    EXPECT_TRUE(player.sees("+ 5520"));
    player.wait(4);
    // The tank is empty after the first sale, so the second tap brings the message instead.
    player.tap("sell");
    EXPECT_TRUE(player.waitFor("No mature fish!", 1));
    player.wait(3);

    player.tap("Buy");
    player.wait(0.4);
    player.tap("Buy");
    player.wait(1.5);
    EXPECT_EQ(fish(), 2u);
    // Part of a countdown: fits 00:50 to 00:59, so the test does not hang on the exact second.
    EXPECT_TRUE(player.sees("00:5"));
    player.tap("oneRipe");
    player.wait(0.3);
    player.savePicture("fish-feed");
    EXPECT_TRUE(player.sees("Feed every fish"));
    const int garnets = DataManager::userData->gold;
    view().dispatchEventWith("OneRipeRequest");
    player.wait(1);
    // Two fish with less than a minute left cost one garnet each, see the price steps in the next
    // test.
    EXPECT_EQ(DataManager::userData->gold, garnets - 2) << "a garnet for each that was begun";
    EXPECT_FALSE(player.sees("00:5"));
    player.savePicture("fish-ripe");
}

TEST_F(FishTest, TheTankFollowsTheServer) {
    open();
    struct Case {
        std::vector<Value> fish;
        std::size_t cells;
    };
    // Two new ones at once, two gone at once, and none at all.
    for (const Case& at : {Case{{one(7, 90), one(8, 0), one(9, -5)}, 3}, {{one(9, -5)}, 1}, {{}, 0}}) {
        sandbox.answer(FishCmd::SELL_FISH, tank(at.fish));
        // The answer to a sale carries the whole tank, so this request is a way to hand the window
        // any list of fish.
        aquarium->model()->request("sellFish", Value::dictionary({{"pid", 0}, {"is_bat", 1}}));
        player.wait(4);
        EXPECT_EQ(static_cast<const Container*>(view().childByName("tank"))->childCount(), at.cells);
    }
    EXPECT_EQ(FishModel::fodderPrice(-5), 0);
    // One garnet for each 300 seconds begun: 300 costs 1, 301 already 2, and a ripe fish costs
    // nothing.
    EXPECT_EQ(FishModel::fodderPrice(300), 1);
    EXPECT_EQ(FishModel::fodderPrice(301), 2);
}

TEST_F(FishTest, FeedingIsForTheFishThatItWasBoughtFor) {
    sandbox.answer(FishCmd::FISH_BOX_LIST, tank({one(1, 900), one(2, 900)}));
    open();
    sandbox.answer(FishCmd::FEED_SPEED_UP, tank({}));
    sandbox.misbehave(FishCmd::FEED_SPEED_UP, Fault::Late);
    view().dispatchEventWith("FishSpeedUpRequest", Value::dictionary({{"pid", 1}}));
    player.wait(0.3);
    // Sent while the answer for the first fish is still held back. It must not go out, which the
    // single request counted below shows.
    view().dispatchEventWith("FishSpeedUpRequest", Value::dictionary({{"pid", 2}}));
    sandbox.release();
    player.wait(0.5);
    EXPECT_EQ(asked(FishCmd::FEED_SPEED_UP), 1u);
    // 900 seconds are 15:00, so 14:5 fits the second fish a few seconds later. The empty list in
    // the feeding answer has not cleared the tank.
    EXPECT_TRUE(player.sees("14:5")) << "the other one still grows";
}

TEST_F(FishTest, QuestsAreClaimedOnce) {
    open();
    // Refers to the server's own entry: the changes below alter the server's state, and the status
    // read at the end is what the server has set.
    const Value& quest = sandbox.state().list("aquarium.quests").front();
    // Status 1 can be claimed; after the claim it is 2.
    quest.asDictionary()->set("status", 1);
    quest.asDictionary()->set("cur", 3);
    // The window has already loaded the quests, so it has to ask again to see the change.
    aquarium->model()->request("openFishBox");
    player.wait(0.5);
    player.tap("dayTask");
    player.wait(0.5);
    player.savePicture("fish-quests");
    EXPECT_TRUE(player.sees("3 / 3"));
    EXPECT_TRUE(player.sees("20%"));
    // Two claims without a pause between them; the second must not reach the server.
    for (int i = 0; i < 2; ++i)
        view().dispatchEventWith("GetDayTaskRewardRequest", 3001);
    player.wait(0.7);
    EXPECT_EQ(asked(FishCmd::DAY_FISH_REWARD), 1u);
    EXPECT_TRUE(player.sees("You have received"));
    EXPECT_EQ(quest["status"].toInt(), 2);
    player.tapAt(20, 700);
    player.wait(0.3);
    player.tap("gift");
    EXPECT_TRUE(player.waitFor("The chest does not think so.", 1));
}

TEST_F(FishTest, WhatNeverCameIsAskedForAgain) {
    // The first list fails, so the second opening asks again. The third finds the list already
    // there, which leaves the count at two.
    sandbox.misbehave(FishCmd::FISH_BOX_LIST, Fault::Status);
    open();
    ModuleManager::closeAllModule();
    player.wait(3);
    open();
    EXPECT_TRUE(player.sees("Price:200"));
    ModuleManager::closeAllModule();
    open();
    EXPECT_EQ(asked(FishCmd::FISH_BOX_LIST), 2u);
    player.tap("record");
    player.wait(0.5);
    player.savePicture("fish-log");
    EXPECT_TRUE(player.sees("Raising fish:"));
}

TEST_F(FishTest, AFullChestGlowsAtEachOpening) {
    open();
    sandbox.state().set("aquarium.chest", 1);
    aquarium->model()->request("openFishBox");
    player.wait(0.5);
    const auto isGlowing = [this] {
        const auto& chest = static_cast<Container&>(*player.find("gift"));
        // The glow is a filter on one of the parts of the chest.
        return std::ranges::any_of(chest.children(), [](const auto& part) { return part->filter() != nullptr; });
    };
    // The glow ends by itself within 11 seconds. The second round shows that opening the quests
    // starts it again.
    for (int opening = 0; opening < 2; ++opening) {
        player.tap("dayTask");
        player.wait(0.5);
        EXPECT_TRUE(isGlowing()) << opening;
        player.wait(11);
        EXPECT_FALSE(isGlowing());
        player.tap("close");
        player.wait(0.3);
    }
}

TEST_F(FishTest, EachDayHasItsOwnQuests) {
    SocketManager::startHeartbeat();
    // The numbers add up over the rounds: 23:58 loads the list, 23:59 uses it again, and midnight
    // makes the window ask a second time.
    for (const auto& [time, requests] : {std::pair("pong|23:58", 1u), {"pong|23:59", 1u}, {"pong|00:00", 2u}}) {
        sandbox.answer(LoginCmd::HEARTBEAT, time);
        beat();
        open();
        EXPECT_EQ(asked(FishCmd::FISH_BOX_LIST), requests) << time;
        ModuleManager::closeAllModule();
    }
}

TEST_F(FishTest, WhatComesWhileTheTankIsClosedWaitsForItsOpening) {
    // Holds back the answers to both openings below, so each window closes without having had its
    // list.
    sandbox.misbehave(FishCmd::FISH_BOX_LIST, Fault::Late, 2);
    // Between the answers one stays ripe, one grows, and one is gone.
    for (const Value& answer : {tank({one(1, 0), one(2, 3000), one(3, 0)}), tank({one(1, 0), one(2, 600)})}) {
        sandbox.answer(FishCmd::FISH_BOX_LIST, answer);
        open();
        player.wait(21);
        ModuleManager::closeAllModule();
    }
    sandbox.release();
    player.wait(0.5);
    open();
    player.savePicture("fish-late");
    // Both answers arrive while the window is closed, and the later one counts: two fish, and 600
    // seconds shown as 10:00, where the earlier answer would give 50:00.
    EXPECT_EQ(static_cast<Container*>(player.find("tank"))->childCount(), 2u);
    EXPECT_TRUE(player.sees("10:00"));

    std::string log;
    setLogSink([&](std::string_view line) { log += line; });
    // The log's answer arrives after its window has closed. That must not be logged as a request
    // given up.
    sandbox.misbehave(FishCmd::CHECK_FISH_OUT, Fault::Late);
    player.tap("record");
    player.wait(0.5);
    ModuleManager::closeAllModule();
    sandbox.release();
    player.wait(0.5);
    // The sink refers to the local string and must be unset before the test returns.
    setLogSink(nullptr);
    EXPECT_EQ(log.find("Given up"), std::string::npos) << log;
}

TEST_F(FishTest, AFishWhoseAnswerWasLostIsThereLater) {
    open();
    sandbox.misbehave(FishCmd::BUY_FISH, Fault::Cut);
    player.tap("Buy");
    ASSERT_TRUE(player.waitFor("Reconnect"));
    player.tap("Reconnect");
    // A connection takes real time.
    ASSERT_TRUE(waitUntil([this] { return asked(LoginCmd::ENTER_GAME) == 2; }));
    player.wait(0.3);
    EXPECT_FALSE(player.sees("00:5"));
    open();
    // The three from the start and the bought one: the server carried out the purchase although
    // its answer was lost with the connection.
    EXPECT_EQ(fish(), 4u);
    // The server's minute may not have begun to pass.
    EXPECT_TRUE(player.sees("00:5") || player.sees("01:00"));
}

}
