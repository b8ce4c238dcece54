/*
 * Accepts connections on the loopback address and passes each on as a `Line`. `wait` and `accept`
 * take turns: a wait ends when somebody knocks, and `accept` begins the next one.
 */
#include "sandbox/Listener.h"

#include "engine/net/SocketWatcher.h"

namespace sandbox {

using boost::asio::ip::tcp;
using boost::system::error_code;

Listener::Listener(std::uint16_t port, std::function<void(std::unique_ptr<Line>)> onConnect)
    : _acceptor(engine::SocketWatcher::instance().context(), {boost::asio::ip::address_v4::loopback(), port}),
      _onConnect(std::move(onConnect)) {
    // Without this, `accept` would hang in its loop once the last waiting client is taken.
    _acceptor.non_blocking(true);
    wait();
}

void Listener::wait() {
    _acceptor.async_wait(tcp::acceptor::wait_read, engine::SocketWatcher::instance().onMainThread(
                                                       [this, alive = std::weak_ptr<void>(_alive)](error_code) {
                                                           if (!alive.expired())
                                                               accept();
                                                       }));
}

// One wait may stand for several clients, so they are taken until an error, usually that nobody is
// left.
void Listener::accept() {
    for (;;) {
        error_code error;
        tcp::socket socket = _acceptor.accept(error);
        if (error)
            return wait();
        _onConnect(std::make_unique<Line>(std::move(socket)));
    }
}

}
