#pragma once

#include "core/Edition.h"
#include "engine/net/SystemBrowser.h"
#include "platform/DesktopKit.h"
#include "platform/PlatformManager.h"
#include "sandbox/Sandbox.h"
#include "support/Network.h"
#include "support/PrintedTypes.h"
#include "support/SampleWorld.h"
#include "support/TemporaryDirectory.h"

/// The sample world on a device of its own, and in the game: a guest who plays on the local server, whose cards are
/// loaded. Features are registered by the test.
struct OnlineWorld : SampleWorld {
    OnlineWorld() {
        using namespace game;
        player.beforeFrame = letNetworkCatchUp;
        files::directories().settings = device.path() / "settings";
        EXPECT_TRUE(sandbox.writeEdition(device.path() / "edition.json"));
        Edition::load(device.path() / "edition.json");
        setBrowser([this](const std::string& page) {
            pages.push_back(page);
            return true;
        });
        enter();
    }
    ~OnlineWorld() override {
        engine::setBrowser(nullptr);
        leave();
        game::ModuleManager::setFactories({});
    }

    /// Ends what the program holds and keeps what it has stored.
    void leave() {
        game::ModuleManager::removeAll();
        game::PlatformManager::reset();
        game::SocketManager::reset();
        game::SocketConnection::reset();
        game::DataManager::userData = nullptr;
    }
    /// Starts the services of the platform and takes the guest into the game.
    void enter() {
        using namespace game;
        DataManager::userData = nullptr;
        PlatformManager::initialize();
        PlatformManager::channelData = make<ChannelData>();
        PlatformManager::channelData->host = sandbox.webHost();
        PlatformManager::channelData->port = sandbox.port();
        PlatformManager::line().addEventListener(
            "Connected", EventCallback([] { PlatformManager::line().enterGame(Value::dictionary()); }));
        PlatformManager::accounts().logInAsGuest();
        const auto isIn = [] { return DataManager::userData != nullptr; };
        EXPECT_TRUE(waitUntil(isIn));
        DataManager::ownedCards.load(sandbox.state().get("cards"));
        player.wait(0.3);
    }

    /// Changes the player for the client and the server alike: {{"level", 25}}.
    void setPlayer(std::initializer_list<std::pair<const char*, engine::Value>> fields) {
        for (const auto& [name, value] : fields) {
            sandbox.state().set(std::string("player.") + name, value);
            game::DataManager::userData->updateValue(name, value);
        }
    }

    template <class Condition>
    bool waitUntil(Condition condition) {
        for (int i = 0; i < 500 && !condition(); ++i)
            player.wait(0.02);
        return condition();
    }
    /// Asks the server for this, past all screens.
    void ask(game::MessageType type, std::initializer_list<std::pair<std::string_view, engine::Value>> fields) {
        game::SocketManager::sendMessage(type, engine::Value::dictionary(fields));
        player.wait(0.3);
    }
    /// How often the server was asked for this.
    std::size_t asked(game::MessageType type) const { return sandbox.received(type).size(); }
    /// The latest request of this type; absent when there was none.
    engine::Value last(game::MessageType type) const {
        const std::vector<engine::Value> requests = sandbox.received(type);
        return requests.empty() ? engine::Value() : requests.back();
    }
    /// Sends heartbeats, at each of which the people of the local server do something.
    void beat(int times = 1) {
        for (; times > 0; --times) {
            game::SocketManager::sendMessage(game::LoginCmd::HEARTBEAT, {});
            player.wait(0.3);
        }
    }
    static game::DesktopKit& system() { return static_cast<game::DesktopKit&>(game::PlatformManager::system()); }

    engine::TemporaryDirectory device;
    sandbox::Sandbox sandbox{{.application = engine::files::directories().application}};
    /// What was opened in the browser.
    std::vector<std::string> pages;
};
