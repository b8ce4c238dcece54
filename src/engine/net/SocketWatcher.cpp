#include "engine/net/SocketWatcher.h"

#include "engine/base/Log.h"

#include <thread>

namespace engine {

SocketWatcher::SocketWatcher() : _open(_context.get_executor()) {}

SocketWatcher& SocketWatcher::instance() {
    // Never destroyed: a name look-up cannot be broken off, and the end of the program must not wait for one.
    static SocketWatcher* const watcher = new SocketWatcher;
    struct Thread {
        ~Thread() {
            watcher->_context.stop();
            thread.join();
        }
        std::thread thread{[] { watcher->_context.run(); }};
    };
    static const Thread thread;
    return *watcher;
}

void SocketWatcher::handOver(std::function<void()> handler) {
    {
        const std::lock_guard lock(_mutex);
        _arrived.push_back(std::move(handler));
    }
    wakeLoop();
}

void SocketWatcher::poll() {
    std::vector<std::function<void()>> arrived;
    {
        const std::lock_guard lock(_mutex);
        arrived.swap(_arrived);
    }
    for (const auto& handler : arrived)
        guarded(handler);
}

}
