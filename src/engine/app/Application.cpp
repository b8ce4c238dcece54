/*
 * Runs the program's loop: it takes system events, turns them into touches, wheel turns and key
 * codes, moves timers and the main clock on, and paints the stage when something has changed.
 * `run` does this by itself, while `advance`, `touch`, `wheel` and `keyDown` let a caller drive
 * the same paths by hand. Time enters through `passTime`, which keeps the real seconds for timers
 * apart from the possibly shorter step for movement. Drawing and input positions share
 * `_viewport`, which `fitStage` must work out again whenever the screen or the stage changes its
 * size.
 */
#include "engine/app/Application.h"

#include "engine/app/EventWait.h"
#include "engine/app/SystemKeyboard.h"
#include "engine/base/Log.h"
#include "engine/controls/ValidationQueue.h"
#include "engine/display/WheelEvent.h"
#include "engine/text/FontLibrary.h"
#include "engine/text/TextView.h"
#include "engine/time/Clock.h"
#include "engine/time/LoopSource.h"
#include "engine/time/Timer.h"

#include <ctime>

#include <SDL.h>

namespace engine {

namespace {

Application* currentApplication = nullptr;

/// After a stall or a stay in the background, movements go on from where they were instead of jumping to their end.
constexpr double longestStep = 0.1;
/// Sixty frames a second look smooth; more would only use up the battery.
constexpr double shortestFrame = 1.0 / 60;
/// Stage units that content moves for one notch of the mouse wheel.
constexpr double wheelStep = 90;
/// An idle program still looks around now and then.
constexpr double longestSleep = 10;

/// Goes on while the device sleeps, as the server's clock does: what the player waits for may be there when it wakes.
double secondsSinceStart() {
#ifdef CLOCK_BOOTTIME
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) / 1e9;
#else
    // Callers only subtract one reading from another, so it does not matter where the counter
    // starts.
    return static_cast<double>(SDL_GetPerformanceCounter()) / static_cast<double>(SDL_GetPerformanceFrequency());
#endif
}

// The event carries nothing: its arrival ends the wait in `EventWait::next`, `handleSystemEvent`
// ignores its type, and the loop goes on to `LoopSource::pollAll`.
void wakeLoop() {
    SDL_Event event{};
    event.type = SDL_USEREVENT;
    SDL_PushEvent(&event);
}

}

/// A few numbers on how fast the program draws. They follow what is drawn and never cause a frame of their own.
class Application::Statistics : public TextView {
public:
    Statistics() : TextView({}, make<TextFormat>(12, 0x80FF80)) { setTouchable(false); }

    // The count covers the time since the last text, which is at least a second but can be longer:
    // 3 frames drawn over 2.5 seconds show as "3 frames", not as a rate.
    void countFrame(double now, int drawCount) {
        ++_frames;
        if (now - _since < 1)
            return;
        setText(std::to_string(_frames) + " frames  " + std::to_string(drawCount) + " draws");
        _since = now;
        _frames = 0;
    }

private:
    double _since = 0;
    int _frames = 0;
};

// `_stageSize` is read from `_stage`, so it must stay declared after it in the class.
Application::Application(const Settings& settings)
    : _window(settings.title, settings.width, settings.height), _stage(make<Stage>(settings.width, settings.height)),
      _stageSize{_stage->stageWidth(), _stage->stageHeight()} {
    currentApplication = this;
    fitStage();
    _window.onContextChange({this, [this](ContextChange change) {
                                 dispatchEventWith(change == ContextChange::Lost ? "contextLost" : "contextRestored");
                             }});
    // A driven program never sleeps in `run`; each `advance` polls the loop sources itself, so it
    // needs no waker, and it leaves the system's keyboard alone.
    if (settings.isDriven)
        return;
    LoopSource::setWaker(wakeLoop);
    connectSystemKeyboard();
}

