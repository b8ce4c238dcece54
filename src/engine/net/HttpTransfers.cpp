/*
 * Drives libcurl's multi interface with asio waits instead of blocking on it. The library says
 * through callbacks which sockets and which timeout it wants watched; `watch` and `setTimer` turn
 * that into asynchronous waits, whose handlers pass the event back through `advance`. Results are
 * not picked up there but later in `poll`, outside the library. `_running` holds a reference to a
 * request from `add` to `remove`.
 */
#include "engine/net/HttpTransfers.h"

#include "engine/base/Log.h"
#include "engine/net/SocketWatcher.h"

#include <chrono>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>

namespace engine {

using boost::asio::ip::tcp;
using boost::system::error_code;

/// A socket of the transfer library, lent to the watcher for as long as the library wants to hear of it.
struct HttpTransfers::Socket {
    explicit Socket(curl_socket_t descriptor) : lent(SocketWatcher::instance().context(), tcp::v4(), descriptor) {}
    ~Socket() { giveBack(); }
    // The library owns and closes the descriptor, so it is released before the asio socket's
    // destructor could close it. With `wanted` at 0, a handler still running does not wait on it
    // again. After `watch` has called this, the destructor calls it once more, and that error is
    // ignored.
    void giveBack() {
        error_code ignored;
        wanted = 0;
        lent.release(ignored);
    }
    tcp::socket lent;
    int wanted = 0;
    int waiting = 0;
};

struct HttpTransfers::Timer {
    boost::asio::steady_timer timer{SocketWatcher::instance().context()};
};

HttpTransfers& HttpTransfers::instance() {
    // The watcher comes first in the loop, so that what it brings is handed out in the same frame.
    SocketWatcher::instance();
    static HttpTransfers transfers;
    return transfers;
}

HttpTransfers::HttpTransfers() : _timer(std::make_unique<Timer>()) {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    _multi = curl_multi_init();
    const curl_socket_callback onSocket = [](CURL*, curl_socket_t descriptor, int wanted, void* self, void*) {
        static_cast<HttpTransfers*>(self)->watch(descriptor, wanted);
        return 0;
    };
    const curl_multi_timer_callback onTimer = [](CURLM*, long milliseconds, void* self) {
        static_cast<HttpTransfers*>(self)->setTimer(milliseconds);
        return 0;
    };
    curl_multi_setopt(_multi, CURLMOPT_SOCKETFUNCTION, onSocket);
    curl_multi_setopt(_multi, CURLMOPT_SOCKETDATA, this);
    curl_multi_setopt(_multi, CURLMOPT_TIMERFUNCTION, onTimer);
    curl_multi_setopt(_multi, CURLMOPT_TIMERDATA, this);
}

HttpTransfers::~HttpTransfers() {
    // Goes over a copy, because `cancel` erases the request from `_running`. The handles must be
    // out before the multi handle is cleaned up.
    for (const auto& request : std::vector(_running))
        request->cancel();
    curl_multi_cleanup(_multi);
    curl_global_cleanup();
}

void HttpTransfers::add(HttpRequest* request, CURL* handle) {
    _running.emplace_back(request);
    curl_multi_add_handle(_multi, handle);
}

void HttpTransfers::remove(HttpRequest* request, CURL* handle) {
    curl_multi_remove_handle(_multi, handle);
    std::erase(_running, request);
}

void HttpTransfers::watch(curl_socket_t descriptor, int wanted) {
    if (wanted == CURL_POLL_REMOVE) {
        // At once: the library closes it now, and the system may give the same number to the next one.
        const auto found = _sockets.extract(descriptor);
        if (found)
            found.mapped()->giveBack();
        return;
    }
    std::shared_ptr<Socket>& socket = _sockets[descriptor];
    if (!socket)
        socket = std::make_shared<Socket>(descriptor);
    socket->wanted = wanted;
    wait(socket, CURL_POLL_IN);
    wait(socket, CURL_POLL_OUT);
}

// Keeps at most one wait per direction under way. If `wanted` falls from 3 (in and out) to 1, the
// pending write wait still ends, but neither advances the transfer nor starts again.
void HttpTransfers::wait(const std::shared_ptr<Socket>& socket, int direction) {
    if (!(socket->wanted & direction) || (socket->waiting & direction))
        return;
    socket->waiting |= direction;
    const auto type = direction == CURL_POLL_IN ? tcp::socket::wait_read : tcp::socket::wait_write;
    const std::weak_ptr<Socket> watched = socket;
    socket->lent.async_wait(type, SocketWatcher::instance().onMainThread([this, watched, direction](error_code) {
        const std::shared_ptr<Socket> socket = watched.lock();
        if (!socket)
            return;
        // Cleared before `advance`, which can re-enter `watch` and start the next wait there; the
        // `wait` below then finds the bit set and returns.
        socket->waiting &= ~direction;
        if (socket->wanted & direction)
            advance(socket->lent.native_handle(), direction == CURL_POLL_IN ? CURL_CSELECT_IN : CURL_CSELECT_OUT);
        wait(socket, direction);
    }));
}

void HttpTransfers::setTimer(long milliseconds) {
    // A pending wait ends with an error, which its handler ignores. Even a timeout of 0 goes
    // through the timer, since the library is calling from inside itself.
    _timer->timer.cancel();
    if (milliseconds < 0)
        return;
    _timer->timer.expires_after(std::chrono::milliseconds(milliseconds));
    _timer->timer.async_wait(SocketWatcher::instance().onMainThread([this](error_code error) {
        if (!error)
            advance(CURL_SOCKET_TIMEOUT, 0);
    }));
}

void HttpTransfers::advance(curl_socket_t descriptor, int ready) {
    int running = 0;
    curl_multi_socket_action(_multi, descriptor, ready, &running);
}

void HttpTransfers::poll() {
    // A copy, since handlers can add or cancel requests. One cancelled earlier in this round has
    // no transfer left to report on, hence the check of `isRunning`.
    for (const auto& request : std::vector(_running)) {
        if (request->isOwnerGone())
            request->cancel();
        else if (request->isRunning())
            guarded([&] { request->reportProgress(); });
    }
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(_multi, &left)) {
        HttpRequest* running = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &running);
        // `finish` takes the handle out, which drops the reference in `_running` and invalidates
        // the message, so the request is held and the result copied first.
        const Ref<HttpRequest> request(running);
        const CURLcode result = message->data.result;
        guarded([&] { request->finish(result == CURLE_OK ? "" : curl_easy_strerror(result)); });
    }
}

}
