#pragma once

#include "client/Client.h"
#include "engine/net/SystemBrowser.h"
#include "sandbox/Sandbox.h"
#include "support/BuiltFiles.h"
#include "support/Network.h"
#include "support/Player.h"
#include "support/TemporaryDirectory.h"

#include <gtest/gtest.h>

/// The whole client at its login screen, on a device of its own, with its servers in the same program.
struct PlayedGame : testing::Test {
    static inline const engine::files::Path application = builtApplication();

    PlayedGame() : PlayedGame({.application = application}) {}
    explicit PlayedGame(sandbox::Sandbox::Options options) : sandbox(std::move(options)) {
        EXPECT_TRUE(sandbox.writeEdition(device.path() / "edition.json"));
        engine::setBrowser([this](const std::string& url) {
            pages.push_back(url);
            return true;
        });
        start();
    }
    ~PlayedGame() override { engine::setBrowser(nullptr); }

    /// Starts the program again on the same device, which may have got another screen.
    void start(int width = 1024, int height = 768) {
        player.reset();
        client.reset();
        client = std::make_unique<game::Client>(game::Client::Options{
            .isDebugger = isDeveloper,
            .isDriven = true,
            .width = width,
            .height = height,
            .directories = engine::files::Directories{folder, device.path() / "cache", device.path() / "settings"},
            .edition = device.path() / "edition.json"});
        player = std::make_unique<Player>(client->application());
        player->beforeFrame = letNetworkCatchUp;
        EXPECT_TRUE(player->waitFor("play"));
        player->wait(0.5);
    }

    /// For long waits: not every frame is drawn.
    void pass(double seconds) {
        for (; seconds > 0; seconds -= 0.25)
            client->application().advance(0.25);
    }

    /// The next start is that of a developer's build.
    bool isDeveloper = false;
    /// What the next start calls the program's own folder.
    engine::files::Path folder = application;
    engine::TemporaryDirectory device;
    sandbox::Sandbox sandbox;
    /// What was opened in the system's browser.
    std::vector<std::string> pages;
    std::unique_ptr<game::Client> client;
    std::unique_ptr<Player> player;
};
