#pragma once

#include "engine/time/LoopSource.h"

#include <functional>
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

#include <boost/asio/io_context.hpp>

namespace engine {

/// Waits for sockets, host names and time limits on behalf of the main thread, so that an idle program can sleep. Its
/// own thread only waits: everything that waited for runs on the main thread, in the loop's next poll.
class SocketWatcher : public LoopSource {
public:
    static SocketWatcher& instance();

    /// What sockets, resolvers and time limits are made with. Pass them `onMainThread` handlers only.
    boost::asio::io_context& context() { return _context; }

    /// The same handler, called on the main thread. What it holds must be safe to copy on any thread, so no `Ref`.
    template <class Handler>
    auto onMainThread(Handler handler) {
        return [this, handler = std::move(handler)](auto... results) {
            handOver([handler, results...] { handler(results...); });
        };
    }

    void poll() override;

private:
    SocketWatcher();
    ~SocketWatcher() override = default;
    void handOver(std::function<void()> handler);

    boost::asio::io_context _context;
    boost::asio::executor_work_guard<boost::asio::io_context::executor_type> _open;
    std::mutex _mutex;
    std::vector<std::function<void()>> _arrived;
};

}
