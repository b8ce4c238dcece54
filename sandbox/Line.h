#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include <boost/asio/ip/tcp.hpp>

namespace sandbox {

/// The server's end of one connection. It works in the program's own loop, as the client does, so that a test holds
/// both ends in one thread.
class Line {
public:
    explicit Line(boost::asio::ip::tcp::socket socket);

    /// Called when bytes have arrived. They stay in `input` until they are taken out.
    void onData(std::function<void()> handler) { _onData = std::move(handler); }
    std::string input;

    void send(std::string_view bytes);
    /// Ends the connection once everything is sent.
    void finish();
    void close();
    bool isOpen() const { return _socket.is_open(); }

private:
    void waitFor(boost::asio::ip::tcp::socket::wait_type what, void (Line::*then)());
    void receive();
    void sendOn();

    boost::asio::ip::tcp::socket _socket;
    std::function<void()> _onData;
    std::string _output;
    std::size_t _sent = 0;
    bool _isFinishing = false;
    /// Waits outlive what they wait for; they ask this.
    std::shared_ptr<void> _alive = std::make_shared<int>();
};

}
