#pragma once

#include "engine/formats/Xml.h"
#include "sandbox/State.h"
#include "server/MessageTypes.h"

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace sandbox {

using game::MessageType;

struct Message {
    MessageType type;
    engine::Value value;
};

/// What was asked of a web service: the path, and the fields of address and form together.
struct WebRequest {
    std::string path;
    std::map<std::string, std::string> fields;
    std::string field(const std::string& name) const {
        const auto found = fields.find(name);
        return found == fields.end() ? std::string() : found->second;
    }
};

struct WebReply {
    std::string body;
    /// 0 hangs up instead.
    int status = 200;
    std::string type = "text/plain; charset=utf-8";
    /// It waits for `Sandbox::release`.
    bool isLate = false;
};

class Match;

/// What was sent of a battle, to be shown again.
struct BattleReport {
    std::string key;
    std::vector<Message> messages;
    /// What it was about, in the words of the feature that looks for it.
    std::string subject = {};
};

/// The common head of replies: 1 is success, 0 a refusal whose message the player reads.
engine::Value head(int result, std::string_view message = {});
/// The success of messages of which clients ask only whether they were refused. It shows up any that insists on a 1.
constexpr int granted = 2;
/// A refusal that every feature understands, wherever it looks for the head.
engine::Value refusal(std::string_view message);

/// The game behind the servers: the state, and what is answered.
///
/// Changes of the state reach the client by themselves. Whatever a handler does to whole numbers of "player" and to
/// "cards" is pushed after its reply. Only stars are not: clients count those that fly in, and `gifts::give` tells of
/// others.
class World {
public:
    struct Options {
        /// Holds `assets/`, from which tables and resource packs are served.
        std::filesystem::path application;
        std::filesystem::path stateFile;
        bool isNewPlayer = false;
        bool isGraduate = false;
        /// Whatever gives experience gives so many times as much.
        int experience = 1;
        std::function<void(std::string_view)> log;
    };
    explicit World(Options options);

    State state;
    const std::filesystem::path application;
    /// The address of the web services, "127.0.0.1:80", and the game server's port.
    std::string webHost;
    std::uint16_t gamePort = 0;
    /// The battle that was started last, and the reports of the latest ones, which end with its own.
    std::shared_ptr<Match> battle;
    std::deque<BattleReport> reports;

    /// Sends something unasked, after the reply under way.
    void push(MessageType type, engine::Value value) { _pushes.push_back({type, std::move(value)}); }
    std::vector<Message> takePushes() { return std::exchange(_pushes, {}); }
    /// The same before the reply under way, where clients rely on that.
    void pushBeforeReply(MessageType type, engine::Value value) { _earlyPushes.push_back({type, std::move(value)}); }
    std::vector<Message> takeEarlyPushes() { return std::exchange(_earlyPushes, {}); }
    /// The root of a data file, by its name without extension; and its row with this id. Empty when there is none.
    const engine::XmlElement& table(const std::string& file);
    engine::XmlElement row(const std::string& file, int id);
    /// The new-player guide leads the player, and has the whole screen.
    bool isInTutorial() const { return state.number("player.is_newer") == 0; }
    /// Gives the player copies of a card, or takes them with a negative number.
    void addCard(int id, int count);
    /// Raises the level when there is enough of it.
    void addExperience(int amount);
    /// Gives the player what a reward message tells of: `silver`, `exp`, `card_info` and `item_info`.
    void giveReward(const engine::Value& reward);
    /// The value with every text that begins with `$` replaced by what it names, as in `replies/`.
    engine::Value fill(const engine::Value& pattern, const engine::Value& request = {}) const;

    /// What `replies/` has for this type; absent when it has nothing. For handlers that only add to it.
    engine::Value storedReply(MessageType type, const engine::Value& request) const;
    /// The handler's reply; without one, or when it gives none, that of `replies/`; else a refusal.
    engine::Value answer(MessageType type, const engine::Value& request);
    WebReply answer(const WebRequest& request);

    /// Types and paths only: passwords, tickets and receipts travel in the values.
    void log(std::string_view line) const {
        if (_log)
            _log(line);
    }

private:
    struct Shown;
    Shown shown() const;
    void pushChanges(const Shown& before);
    void save();

    const int _experience;
    std::function<void(std::string_view)> _log;
    bool _isKept = true;
    std::map<MessageType, engine::Value> _replies;
    std::vector<Message> _pushes;
    std::vector<Message> _earlyPushes;
    std::map<std::string, engine::XmlElement> _tables;
    std::map<std::string, std::map<int, engine::XmlElement>> _rows;
};

}
