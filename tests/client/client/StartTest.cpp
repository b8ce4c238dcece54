/*
 * Plays the way from the login screen to the city and checks what is seen at its stations:
 * downloadRes, loading and then the scene. Most steps wait for a module or a text before they act,
 * because a disturbance such as a lost line has to come at a certain point of the start. Other
 * tests run from a relative folder, block a file of the update, or throw again and again.
 */
#include "core/GameConfig.h"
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
        // Asked once more, because the loop also ends after 6000 steps of 0.02, which make 120.
        return ModuleManager::getModuleByName(name);
    }
    bool hasPicture() {
        const Bitmap screen = client->application().capture();
        return screen.at(screen.width / 3, screen.height / 2)[2] > 20;
    }
};

TEST_F(StartTest, FindsItsPicturesInAFolderThatIsNamedFromWhereItStarts) {
    const std::filesystem::path here = std::filesystem::current_path();
    // The working directory belongs to the whole process and is put back at the end. The checks
    // between are EXPECT, because a failing ASSERT would return before that.
    std::filesystem::current_path(application.parent_path());
    folder = application.filename();
    start();
    player->tap("play");
    EXPECT_TRUE(waitForModule("downloadRes") && hasPicture());
    EXPECT_TRUE(player->waitFor("loading", 60) && hasPicture());
    std::filesystem::current_path(here);
}

TEST_F(StartTest, LeadsFromTheLoginScreenThroughUpdateAndLoadingIntoTheCity) {
    player->tap("play");
    ASSERT_TRUE(waitForModule("downloadRes"));
    EXPECT_TRUE(hasPicture()) << "no dark frame between two pictures";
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

TEST_F(StartTest, ALineThatIsLostOnTheWayComesBackAndTheCityOpens) {
    player->tap("play");
    ASSERT_TRUE(waitForModule("downloadRes"));
    sandbox.disconnect();
    sandbox.misbehave(CardSetCmd::INIT_CARD, sandbox::Fault::Silent);
    ASSERT_TRUE(player->waitFor("loading", 60));
    player->wait(1);
    player->savePicture("start-line-lost");
    player->tap("Reconnect");
    EXPECT_TRUE(waitForModule("scene"));
    // One INIT_CARD request stays unanswered, so it takes a second one to fill the cards.
    EXPECT_EQ(sandbox.received(CardSetCmd::INIT_CARD).size(), 2u);
    EXPECT_FALSE(DataManager::ownedCards.cardMap().empty());
}

TEST_F(StartTest, ADeviceWithoutRoomForTheUpdateIsToldOf) {
    const files::Path obstacle = device.path() / "cache/assets/assets.xml.part";
    // Writing a file below it turns the .part path into a folder, so the download cannot write its
    // own file there.
    ASSERT_FALSE(files::write(obstacle / "x", ""));
    player->tap("play");
    ASSERT_TRUE(player->waitFor("free some space", 20));
    player->savePicture("start-no-room");
    // A single request shows that the client waits for "Continue" instead of trying again by
    // itself.
    EXPECT_EQ(sandbox.webRequests("/resources/" + GameConfig::os + "/assets/assets.xml").size(), 1u);
    std::filesystem::remove_all(obstacle);
    player->tap("Continue");
    EXPECT_TRUE(player->waitFor("loading", 60));
}

TEST_F(StartTest, AnErrorThatComesAgainAndAgainLeavesOneWayOut) {
    const auto broken = make<Timer>(Callback<>([] { throw std::runtime_error("broken"); }), 20);
    broken->start();
    player->wait(0.5);
    // The timer throws repeatedly during the wait, yet the errors must not pile up several "Quit"
    // texts.
    EXPECT_EQ(std::ranges::count(player->texts(), "Quit"), 1);
    player->savePicture("start-error");
    player->tap("Quit");
    broken->stop();
    EXPECT_TRUE(client->application().isExiting());
}

}
