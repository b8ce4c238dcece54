/*
 * Runs one TCP connection at a time with Boost.Asio operations whose results are handed to the
 * main thread. An attempt looks up the host, tries its addresses in turn under one time limit, and
 * then keeps a wait for incoming data under way. Everything belonging to the attempt lives in a
 * Link shared with its pending handlers, and dropping it clears the owner so that late results go
 * nowhere. Received bytes gather in _input until they are taken; flush moves written ones into the
 * Link's output.
 */
#include "engine/net/TcpConnection.h"

#include "engine/base/Log.h"
#include "engine/net/SocketWatcher.h"

#include <array>
#include <chrono>

#include <boost/asio/buffer.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>

namespace engine {

using boost::asio::ip::tcp;
using boost::system::error_code;

namespace {

/// One frame takes in no more than this, so that a flood of data cannot stop the picture.
constexpr std::size_t mostBytesPerPoll = 8 << 20;

}

/// One attempt to connect and what became of it. Waits still under way hold it, so it can outlive its owner.
struct TcpConnection::Link : std::enable_shared_from_this<Link> {
    explicit Link(TcpConnection* owner)
        : owner(owner), resolver(watcher.context()), socket(watcher.context()), limit(watcher.context()) {}

    /// A handler for the main thread that is left out once the owner has dropped this link.
    template <class Handler>
    auto handler(Handler handler) {
        return watcher.onMainThread([link = shared_from_this(), handler](auto... results) {
            // Asked when the handler runs, not when it is made, because the link may be dropped in
            // between.
            if (!link->owner)
                return;
            // A listener may let go of the last reference to the connection; this one holds it
            // until the handler is done.
            const Ref<TcpConnection> keepAlive(link->owner);
            handler(*keepAlive, results...);
        });
    }

    SocketWatcher& watcher = SocketWatcher::instance();
    TcpConnection* owner;
    tcp::resolver resolver;
    tcp::socket socket;
    boost::asio::steady_timer limit;
    std::vector<tcp::endpoint> addresses;
    std::vector<std::uint8_t> output;
    // How much of output the system has taken. Output that is not empty means a send is still
    // under way.
    std::size_t sent = 0;
};

TcpConnection::~TcpConnection() {
    drop();
}

void TcpConnection::connect(const std::string& host, std::uint16_t port) {
    close();
    _link = std::make_shared<Link>(this);
    _link->limit.expires_after(std::chrono::milliseconds(static_cast<std::int64_t>(_connectLimit)));
    _link->limit.async_wait(_link->handler([](TcpConnection& self, error_code error) {
        // The limit may have run out just before the connection came up, with its result already
        // queued; cancelling cannot take that back.
        if (!error && !self._connected)
            self.fail("no answer in time");
    }));
    _link->resolver.async_resolve(host, std::to_string(port),
                                  _link->handler([](TcpConnection& self, error_code error, auto found) {
                                      if (error)
                                          return self.fail(error.message());
                                      // The last one is tried first.
                                      for (const auto& entry : found)
                                          self._link->addresses.insert(self._link->addresses.begin(), entry.endpoint());
                                      self.tryNextAddress();
                                  }));
}

void TcpConnection::tryNextAddress() {
    // The list must not be empty. A successful look-up yields at least one address, and the retry
    // below checks first.
    const tcp::endpoint address = _link->addresses.back();
    _link->addresses.pop_back();
    error_code ignored;
    // Gives up the failed attempt. async_connect opens the socket again for the new address, so
    // IPv4 can follow IPv6.
    _link->socket.close(ignored);
    _link->socket.async_connect(address, _link->handler([](TcpConnection& self, error_code error) {
        if (!error)
            return self.onConnected();
        if (self._link->addresses.empty())
            return self.fail(error.message());
        self.tryNextAddress();
    }));
}

void TcpConnection::onConnected() {
    _link->limit.cancel();
    error_code ignored;
    _link->socket.non_blocking(true, ignored);
    // Requests are small and each is waited for.
    _link->socket.set_option(tcp::no_delay(true), ignored);
    _connected = true;
    // Must come before the event: a listener that closes the connection leaves _link null.
    waitToRead();
    dispatchEventWith("connect");
}

void TcpConnection::waitToRead() {
    _link->socket.async_wait(tcp::socket::wait_read,
                             _link->handler([](TcpConnection& self, error_code) { self.onReadable(); }));
}

void TcpConnection::onReadable() {
    // Keeps the old link at hand, to notice after the event whether the listener replaced it.
    const std::shared_ptr<Link> link = _link;
    // Shared by all connections, which works because reading happens on the main thread and the
    // bytes are copied out before any listener runs.
    static std::array<std::uint8_t, 64 * 1024> chunk;
    error_code error;
    std::size_t count = 0;
    while (!error && count < mostBytesPerPoll) {
        const std::size_t arrived = link->socket.read_some(boost::asio::buffer(chunk), error);
        _input.insert(_input.end(), chunk.begin(), chunk.begin() + static_cast<std::ptrdiff_t>(arrived));
        count += arrived;
    }
    // would_block only means that nothing more is there yet, and no error means the limit was
    // reached. Anything else, the regular end included, finishes the connection.
    const bool ended = error && error != boost::asio::error::would_block;
    if (!ended)
        waitToRead();
    if (count > 0)
        guarded([this] { dispatchEventWith("data"); });
    // The listener may have closed or connected anew.
    if (!ended || _link != link)
        return;
    // Leaves _input alone, unlike close(), so the last bytes can still be read in "close".
    drop();
    dispatchEventWith("close");
}

void TcpConnection::readInto(std::vector<std::uint8_t>& buffer) {
    buffer.insert(buffer.end(), _input.begin(), _input.end());
    _input.clear();
}

void TcpConnection::write(std::span<const std::uint8_t> bytes) {
    if (_connected)
        _written.insert(_written.end(), bytes.begin(), bytes.end());
}

void TcpConnection::flush() {
    if (!_connected || _written.empty())
        return;
    // While output waits for the socket, the pending handler will send the added bytes too; a
    // second send would start a second wait.
    const bool isSending = !_link->output.empty();
    _link->output.insert(_link->output.end(), _written.begin(), _written.end());
    _written.clear();
    if (!isSending)
        send();
}

void TcpConnection::send() {
    Link& link = *_link;
    error_code error;
    // If 60 of 100 bytes were taken, sent is 60 and the next write starts there.
    while (!error && link.sent < link.output.size())
        link.sent += link.socket.write_some(boost::asio::buffer(link.output) + link.sent, error);
    if (error == boost::asio::error::would_block) {
        // This waits for room only and holds no pointer into output, so flush may append to it
        // meanwhile.
        link.socket.async_wait(tcp::socket::wait_write,
                               link.handler([](TcpConnection& self, error_code) { self.send(); }));
        return;
    }
    // A broken connection is announced by the wait for data, which may still find some.
    link.output.clear();
    link.sent = 0;
}

void TcpConnection::close() {
    drop();
    _input.clear();
}

void TcpConnection::drop() {
    _connected = false;
    _written.clear();
    if (!_link)
        return;
    error_code ignored;
    // Cancelled operations still deliver their handlers, which find no owner and return.
    _link->owner = nullptr;
    _link->resolver.cancel();
    _link->limit.cancel();
    _link->socket.close(ignored);
    _link = nullptr;
}

void TcpConnection::fail(const std::string& reason) {
    log("No connection: " + reason);
    // Dropped before the event, so that a listener can connect anew from within it.
    drop();
    dispatchEventWith("ioError", reason);
}

}
