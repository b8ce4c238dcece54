#pragma once

#include "sandbox/Listener.h"
#include "sandbox/World.h"

#include <deque>

namespace sandbox {

/// What can go wrong with an answer.
enum class Fault {
    /// The frame arrives in three pieces, the first of which ends inside its head.
    Split,
    /// The frame is compressed, however small.
    Compressed,
    /// Three bytes stand before the frame.
    Garbage,
    /// An error status and no value.
    Status,
    /// A refusal as an unfinished feature gives it.
    Refuse,
    /// Nothing comes back.
    Silent,
    /// The server hangs up.
    Close,
    /// The server does what was asked, and the line breaks before anybody hears of it.
    Cut,
    /// The answer waits for `release`.
    Late
};

/// Speaks the game protocol.
class GameServer {
public:
    GameServer(std::uint16_t port, World& world);

    std::uint16_t port() const { return _listener.port(); }

    /// To everybody who is connected.
    void push(const Message& message);
    /// To those who have entered the game: before that, nobody listens.
    void sendPushes();

    void setAnswer(MessageType type, engine::Value answer) { _answers[type] = std::move(answer); }
    /// Without a type it spoils whatever has no fault of its own.
    void misbehave(std::optional<MessageType> type, Fault fault, int times) { _faults[type] = {fault, times}; }
    void behave() { _faults.clear(); }
    void release();
    void disconnect();
    /// Sends the next piece of a split frame. Called once a loop, so the client has taken the last one.
    void sendPieces();

    std::deque<Message> received;

private:
    void sendToAll(const std::vector<Message>& pushes);

    struct Client {
        std::unique_ptr<Line> line;
        bool hasEntered = false;
    };
    struct Request {
        MessageType type;
        std::int32_t sn = 0;
        engine::Value value;
    };
    struct Misbehaviour {
        Fault fault;
        int times;
    };
    struct Piece {
        Client* client;
        std::string bytes;
    };

    void greet(std::unique_ptr<Line> line);
    void serve(Client& client);
    void answer(Client& client, const Request& request);
    std::optional<Fault> faultOf(MessageType type);
    void send(Client& client, std::string frame);

    World& _world;
    std::vector<std::unique_ptr<Client>> _clients;
    std::map<MessageType, engine::Value> _answers;
    std::map<std::optional<MessageType>, Misbehaviour> _faults;
    std::vector<Piece> _held;
    std::deque<Piece> _pieces;
    Listener _listener;
};

}
