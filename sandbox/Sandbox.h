#pragma once

#include "engine/time/LoopSource.h"
#include "sandbox/GameServer.h"
#include "sandbox/HttpServer.h"

namespace sandbox {

/// The game's servers, inside the program that uses them:
///
///     Sandbox sandbox({.application = directory});
///     connection->connect("127.0.0.1", sandbox.port());
///     …
///     EXPECT_EQ(sandbox.received(WeiboCmd::FACK_BOOK_REWARD).back()["stype"].toInt(), 1);
///     sandbox.state().set("player.gold", 5);
///     sandbox.push(SceneCmd::UPDATE_USER_INFO, Value::dictionary({{"list", …}}));
///     sandbox.misbehave(CardSetCmd::INIT_CARD, Fault::Late);
///
/// They run in the program's own loop: every `LoopSource::pollAll`, and so every frame, moves them on.
class Sandbox : private engine::LoopSource {
public:
    struct Options {
        /// The folder with `assets/` in it: tables and pictures as the client finds them. Without it nothing can be
        /// downloaded or bought.
        std::filesystem::path application;
        /// Keeps the state between runs. Nothing is kept without it.
        std::filesystem::path stateFile;
        /// Starts anew with an account that has no character yet.
        bool isNewPlayer = false;
        /// Starts anew with a player whom the guide has just led through the tutorial.
        bool isGraduate = false;
        /// Whatever gives experience gives so many times as much.
        int experience = 1;
        /// A file of `battles/`, without its extension: the player enters with this battle under way.
        std::string battle;
        /// The player is in a guild, and its war begins soon after he has looked at it.
        bool isCalledToWar = false;
        /// 0 takes any free port.
        std::uint16_t port = 0;
        std::uint16_t webPort = 0;
        /// Gets a line for each message; never what is in it.
        std::function<void(std::string_view)> log;
    };
    Sandbox() : Sandbox(Options()) {}
    explicit Sandbox(Options options);

    std::uint16_t port() const { return _game.port(); }
    /// Address of all web services: "127.0.0.1:8080".
    const std::string& webHost() const { return _world.webHost; }

    /// Writes the settings that lead a client here: hosts and signing keys. False when the file cannot be written.
    bool writeEdition(const std::filesystem::path& file) const;

    /// What the servers know; `sample/` shows what there is. Changes made here are not pushed.
    State& state() { return _world.state; }

    /// The values of all requests of this type, oldest first.
    std::vector<engine::Value> received(MessageType type) const;
    /// All requests to this path, oldest first.
    std::vector<WebRequest> webRequests(std::string_view path) const;
    void forgetReceived();

    /// Starts a battle of `battles/` and tells the players who are in the game, as a feature's start message would.
    void startBattle(const std::string& name);
    void push(MessageType type, engine::Value value) { _game.push({type, std::move(value)}); }

    /// From now on this is the reply, and the state stays as it is.
    void answer(MessageType type, engine::Value reply) { _game.setAnswer(type, std::move(reply)); }
    void answerWeb(const std::string& path, WebReply reply) { _webAnswers[path] = std::move(reply); }

    /// Spoils the next answers to this type, or to every type. A number of 0 means all until `behave`.
    void misbehave(MessageType type, Fault fault, int times = 1) { _game.misbehave(type, fault, times); }
    void misbehave(Fault fault, int times = 1) { _game.misbehave({}, fault, times); }
    void behave() { _game.behave(); }
    /// Sends the answers that are late.
    void release() {
        _game.release();
        _web.release();
    }
    /// Hangs up on every client of the game server.
    void disconnect() { _game.disconnect(); }

private:
    void poll() override;
    WebReply answer(const WebRequest& request);

    World _world;
    GameServer _game;
    std::map<std::string, WebReply, std::less<>> _webAnswers;
    std::deque<WebRequest> _webRequests;
    HttpServer _web;
};

}
