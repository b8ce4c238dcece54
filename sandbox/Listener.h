#pragma once

#include "sandbox/Line.h"

namespace sandbox {

/// Takes connections from this machine, and from no other.
class Listener {
public:
    /// Port 0 takes any free one.
    Listener(std::uint16_t port, std::function<void(std::unique_ptr<Line>)> onConnect);

    std::uint16_t port() const { return _acceptor.local_endpoint().port(); }

private:
    void wait();
    void accept();

    boost::asio::ip::tcp::acceptor _acceptor;
    std::function<void(std::unique_ptr<Line>)> _onConnect;
    std::shared_ptr<void> _alive = std::make_shared<int>();
};

}
