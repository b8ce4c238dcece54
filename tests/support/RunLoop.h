#pragma once

#include "engine/time/LoopSource.h"

#include <chrono>
#include <condition_variable>
#include <mutex>

/// Runs the loop's sources until the condition holds, and sleeps between as an idle program does: a result that wakes
/// nobody is never seen. Gives up, with false, after the time limit.
template <class Condition>
bool runLoopUntil(Condition condition, std::chrono::milliseconds limit = std::chrono::seconds(10)) {
    std::mutex mutex;
    std::condition_variable changed;
    bool awake = true;
    engine::LoopSource::setWaker([&] {
        const std::lock_guard lock(mutex);
        awake = true;
        changed.notify_one();
    });
    const auto end = std::chrono::steady_clock::now() + limit;
    bool holds = condition();
    while (!holds) {
        {
            std::unique_lock lock(mutex);
            if (!changed.wait_until(lock, end, [&] { return awake; }))
                break;
            awake = false;
        }
        engine::LoopSource::pollAll();
        holds = condition();
    }
    engine::LoopSource::setWaker(nullptr);
    return holds;
}
