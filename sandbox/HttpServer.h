#pragma once

#include "sandbox/Listener.h"
#include "sandbox/World.h"

namespace sandbox {

/// Answers HTTP requests, whatever the host they name.
class HttpServer {
public:
    HttpServer(std::uint16_t port, std::function<WebReply(const WebRequest&)> answer);

    std::uint16_t port() const { return _listener.port(); }
    /// Sends the replies that are late.
    void release();

private:
    void greet(std::unique_ptr<Line> line);
    void serve(Line& line);

    std::function<WebReply(const WebRequest&)> _answer;
    std::vector<std::unique_ptr<Line>> _lines;
    std::vector<std::pair<Line*, std::string>> _held;
    Listener _listener;
};

}
