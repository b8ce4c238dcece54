/*
 * Keeps a list of sources, which a source joins when it is built and leaves when it is destroyed,
 * and a waker behind a mutex, since other threads may call it.
 */
#include "engine/time/LoopSource.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <mutex>
#include <vector>

namespace engine {

namespace {

std::vector<LoopSource*> sources;
std::mutex wakerMutex;
std::function<void()> waker;

}

LoopSource::LoopSource() {
    sources.push_back(this);
}

LoopSource::~LoopSource() {
    std::erase(sources, this);
}

void LoopSource::pollAll() {
    // By position: a callback may open or close connections.
    for (std::size_t i = 0; i < sources.size(); ++i)
        guarded([&] { sources[i]->poll(); });
}

void LoopSource::wakeLoop() {
    // The waker runs under the lock, so it must not call `wakeLoop` or `setWaker` itself.
    const std::lock_guard lock(wakerMutex);
    if (waker)
        waker();
}

void LoopSource::setWaker(std::function<void()> newWaker) {
    const std::lock_guard lock(wakerMutex);
    waker = std::move(newWaker);
}

}
