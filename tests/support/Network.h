#pragma once

#include "engine/net/SocketWatcher.h"

#include <semaphore>

#include <boost/asio/post.hpp>

/// Waits until all that has arrived at the program's sockets lies ready for its next frame. Frames of a test cost next
/// to nothing, so without this a busy machine gets through seconds of play before an answer is noticed.
inline void letNetworkCatchUp() {
    // What is found ready is queued behind the first one.
    for (int i = 0; i < 2; ++i) {
        std::binary_semaphore isReached{0};
        boost::asio::post(engine::SocketWatcher::instance().context(), [&isReached] { isReached.release(); });
        isReached.acquire();
    }
}
