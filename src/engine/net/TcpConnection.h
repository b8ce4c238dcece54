#pragma once

#include "engine/base/EventDispatcher.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

/// A TCP connection that never blocks. It can be connected again after it failed or ended.
///
/// Events, all from the loop:
/// - "connect": the connection stands.
/// - "data": bytes have arrived; take them with `readInto`.
/// - "close": the connection was ended by the other side or broke. Not sent after `close()`.
/// - "ioError": no connection could be made. The event's data is the reason as a text.
class TcpConnection : public EventDispatcher {
public:
    ~TcpConnection() override;

    /// Drops what there was, unread bytes included, and connects anew.
    void connect(const std::string& host, std::uint16_t port);
    /// How long `connect` may take in all, name look-up included. 15 seconds unless set.
    void setConnectLimit(double milliseconds) { _connectLimit = milliseconds; }
    bool isConnected() const { return _connected; }
    /// Ends the connection or the attempt. What the system has not taken over yet is not sent any more.
    void close();

    /// Appends all bytes that have arrived to `buffer`. They can still be read in "close".
    void readInto(std::vector<std::uint8_t>& buffer);

    /// Collects bytes to send; ignored while not connected.
    void write(std::span<const std::uint8_t> bytes);
    /// Starts to send what was written.
    void flush();

private:
    struct Link;

    void tryNextAddress();
    void onConnected();
    void onReadable();
    void send();
    void waitToRead();
    void fail(const std::string& reason);
    void drop();

    std::shared_ptr<Link> _link;
    std::vector<std::uint8_t> _input;
    std::vector<std::uint8_t> _written;
    double _connectLimit = 15000;
    bool _connected = false;
};

}
