/*
 * Checks windows with tabs, the placing of a full window and the stacking of boxes. A tabbed
 * window gets its pages and its tab names as two lists that belong together by position, and a
 * third list gives the level each tab needs. The fixture sets a user of level 12, so a tab can be
 * open or locked. Windows do their work once they are on the window layer, and a tab may be
 * requested before that.
 */
#include "ui/windows/Window.h"

#include "data/DataManager.h"
#include "support/ClientScreen.h"
#include "ui/theme/CustomMobileTheme.h"
#include "ui/windows/Boxes.h"
#include "ui/windows/FullWindow.h"

using namespace game;

namespace {

struct TabbedWindow : game::Window {
    void initialize() override {
        Window::initialize();
        // One required level per tab: the user's level 12 opens Cards and Pets, but not Guild with
        // its 40.
        setCondition({0, 0, 40});
        show({"Cards", "Pets", "Guild"});
    }
    void show(const std::vector<std::string>& tabs) {
        std::vector<Ref<DisplayObject>> contents;
        for (const std::string& tab : tabs) {
            auto content = make<Quad>(100, 100);
            // The suffix tells a page from its tab: "Pets" is what a player taps, "Pets page" is
            // what must then appear.
            content->setName(tab + " page");
            contents.emplace_back(content);
        }
        setChildren(contents);
        setTabBarDataProvider(tabs);
    }
};

struct WindowTest : ClientScreen {
    WindowTest() {
        DataManager::userData = make<UserData>();
        DataManager::userData->level = 12;
        // The required level takes the place of {0}, which gives "Unlocks at lvl. 40" for Guild.
        addTexts({{"kaifangdengji", "Unlocks at lvl. {0}"}});
    }
    // The user data is static and would otherwise reach the tests that follow.
    ~WindowTest() override { DataManager::userData = nullptr; }

    Ref<CustomMobileTheme> theme = make<CustomMobileTheme>();
    Ref<TabbedWindow> window = make<TabbedWindow>();
};

TEST_F(WindowTest, ShowsTheFirstTabAndSwitches) {
    LayerManager::window()->addChild(window);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Cards page"));
    player.tap("Pets");
    EXPECT_TRUE(player.sees("Pets page"));
    EXPECT_FALSE(player.sees("Cards page"));
}

TEST_F(WindowTest, ATabForAHigherLevelStaysShut) {
    LayerManager::window()->addChild(window);
    player.wait(0.1);
    player.tap("Guild");
    EXPECT_TRUE(player.sees("Unlocks at lvl. 40"));
    EXPECT_TRUE(player.sees("Cards page"));
    EXPECT_EQ(window->tabBar()->selectedIndex(), 0);
}

TEST_F(WindowTest, WhoComesForALockedTabSeesTheFirst) {
    // Requests Guild before the window is on the stage. The lock still counts then: the hint
    // appears and the first tab is chosen.
    window->setTabIndex(2);
    LayerManager::window()->addChild(window);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Unlocks at lvl. 40"));
    EXPECT_TRUE(player.sees("Cards page"));
    EXPECT_EQ(window->tabBar()->selectedIndex(), 0);
}

TEST_F(WindowTest, TabsMayBeReplacedAndAskedForInAdvance) {
    window->setTabIndex(1);
    LayerManager::window()->addChild(window);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Pets page"));
    // Index 1 now means Eggs, so the page must follow the new list and not stay with Pets.
    window->show({"Cards", "Eggs"});
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Eggs page"));
}

TEST_F(WindowTest, TheShownTabStaysWhenOthersCome) {
    // The using declarations let the test call these two members from outside the class.
    struct Shop : game::Window {
        using Window::setChildren;
        using Window::setTabBarDataProvider;
    };
    const auto shop = make<Shop>();
    LayerManager::window()->addChild(shop);
    const Ref<DisplayObject> cards = make<Quad>(100, 100);
    shop->setChildren({cards});
    shop->setTabBarDataProvider({"Cards"});
    player.wait(0.1);
    int departures = 0;
    cards->addEventListener("removedFromStage", EventCallback([&] { ++departures; }));
    // There is no second tab yet, so the request would wait for one. Forgetting it must keep the
    // window on Cards when Pets arrives.
    shop->setTabIndex(1);
    shop->forgetRequestedTab();
    shop->setChildren({cards, make<Quad>(100, 100)});
    shop->setTabBarDataProvider({"Cards", "Pets"});
    player.wait(0.1);
    // The same cards object is in both lists. Taking it off the stage and putting it back would
    // count as a departure.
    EXPECT_EQ(departures, 0);
    EXPECT_EQ(shop->tabIndex(), 0);
    // The window outlives this counter.
    cards->removeEventListeners("removedFromStage");
}

TEST_F(WindowTest, AFullWindowIsCentredOnItsPicture) {
    struct Plain : FullWindow {};
    GameConfig::gameWidth = 960;
    GameConfig::gameHeight = 640;
    const auto view = make<Plain>();
    LayerManager::fullWindow()->addChild(view);
    EXPECT_EQ(view->closeButton()->x(), 886);
    EXPECT_EQ(view->closeButton()->y(), 8);
    EXPECT_EQ(view->width(), 960) << "the picture reaches beyond, the window does not";
}

TEST_F(WindowTest, BoxesStackWhatIsInThem) {
    const auto box = make<VBox>();
    box->setAlignment(VBox::CENTER);
    LayerManager::window()->addChild(box);
    EXPECT_EQ(box->width(), 0);
    const auto wide = make<Quad>(100, 30.5);
    const auto narrow = make<Quad>(80, 30.5);
    box->addChild(wide);
    box->addChild(narrow);
    // Arranges the children at once, so positions can be read without waiting for a frame.
    box->validate();
    // Half units are dropped: the second child starts at 35, the box ends at 65, and 30 is left
    // for one child alone. Centring puts the narrow one at (100 - 80) / 2 = 10.
    EXPECT_EQ(narrow->y(), 35);
    EXPECT_EQ(narrow->x(), 10);
    EXPECT_EQ(box->width(), 100);
    EXPECT_EQ(box->height(), 65);
    box->removeChild(wide);
    box->validate();
    EXPECT_EQ(box->height(), 30);
}

}
