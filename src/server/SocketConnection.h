#pragma once

#include "engine/net/TcpConnection.h"
#include "server/Frames.h"

namespace game {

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
    void receive(const FrameReader::Frame& frame);
    void announce(const char* event, const std::string& message);
    void report(const std::string& message);

    Ref<TcpConnection> _socket;
    FrameReader _reader;
};

}
