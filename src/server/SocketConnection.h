#pragma once

#include "core/Engine.h"
#include "engine/formats/ByteView.h"
#include "engine/net/TcpConnection.h"

namespace game {

/// One message to the server.
struct Request {
    std::int32_t dest = 0;
    std::int32_t cmd = 0;
    /// Numbers the request, so that the reply finds what was asked.
    std::int32_t sn = 0;
    /// Seconds since 1970.
    std::uint32_t time = 0;
    Value value;
};

/// One message from the server: a reply, or news that nobody asked for.
struct Response {
    enum Status { ERROR = -1, SUCCEED = 0, NO_RESULTED = 1, RESOLVE_ERROR = 2, NO_RIGHT = 3 };

    std::int32_t dest = 0;
    std::int32_t cmd = 0;
    std::int32_t sn = 0;
    std::int32_t timeA = 0;
    std::uint32_t timeB = 0;
    std::int32_t status = -2;
    /// Absent when the server refused or had nothing to say.
    Value value;

    double time() const { return static_cast<double>(timeA) + timeB; }
    std::string statusString() const;
};

/// The one connection to the game server. It frames what is sent, takes apart what arrives, and hands each message on.
///
/// Events: "connect", "error" and "close"; "ErrorMessage" with a text when a frame or a send went wrong; "SendMessage"
/// and "RecvMessage" with a line for each message while `GameConfig::isSocketLogger` is set.
class SocketConnection : public EventDispatcher {
public:
    static SocketConnection& instance();
    static void reset();
    SocketConnection();

    /// Does nothing while there is a connection.
    void connect(const std::string& host, int port);
    /// A request without a connection is lost.
    void send(Request& request);
    /// Announces "close" unless it is silent.
    void disconnect(bool silently = false);
    bool isConnected() const { return _socket->isConnected(); }

private:
    void onConnect();
    void onError();
    void onClose();
    void onData();
    /// Hands on all complete messages, and gives how many bytes they and what was skipped took.
    std::size_t readFrames(ByteView bytes);
    void decode(ByteView body);
    void report(const std::string& message);

    Ref<TcpConnection> _socket;
    std::vector<std::uint8_t> _readBuffer;
    /// Counts connections, so that nothing of an old one is read as part of the next.
    int _connection = 0;
};

}
