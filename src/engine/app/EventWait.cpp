#include "engine/app/EventWait.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <string_view>

#include <SDL.h>

namespace engine {

namespace {

double longestSleepOf(std::string_view driver) {
    if (driver == "x11" || driver == "wayland" || driver == "windows" || driver == "cocoa")
        return 0;
    // Touches arrive there only while the system is asked for them.
    if (driver == "uikit")
        return 0.01;
    // Elsewhere other threads bring the touches, and only a change to the background has to be asked for.
    return 0.1;
}

}

EventWait::EventWait() {
    const char* const driver = SDL_GetCurrentVideoDriver();
    _longestSleep = longestSleepOf(driver ? driver : "");
    SDL_AddEventWatch(onPushed, this);
}

EventWait::~EventWait() {
    SDL_DelEventWatch(onPushed, this);
}

int EventWait::onPushed(void* self, SDL_Event*) {
    auto& wait = *static_cast<EventWait*>(self);
    // What comes on the program's own thread is found by asking, and SDL marks each asking with an event.
    if (std::this_thread::get_id() == wait._thread)
        return 0;
    {
        const std::lock_guard lock(wait._mutex);
        wait._hasPushed = true;
    }
    wait._wake.notify_one();
    return 0;
}

void EventWait::sleep(double seconds) {
    std::unique_lock lock(_mutex);
    _wake.wait_for(lock, std::chrono::duration<double>(seconds), [this] { return _hasPushed; });
    _hasPushed = false;
}

bool EventWait::next(SDL_Event& event, double seconds) {
    if (seconds <= 0)
        return SDL_PollEvent(&event);
    if (_longestSleep == 0)
        return SDL_WaitEventTimeout(&event, static_cast<int>(std::ceil(seconds * 1000)));
    using Time = std::chrono::steady_clock;
    const auto end = Time::now() + std::chrono::duration<double>(seconds);
    while (!SDL_PollEvent(&event)) {
        const double rest = std::chrono::duration<double>(end - Time::now()).count();
        if (rest <= 0)
            return false;
        sleep(std::min(rest, _longestSleep));
    }
    return true;
}

}
