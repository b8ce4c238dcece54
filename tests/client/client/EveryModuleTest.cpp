/*
 * Opens the registered modules one after another in a running game, takes pictures of them and of
 * their tabs, and fails on a log line that contains one of a few telling phrases. The test body
 * checks nothing itself: the log sink listens for as long as the fixture lives and reports the
 * line together with `place`. So `place` has to be set before a module or tab is opened, or a
 * complaint is filed under the wrong name.
 */
#include "core/ModuleManager.h"
#include "engine/base/Log.h"
#include "engine/lists/List.h"
#include "modules/Modules.h"
#include "support/PlayedGame.h"
#include "ui/windows/Window.h"

using namespace game;

namespace {

/// Whatever goes wrong without a word to the player.
constexpr const char* troubles[] = {"Missing ", "does not listen to", "Given up", "Uncaught error", "The sample world"};

struct EveryModuleTest : PlayedGame {
    EveryModuleTest() {
        setLogSink([this](std::string_view line) {
            for (const char* const trouble : troubles)
                if (line.find(trouble) != line.npos)
                    ADD_FAILURE() << place << ": " << line;
        });
    }
    // The sink holds `this`, so it is removed before the fixture goes.
    ~EveryModuleTest() override { setLogSink(nullptr); }

    void visitTabs(View& view) {
        auto* const window = dynamic_cast<game::Window*>(&view);
        const int count = window && window->tabBar() ? static_cast<int>(window->tabBar()->captions().size()) : 0;
        // A copy, since `place` changes in the loop: "shop" gives "shop-0" and "shop-1", not
        // "shop-0-1".
        const std::string name = place;
        for (int tab = 0; tab < count; ++tab) {
            place = name + "-" + std::to_string(tab);
            window->setTabIndex(tab);
            player->wait(0.7);
            player->savePicture("module-" + place);
        }
    }

    /// The pages of the activities hub, each a feature of its own.
    void visitEvents() {
        List& tabs = *dynamic_cast<ListCell&>(*player->find("activity")).owner();
        for (int tab = 0; tab < tabs.dataProvider()->length(); ++tab) {
            place = "event-" + std::to_string(tab);
            tabs.setSelectedIndex(tab);
            player->wait(0.7);
            player->savePicture("module-" + place);
        }
    }

    std::string place = "start";
};

TEST_F(EveryModuleTest, OpensWithAllThatItShowsAndAsksFor) {
    player->tap("play");
    for (int i = 0; i < 6000 && !ModuleManager::getModuleByName("scene"); ++i)
        player->wait(0.02);
    player->wait(1);
    for (const std::string& name : registerModules()) {
        // These are over, or begin something else.
        if (name == "login" || name == "createCharacter" || name == "downloadRes" || name == "battle")
            continue;
        ModuleManager::closeAllModule();
        // Set after the closing, so that what the last module says while it closes still counts as
        // its own.
        place = name;
        View* const view = ModuleManager::openByName(name, false)->view();
        player->wait(1);
        if (!view || !view->isOnStage() || view->kind() == View::Kind::Plain)
            continue;
        player->savePicture("module-" + name);
        visitTabs(*view);
        if (name == "activities")
            visitEvents();
    }
}

}
