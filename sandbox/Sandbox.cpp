/*
 * Joins the game server and the web server to one `World` and gives the program around them its
 * controls. Web requests come in through `answer`, which remembers them and takes the reply from
 * `_webAnswers` or from the world. What the world wants to push is sent by `_game.sendPushes`,
 * which has to follow whatever changes the world from here. `poll` runs with the loop and keeps
 * the sockets in step with it.
 */
#include "sandbox/Sandbox.h"

#include "engine/formats/Json.h"
#include "engine/net/SocketWatcher.h"
#include "engine/storage/Files.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/GuildWar.h"

#include <semaphore>

#include <boost/asio/post.hpp>

using namespace engine;

namespace sandbox {

namespace {

// Counts web requests only; beyond it the oldest is forgotten.
constexpr std::size_t mostRemembered = 1000;

/// Waits until everything that lies at a socket is known to the loop. A clock driven by hand would otherwise run on for
/// seconds while a message takes its microseconds.
void settleSockets() {
    // The watcher looks at the sockets between two of these; one look may be over already, and what it found comes
    // last.
    static std::binary_semaphore done(0);
    // `acquire` blocks this thread, so the context has to run on another one.
    for (int round = 0; round < 3; ++round) {
        boost::asio::post(SocketWatcher::instance().context(), [] { done.release(); });
        done.acquire();
    }
}

}

Sandbox::Sandbox(Options options)
    : _world({.application = options.application,
              .stateFile = options.stateFile,
              .isNewPlayer = options.isNewPlayer,
              .isGraduate = options.isGraduate,
              .experience = options.experience,
              .log = options.log}),
      _game(options.port, _world),
      _web(options.webPort, [this](const WebRequest& request) { return answer(request); }) {
    // Asked of the servers themselves, since a port of 0 in the options leaves the choice to the
    // system.
    _world.gamePort = _game.port();
    _world.webHost = "127.0.0.1:" + std::to_string(_web.port());
    // A battle that an earlier run had under way is gone.
    _world.state.set("player.fight_flag", 0);
    if (!options.battle.empty())
        startBattle(options.battle);
    if (options.isCalledToWar)
        callToWar(_world);
}

// The qualified name is needed: without it the call would find this method instead of the free
// function. The pushes are sent here because no request is being answered that would take them
// along.
void Sandbox::startBattle(const std::string& name) {
    sandbox::startBattle(_world, readBattle(_world, name));
    _game.sendPushes();
}

// All services share one host, the web server here. The keys are those in the state at this
// moment, so a later change to them needs a new file.
bool Sandbox::writeEdition(const std::filesystem::path& file) const {
    const Value edition = Value::dictionary({{"channelListHost", webHost()},
                                             {"pushListHost", webHost()},
                                             {"accountHost", webHost()},
                                             {"accountSite", webHost() + "/pages/account"},
                                             {"storeHost", webHost()},
                                             {"loginKey", _world.state.get("keys.login")},
                                             {"purchaseKey", _world.state.get("keys.purchase")},
                                             {"pushKey", _world.state.get("keys.push")}});
    return !files::write(file, json::write(edition));
}

void Sandbox::poll() {
    // Goes first, so that what it causes at the sockets is settled in the same poll.
    _game.sendPieces();
    settleSockets();
}

WebReply Sandbox::answer(const WebRequest& request) {
    _world.log(request.path);
    _webRequests.push_back(request);
    if (_webRequests.size() > mostRemembered)
        _webRequests.pop_front();
    // A fixed answer goes before the world: no handler runs, nothing changes and nothing is
    // pushed. The request has been logged and remembered all the same.
    if (const auto fixed = _webAnswers.find(request.path); fixed != _webAnswers.end())
        return fixed->second;
    WebReply reply = _world.answer(request);
    _game.sendPushes();
    return reply;
}

std::vector<Value> Sandbox::received(MessageType type) const {
    std::vector<Value> values;
    for (const Message& message : _game.received)
        if (message.type == type)
            values.push_back(message.value);
    return values;
}

std::vector<WebRequest> Sandbox::webRequests(std::string_view path) const {
    std::vector<WebRequest> requests;
    std::ranges::copy_if(_webRequests, std::back_inserter(requests),
                         [path](const WebRequest& request) { return request.path == path; });
    return requests;
}

// Fixed answers and faults that were set stay in force; only the records of requests go.
void Sandbox::forgetReceived() {
    _game.received.clear();
    _webRequests.clear();
}

}
