#pragma once

#include "engine/net/HttpRequest.h"
#include "engine/time/LoopSource.h"

#include <map>
#include <memory>
#include <vector>

#include <curl/curl.h>

namespace engine {

/// Runs all HTTP requests that are under way. Only `HttpRequest` uses it.
class HttpTransfers : public LoopSource {
public:
    static HttpTransfers& instance();

    void add(HttpRequest* request, CURL* handle);
    void remove(HttpRequest* request, CURL* handle);

    /// Calls back outside the transfer library, which must not be entered again from its own callbacks.
    void poll() override;

private:
    struct Socket;

    HttpTransfers();
    ~HttpTransfers() override;
    void watch(curl_socket_t descriptor, int wanted);
    void wait(const std::shared_ptr<Socket>& socket, int direction);
    void setTimer(long milliseconds);
    void advance(curl_socket_t descriptor, int ready);

    CURLM* _multi;
    struct Timer;
    std::unique_ptr<Timer> _timer;
    std::map<curl_socket_t, std::shared_ptr<Socket>> _sockets;
    std::vector<Ref<HttpRequest>> _running;
};

}
