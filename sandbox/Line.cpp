/*
 * Carries bytes over a socket that never blocks: it waits until the socket is ready, then reads or
 * writes until it would block, and waits again. `receive` gathers what comes in `input` and calls
 * `_onData`; `send` appends to `_output`, which `sendOn` works off.
 */
#include "sandbox/Line.h"

#include "engine/net/SocketWatcher.h"

#include <array>

#include <boost/asio/buffer.hpp>

namespace sandbox {

using boost::asio::ip::tcp;
using boost::system::error_code;

Line::Line(tcp::socket socket) : _socket(std::move(socket)) {
    error_code ignored;
    _socket.non_blocking(true, ignored);
    _socket.set_option(tcp::no_delay(true), ignored);
    waitFor(tcp::socket::wait_read, &Line::receive);
}

void Line::waitFor(tcp::socket::wait_type what, void (Line::*then)()) {
    _socket.async_wait(what, engine::SocketWatcher::instance().onMainThread(
                                 [this, then, alive = std::weak_ptr<void>(_alive)](error_code) {
                                     // The order matters: `isOpen` may be asked only when `_alive`
                                     // has shown that the line still exists.
                                     if (!alive.expired() && isOpen())
                                         (this->*then)();
                                 }));
}

void Line::receive() {
    std::array<char, 64 * 1024> chunk;
    error_code error;
    while (!error)
        input.append(chunk.data(), _socket.read_some(boost::asio::buffer(chunk), error));
    const bool hasEnded = error != boost::asio::error::would_block;
    if (!hasEnded)
        waitFor(tcp::socket::wait_read, &Line::receive);
    // Comes before the close below, so that a last request is still handed over when the client
    // hangs up right after it.
    if (!input.empty() && _onData)
        _onData();
    if (hasEnded)
        close();
}

void Line::send(std::string_view bytes) {
    // If bytes are left from before, a wait for writing is already under way, and it will take the
    // new ones along.
    const bool isSending = !_output.empty();
    _output += bytes;
    if (!isSending)
        sendOn();
}

void Line::sendOn() {
    error_code error;
    // `_output` keeps its full length meanwhile: if 60 of 100 bytes were taken, the next round
    // starts at byte 60.
    while (!error && _sent < _output.size())
        _sent += _socket.write_some(boost::asio::buffer(_output) + _sent, error);
    if (error == boost::asio::error::would_block)
        return waitFor(tcp::socket::wait_write, &Line::sendOn);
    // Also reached after a real error; what was left unsent is then dropped.
    _output.clear();
    _sent = 0;
    if (_isFinishing)
        close();
}

void Line::finish() {
    _isFinishing = true;
    if (_output.empty())
        close();
}

void Line::close() {
    error_code ignored;
    _socket.close(ignored);
}

}
