#pragma once

#include <condition_variable>
#include <mutex>
#include <thread>

union SDL_Event;

namespace engine {

/// Lets an idle program sleep until the system has an event for it. On phones, SDL's own waiting looks for one a
/// thousand times a second, which costs battery.
class EventWait {
public:
    EventWait();
    ~EventWait();
    EventWait(const EventWait&) = delete;
    EventWait& operator=(const EventWait&) = delete;

    /// Takes the next event; false when none has come within this many seconds.
    bool next(SDL_Event& event, double seconds);

private:
    static int onPushed(void* self, SDL_Event* event);
    void sleep(double seconds);

    const std::thread::id _thread = std::this_thread::get_id();
    std::mutex _mutex;
    std::condition_variable _wake;
    bool _hasPushed = false;
    /// How long the system may go without being asked; 0 where SDL sleeps well by itself.
    double _longestSleep = 0;
};

}
