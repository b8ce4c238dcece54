#pragma once

#include <functional>

namespace engine {

/// Something that brings results from outside the program, such as sockets and downloads. The loop asks every source
/// once a frame, on the main thread.
class LoopSource {
public:
    LoopSource();
    virtual ~LoopSource();
    LoopSource(const LoopSource&) = delete;
    LoopSource& operator=(const LoopSource&) = delete;

    /// Hands out what has arrived. It must not wait.
    virtual void poll() = 0;

    static void pollAll();
    /// Ends the sleep of an idle loop. The one function here that any thread may call.
    static void wakeLoop();
    static void setWaker(std::function<void()> waker);
};

}
