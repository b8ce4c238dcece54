#include "core/ModuleManager.h"
#include "data/DataManager.h"
#include "support/PlayedGame.h"

using namespace game;

namespace {

struct StartTest : PlayedGame {
    /// Plays on until the feature shows itself.
    bool waitForModule(const char* name) {
        for (int frame = 0; frame < 6000 && !ModuleManager::getModuleByName(name); ++frame)
            player->wait(0.02);
        return ModuleManager::getModuleByName(name);
    }
};

TEST_F(StartTest, LeadsFromTheLoginScreenThroughUpdateAndLoadingIntoTheCity) {
    player->tap("play");
    ASSERT_TRUE(waitForModule("downloadRes"));
    const Bitmap first = client->application().capture();
    EXPECT_GT(first.at(first.width / 3, first.height / 2)[2], 20) << "no dark frame between two pictures";
    player->wait(0.3);
    player->savePicture("start-update");
    ASSERT_TRUE(player->waitFor("loading", 60));
    player->wait(0.3);
    player->savePicture("start-loading");
    ASSERT_TRUE(waitForModule("scene"));
    EXPECT_FALSE(DataManager::ownedCards.cardMap().empty());
    ASSERT_TRUE(player->waitFor("Lantern Week"));
    player->savePicture("start-news");
    player->tap("close");
    player->wait(6);
    player->savePicture("start-city");
}

TEST_F(StartTest, AnErrorThatComesAgainAndAgainLeavesOneWayOut) {
    const auto broken = make<Timer>(Callback<>([] { throw std::runtime_error("broken"); }), 20);
    broken->start();
    player->wait(0.5);
    EXPECT_EQ(std::ranges::count(player->texts(), "Quit"), 1);
    player->savePicture("start-error");
    player->tap("Quit");
    broken->stop();
    EXPECT_TRUE(client->application().isExiting());
}

}