Application::~Application() {
    LoopSource::setWaker(nullptr);
    // The children go while the window, the painter and the current application are still there,
    // in case their removal needs them.
    _stage->removeChildren(true);
    // A newer application may have taken the place since; its pointer must stay.
    if (currentApplication == this)
        currentApplication = nullptr;
}

Application* Application::current() {
    return currentApplication;
}

void Application::setStageSize(double width, double height) {
    _stageSize = {width, height};
    fitStage();
}

// The smaller ratio keeps the whole stage on the screen. A stage of 1000 by 600 on a screen of
// 1920 by 1080 gets min(1.92, 1.8) = 1.8, so it covers 1800 by 1080 pixels with a bar of 60 at the
// left and right.
void Application::fitStage() {
    const double scale = std::min(screenWidth() / _stageSize.x, screenHeight() / _stageSize.y);
    const double width = _stageSize.x * scale;
    const double height = _stageSize.y * scale;
    // Less than a pixel row at the edge is rounding, not a bar.
    const double left = std::floor((screenWidth() - width) / 2 + 0.01);
    // The added 0.01 also keeps a tiny negative remainder of the multiplication from being floored
    // to -1.
    const double top = std::floor((screenHeight() - height) / 2 + 0.01);
    _viewport = {left, top, width, height};
    _stage->resize(_stageSize.x, _stageSize.y);
    // `contentScale` divides the viewport's width by the stage's, so both must be up to date by
    // now.
    FontLibrary::setContentScale(contentScale());
    _stage->redrawRequested();
    if (_statistics)
        _statistics->setPosition(4, _stageSize.y - 18);
}

// The viewport is in pixels, the window in points. With 2 pixels to a point, a content scale of 3
// and a viewport that starts at 20, an x of 10 becomes 20 / 2 + 10 * 1.5 = 25.
Rectangle Application::toWindow(const Rectangle& area) const {
    const double toPoints = 1 / _window.pixelRatio();
    const double scale = contentScale() * toPoints;
    return {_viewport.x * toPoints + area.x * scale, _viewport.y * toPoints + area.y * scale, area.width * scale,
            area.height * scale};
}

void Application::setStatisticsVisible(bool visible) {
    if (visible == (_statistics != nullptr))
        return;
    if (visible) {
        _statistics = make<Statistics>();
        _stage->addChild(_statistics);
        // Puts the new text in its corner, which depends on the stage's height.
        fitStage();
    } else {
        _statistics->removeFromParent(true);
        _statistics = nullptr;
    }
}

