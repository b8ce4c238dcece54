/*
 * Runs a scripted TCP peer for tests. One thread accepts connections; each accepted socket gets
 * its own list entry and a thread that runs the script and then hangs up. Binding to port 0 lets
 * the system pick a free port, which `port()` and `url()` report. The destructor stops accepting
 * first, then hangs up on whoever is left, so that scripts blocked in a read come back and can be
 * joined.
 */
#pragma once

#include <functional>
#include <list>
#include <string>
#include <thread>

#include <boost/asio/buffer.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/read_until.hpp>
#include <boost/asio/write.hpp>

/// A server on this machine's own address. Every connection is served by the script, on a thread of its own, and ends
/// when the script returns.
class LoopbackServer {
public:
    /// The server's end of one connection.
    class Peer {
    public:
        explicit Peer(boost::asio::ip::tcp::socket socket) : _socket(std::move(socket)) {}

        void send(const std::string& text) {
            boost::system::error_code ignored;
            boost::asio::write(_socket, boost::asio::buffer(text), ignored);
        }
        /// What arrives up to and including `end`, or all there is when the client closes before.
        std::string receive(const std::string& end) {
            // A read may bring in more than `end`; the surplus stays in `_unread` and is served to
            // the next call.
            boost::system::error_code error;
            std::size_t length = boost::asio::read_until(_socket, boost::asio::dynamic_buffer(_unread), end, error);
            if (error)
                length = _unread.size();
            const std::string text = _unread.substr(0, length);
            _unread.erase(0, length);
            return text;
        }
        void waitForClose() { receive("never sent"); }
        // Shutting down instead of closing wakes a thread blocked on the socket and leaves the
        // descriptor valid until the Peer is destroyed.
        void hangUp() { ::shutdown(_socket.native_handle(), SHUT_RDWR); }

    private:
        boost::asio::ip::tcp::socket _socket;
        std::string _unread;
    };

    explicit LoopbackServer(std::function<void(Peer&)> script)
        : _script(std::move(script)), _acceptor(_context, {boost::asio::ip::address_v4::loopback(), 0}),
          _accepting([this] { accept(); }) {}

    ~LoopbackServer() {
        ::shutdown(_acceptor.native_handle(), SHUT_RDWR);
        // Joined before the list is walked, because the accepting thread appends to it.
        _accepting.join();
        for (Connection& connection : _connections)
            connection.peer.hangUp();
        for (Connection& connection : _connections)
            connection.thread.join();
    }

    std::uint16_t port() const { return _acceptor.local_endpoint().port(); }
    std::string url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port()) + path; }

private:
    struct Connection {
        Peer peer;
        std::thread thread;
    };

    void accept() {
        for (;;) {
            boost::system::error_code error;
            auto socket = _acceptor.accept(error);
            if (error)
                return;
            // The thread keeps a reference to the peer, which holds because a list does not move
            // its elements as it grows.
            Connection& connection = _connections.emplace_back(Peer(std::move(socket)));
            connection.thread = std::thread([this, &peer = connection.peer] {
                _script(peer);
                peer.hangUp();
            });
        }
    }

    std::function<void(Peer&)> _script;
    boost::asio::io_context _context;
    boost::asio::ip::tcp::acceptor _acceptor;
    std::list<Connection> _connections;
    // Declared last: the thread starts in the constructor and uses the members above at once.
    std::thread _accepting;
};
