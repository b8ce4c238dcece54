/*
 * Plays the gallery application from outside, as a player who finds things by their visible text.
 * The fixture makes the application, the gallery and the player; each test then opens pages by
 * tapping their names, acts on them and checks which texts appear. Time passes only as far as the
 * player's calls let it, so waits stand wherever a page has to settle.
 */
#include "gallery/Gallery.h"

#include "engine/base/Log.h"
#include "gallery/Pages.h"
#include "support/Player.h"

#include <gtest/gtest.h>

namespace gallery {

/// Plays the gallery. Whatever goes wrong on a page inside a callback fails the test, too.
class GalleryTest : public testing::Test {
protected:
    // The handler is set before the gallery is made, so that errors during its construction fail
    // the test as well. The application already exists by then, as members are initialized before
    // this body runs.
    GalleryTest() {
        setErrorHandler([](std::string_view message) { ADD_FAILURE() << message; });
        files::directories().application = APPLICATION_DIRECTORY;
        gallery = make<Gallery>(*application);
    }
    // The handler is removed before the members are destroyed, as this body runs first.
    ~GalleryTest() override { setErrorHandler(nullptr); }

    void open(const char* page) {
        player.tap(page);
        player.wait(0.1);
    }

    const Ref<Application> application = make<Application>(Application::Settings{.title = "Gallery", .isDriven = true});
    Ref<Gallery> gallery;
    // Declared after the application because its initializer uses it.
    Player player{*application};
};

TEST_F(GalleryTest, EveryPageOpensWithSomethingToRead) {
    player.wait(0.1);
    // The names of the tabs are texts themselves, so a page shows something of its own only if
    // there are more texts than tabs.
    const std::size_t tabs = pages.size();
    for (const PageEntry& page : pages) {
        open(page.name);
        EXPECT_GT(player.texts().size(), tabs) << page.name;
        // Gives callbacks of the page time to run and report errors before the next page opens.
        player.wait(0.2);
    }
}

TEST_F(GalleryTest, ControlsAnswerThePlayer) {
    player.wait(0.1);
    open("Buttons");
    player.tap("Tap me");
    EXPECT_TRUE(player.sees("Tapped"));
    player.hold("Tap me", 0.7);
    EXPECT_TRUE(player.sees("Held"));
    player.tap("Trade");
    EXPECT_TRUE(player.sees("Trade was chosen"));

    open("Choices");
    player.tap("Wizards");
    EXPECT_TRUE(player.sees("Chosen: Wizards"));
    player.tap("Pets");
    EXPECT_TRUE(player.sees("Here are your Pets"));
    player.tap("Choose a city");
    player.wait(0.1);
    player.tap("Old Mill");
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Old Mill"));
    // Another city must be gone: the choice has closed the list.
    EXPECT_FALSE(player.sees("Salt Road"));

    open("Input");
    player.tap("any text");
    player.type("!");
    EXPECT_TRUE(player.sees("change: "));

    open("Pop-ups");
    player.tap("Modal");
    player.tap("Very well");
    EXPECT_FALSE(player.sees("Very well"));
    player.tap("In the right half");
    EXPECT_TRUE(player.sees("Open"));
    // A tap outside the pop-up closes it.
    player.tapAt(200, 700);
    EXPECT_TRUE(player.sees("Closed again"));
}

TEST_F(GalleryTest, ListsScrollAndHeroesTravel) {
    player.wait(0.1);
    open("Lists");
    player.tap("To the end");
    EXPECT_TRUE(player.waitFor("Row 10000"));

    open("Dragging");
    // Global coordinates stay comparable if the drag gives the figure another parent.
    const double home = player.find("Fox")->localToGlobal({0, 0}).x;
    player.drag("Fox", "On the road");
    player.wait(0.1);
    EXPECT_GT(player.find("Fox")->localToGlobal({0, 0}).x, home + 300);
}

}