void Application::setKeepAwake(bool keepAwake) {
    keepAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

// Setting the code is what ends the loop in `run`, at its next check. Once a code is set, it stays
// and further calls do nothing.
void Application::exit(int code) {
    if (isExiting())
        return;
    dispatchEventWith("exit");
    _exitCode = code;
}

// Gives how long the loop may sleep, from 0 to `longestSleep`. With a timer due in 250 ms and a
// clock change in 0.02 seconds it is 0.02 for a visible window and 0.1 for a minimised one; an
// overdue timer gives a negative time, which becomes 0.
double Application::idleSeconds() const {
    if (_stage->needsRedraw() && isVisible())
        return 0;
    const double untilTimer = (Timer::nextDue() - Timer::now()) / 1000;
    // `passTime` does not move the clock while the program is inactive, so its changes are no
    // reason to wake.
    double untilChange = _active ? Clock::main().timeToNextChange() : longestSleep;
    // The game goes on in a minimised window, but need not do so smoothly.
    if (!isVisible())
        untilChange = std::max(untilChange, longestStep);
    return std::clamp(std::min(untilTimer, untilChange), 0.0, longestSleep);
}

int Application::run() {
    double last = secondsSinceStart();
    // Each call also moves `last` on, so no stretch of time is counted twice.
    const auto sinceLast = [&last] {
        const double now = secondsSinceStart();
        return now - std::exchange(last, now);
    };
    EventWait events;
    while (!isExiting()) {
        const double idle = idleSeconds();
        SDL_Event event;
        bool isThere = events.next(event, idle);
        // What the player starts on waking the program begins now, not when it fell asleep.
        if (idle > 0) {
            const double slept = sinceLast();
            // Timers get all of the time slept, movement at most what was planned or
            // `longestStep`. After a planned 0.02 seconds that took 8, movements go on by 0.1;
            // after a planned 5 that took 5.003, by 5.
            passTime(slept, std::min(slept, std::max(idle, longestStep)));
        }
        for (; isThere; isThere = SDL_PollEvent(&event))
            handleSystemEvent(event);
        double passed = sinceLast();
        // A phone stands still while it handles these. What it hears only now begins now.
        if (passed > longestStep)
            passTime(std::exchange(passed, 0), longestStep);
        advanceTime(passed, passed);
        // With nothing drawn and nothing due the loop goes straight back, as the wait for events
        // paces it. Otherwise the delay below keeps it from spinning.
        if (!draw() && idleSeconds() > 0)
            continue;
        // Not every screen makes the program wait for it, nor does movement that nobody sees.
        const double rest = shortestFrame - (secondsSinceStart() - last);
        // Whole milliseconds, rounded down: a frame that took 4 ms leaves 12.67, so the loop waits
        // for 12.
        if (rest > 0)
            SDL_Delay(static_cast<std::uint32_t>(rest * 1000));
    }
    // The loop ends only once a code is set, so there is a value here.
    return *_exitCode;
}

void Application::advance(double seconds, bool isSeen) {
    advanceTime(seconds, seconds);
    if (isSeen)
        draw();
}

// The order matters: results from the network may start timers or change controls, and so may
// timers and the clock, so validation comes last to bring the controls up to date before drawing.
void Application::advanceTime(double seconds, double movement) {
    LoopSource::pollAll();
    passTime(seconds, movement);
    guarded([] { ValidationQueue::validate(); });
}

// While the program is inactive, timers still count but the main clock stands still. `_now` adds
// up the real seconds and dates touches and the statistics.
void Application::passTime(double seconds, double movement) {
    _now += seconds;
    Timer::advanceTo(Timer::now() + seconds * 1000);
    if (_active)
        guarded([&] { Clock::main().advanceTime(movement); });
}

bool Application::draw() {
    if (!isVisible() || !_stage->needsRedraw())
        return false;
    _stage->drawn();
    _painter.begin(screenWidth(), screenHeight(), _viewport, _stage->color());
    guarded([&] {
        // Only an even scale from stage units to pixels; where the stage begins is already in the
        // viewport given to `begin`.
        const Painter::Scope scope(_painter, {contentScale(), 0, 0, contentScale(), 0, 0});
        _stage->paint(_painter);
    });
    _painter.end();
    _window.present();
    if (_statistics)
        _statistics->countFrame(_now, _painter.drawCount());
    return true;
}

// Validates first so that controls changed since the last frame appear as they are now, and asks
// for a redraw because `draw` skips a stage without changes.
Bitmap Application::capture() {
    ValidationQueue::validate();
    _stage->redrawRequested();
    draw();
    return _painter.capture();
}

// Undoes the placing by `fitStage`: with a viewport that starts at 60 and a scale of 1.8, pixel
// 240 is stage position 100. A touch on a black bar lies outside the stage, for instance below 0.
void Application::touch(TouchPhase phase, Point pixel, int id) {
    const Point position{(pixel.x - _viewport.x) / contentScale(), (pixel.y - _viewport.y) / contentScale()};
    attempt([&] { _stage->touch(phase, position, id, _now); });
}

// Notches may be fractions, as half a notch from a fine wheel moves content by 45 units.
void Application::wheel(Point pixel, Point notches) {
    const Point position{(pixel.x - _viewport.x) / contentScale(), (pixel.y - _viewport.y) / contentScale()};
    attempt([&] { WheelEvent::send(*_stage, position, {notches.x * wheelStep, notches.y * wheelStep}); });
}

// The event is kept in a variable because the listeners' answer is read from it afterwards: "back"
// ends the program unless one of them has prevented that.
void Application::keyDown(int code) {
    Event event("keyDown", false, code);
    attempt([&] { dispatchEvent(event); });
    if (code == Back && !event.isDefaultPrevented())
        exit();
}

void Application::setActive(bool active) {
    if (_active == active)
        return;
    _active = active;
    // The end of a touch that is under way may never arrive once the program has left the front.
    if (!active)
        _stage->cancelTouch();
    tellWhetherInFront();
    if (active)
        _stage->redrawRequested();
}

// The new state is stored before the event goes out, so a repeated report of the same state sends
// nothing, even if a listener causes it.
void Application::tellWhetherInFront() {
    const bool isInFront = isVisible();
    if (std::exchange(_isInFront, isInFront) != isInFront)
        guarded([&] { dispatchEventWith(isInFront ? "activate" : "deactivate"); });
}

void Application::handleSystemEvent(const SDL_Event& event) {
    switch (event.type) {
    case SDL_QUIT:
        return exit();
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEMOTION:
    case SDL_MOUSEBUTTONUP:
        return handleMouse(event);
    case SDL_MOUSEWHEEL:
        return handleWheel(event);
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        return handleFinger(event);
    case SDL_KEYDOWN:
    case SDL_TEXTINPUT:
    case SDL_TEXTEDITING:
    case SDL_TEXTEDITING_EXT:
        return handleKeyboardEvent(*this, event);
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
            fitStage();
        else if (event.window.event == SDL_WINDOWEVENT_EXPOSED)
            _stage->redrawRequested();
        // A window event may have minimised or restored the window, so this check follows each of
        // them.
        return tellWhetherInFront();
    case SDL_APP_WILLENTERBACKGROUND:
        return setActive(false);
    case SDL_APP_DIDENTERFOREGROUND:
        return setActive(true);
    case SDL_RENDER_DEVICE_RESET:
        _window.renewContext();
        return _stage->redrawRequested();
    default:
        return;
    }
}

void Application::handleMouse(const SDL_Event& event) {
    const double ratio = _window.pixelRatio();
    // Systems also report fingers as a mouse.
    if (event.type == SDL_MOUSEMOTION) {
        // A mouse that only hovers is no touch; its movement counts while a touch is under way.
        if (event.motion.which != SDL_TOUCH_MOUSEID && _stage->currentTouch())
            touch(TouchPhase::Moved, {event.motion.x * ratio, event.motion.y * ratio});
        return;
    }
    if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT)
        return;
    touch(event.type == SDL_MOUSEBUTTONDOWN ? TouchPhase::Began : TouchPhase::Ended,
          {event.button.x * ratio, event.button.y * ratio});
}

void Application::handleWheel(const SDL_Event& event) {
    const double ratio = _window.pixelRatio();
    // The wheel acts on what lies under the pointer, whose position is in points like that of the
    // other mouse events.
    int x = 0, y = 0;
    SDL_GetMouseState(&x, &y);
    // The system counts notches away from the player.
    wheel({x * ratio, y * ratio}, {event.wheel.preciseX, -event.wheel.preciseY});
}

void Application::handleFinger(const SDL_Event& event) {
    const TouchPhase phase = event.type == SDL_FINGERDOWN     ? TouchPhase::Began
                             : event.type == SDL_FINGERMOTION ? TouchPhase::Moved
                                                              : TouchPhase::Ended;
    // SDL's finger ids have 64 bits; the remainder fits into an int, so 0x80000000 becomes 1.
    const int id = static_cast<int>(event.tfinger.fingerId % 0x7FFFFFFF);
    // SDL gives finger positions as fractions of the window: 0.5 on a screen 1920 pixels wide is
    // pixel 960.
    touch(phase, {event.tfinger.x * screenWidth(), event.tfinger.y * screenHeight()}, id);
}

}
