#include "engine/app/Application.h"

#include "engine/base/Log.h"
#include "engine/controls/Keyboard.h"
#include "engine/controls/ValidationQueue.h"
#include "engine/display/WheelEvent.h"
#include "engine/text/FontLibrary.h"
#include "engine/text/TextView.h"
#include "engine/time/Clock.h"
#include "engine/time/LoopSource.h"
#include "engine/time/Timer.h"

#include <SDL.h>

namespace engine {

namespace {

Application* currentApplication = nullptr;

/// After a stall or a stay in the background, movements go on from where they were instead of jumping to their end.
constexpr double longestStep = 0.1;
/// Stage units that content moves for one notch of the mouse wheel.
constexpr double wheelStep = 90;
/// An idle program still looks around now and then.
constexpr double longestSleep = 10;

double secondsSinceStart() {
    return static_cast<double>(SDL_GetPerformanceCounter()) / static_cast<double>(SDL_GetPerformanceFrequency());
}

int keyCode(SDL_Keycode key) {
    switch (key) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        return Application::Back;
    case SDLK_MENU:
        return Application::Menu;
    case SDLK_AC_HOME:
        return Application::Home;
    default:
        return key;
    }
}

std::optional<Keyboard::Key> editingKey(const SDL_Keysym& pressed) {
    if (pressed.mod & (KMOD_CTRL | KMOD_GUI)) {
        switch (pressed.sym) {
        case SDLK_a:
            return Keyboard::Key::SelectAll;
        case SDLK_c:
            return Keyboard::Key::Copy;
        case SDLK_x:
            return Keyboard::Key::Cut;
        case SDLK_v:
            return Keyboard::Key::Paste;
        default:
            return {};
        }
    }
    switch (pressed.sym) {
    case SDLK_LEFT:
        return Keyboard::Key::Left;
    case SDLK_RIGHT:
        return Keyboard::Key::Right;
    case SDLK_UP:
        return Keyboard::Key::Up;
    case SDLK_DOWN:
        return Keyboard::Key::Down;
    case SDLK_HOME:
        return Keyboard::Key::Home;
    case SDLK_END:
        return Keyboard::Key::End;
    case SDLK_BACKSPACE:
        return Keyboard::Key::Backspace;
    case SDLK_DELETE:
        return Keyboard::Key::Delete;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Keyboard::Key::Enter;
    default:
        return {};
    }
}

/// The system's clipboard and soft keyboard, for the field that has the focus.
Keyboard::System systemKeyboard() {
    Keyboard::System system;
    system.open = [](const Keyboard::Field&) { SDL_StartTextInput(); };
    system.close = [] { SDL_StopTextInput(); };
    system.copy = [](const std::string& text) { SDL_SetClipboardText(text.c_str()); };
    system.paste = [] {
        char* const text = SDL_GetClipboardText();
        const std::string pasted = text ? text : "";
        SDL_free(text);
        return pasted;
    };
    return system;
}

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

Application::Application(const Settings& settings)
    : _window(settings.title, settings.width, settings.height),
      _stage(make<Stage>(settings.width, settings.height)), _stageSize{_stage->stageWidth(), _stage->stageHeight()} {
    currentApplication = this;
    fitStage();
    if (settings.isDriven)
        return;
    LoopSource::setWaker(wakeLoop);
    Keyboard::setSystem(systemKeyboard());
}

Application::~Application() {
    LoopSource::setWaker(nullptr);
    _stage->removeChildren(true);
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

void Application::fitStage() {
    const double scale = std::min(screenWidth() / _stageSize.x, screenHeight() / _stageSize.y);
    const double width = _stageSize.x * scale;
    const double height = _stageSize.y * scale;
    // Less than a pixel row at the edge is rounding, not a bar.
    const double left = std::floor((screenWidth() - width) / 2 + 0.01);
    const double top = std::floor((screenHeight() - height) / 2 + 0.01);
    _viewport = {left, top, width, height};
    _stage->resize(_stageSize.x, _stageSize.y);
    FontLibrary::setContentScale(contentScale());
    _stage->redrawRequested();
    if (_statistics)
        _statistics->setPosition(4, _stageSize.y - 18);
}

void Application::setStatisticsVisible(bool visible) {
    if (visible == (_statistics != nullptr))
        return;
    if (visible) {
        _statistics = make<Statistics>();
        _stage->addChild(_statistics);
        fitStage();
    } else {
        _statistics->removeFromParent(true);
        _statistics = nullptr;
    }
}

void Application::setKeepAwake(bool keepAwake) {
    keepAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void Application::exit(int code) {
    if (isExiting())
        return;
    dispatchEventWith("exit");
    _exitCode = code;
}

double Application::idleSeconds() const {
    if (_stage->needsRedraw() && _active)
        return 0;
    const double untilTimer = (Timer::nextDue() - Timer::now()) / 1000;
    const double untilChange = _active ? Clock::main().timeToNextChange() : longestSleep;
    return std::clamp(std::min(untilTimer, untilChange), 0.0, longestSleep);
}

int Application::run() {
    double last = secondsSinceStart();
    while (!isExiting()) {
        const double idle = idleSeconds();
        handleSystemEvents(idle);
        const double now = secondsSinceStart();
        // Time that was slept through on purpose counts in full: nothing was moving.
        const double passed = std::min(now - last, std::max(idle, longestStep));
        last = now;
        advanceTime(passed);
        draw();
    }
    return *_exitCode;
}

void Application::advance(double seconds) {
    advanceTime(seconds);
    if (_stage->needsRedraw())
        draw();
}

void Application::advanceTime(double seconds) {
    _now += seconds;
    LoopSource::pollAll();
    Timer::advanceTo(Timer::now() + seconds * 1000);
    if (_active)
        guarded([&] { Clock::main().advanceTime(seconds); });
    guarded([] { ValidationQueue::validate(); });
}

void Application::draw() {
    if (!_active || !_stage->needsRedraw())
        return;
    _stage->drawn();
    _painter.begin(screenWidth(), screenHeight(), _viewport, _stage->color());
    guarded([&] {
        const Painter::Scope scope(_painter, {contentScale(), 0, 0, contentScale(), 0, 0});
        _stage->paint(_painter);
    });
    _painter.end();
    _window.present();
    if (_statistics)
        _statistics->countFrame(_now, _painter.drawCount());
}

Bitmap Application::capture() {
    ValidationQueue::validate();
    _stage->redrawRequested();
    draw();
    return _painter.capture();
}

void Application::touch(TouchPhase phase, Point pixel, int id) {
    const Point position{(pixel.x - _viewport.x) / contentScale(), (pixel.y - _viewport.y) / contentScale()};
    guarded([&] { _stage->touch(phase, position, id, _now); });
}

void Application::wheel(Point pixel, Point notches) {
    const Point position{(pixel.x - _viewport.x) / contentScale(), (pixel.y - _viewport.y) / contentScale()};
    guarded([&] { WheelEvent::send(*_stage, position, {notches.x * wheelStep, notches.y * wheelStep}); });
}

void Application::keyDown(int code) {
    Event event("keyDown", false, code);
    guarded([&] { dispatchEvent(event); });
    if (code == Back && !event.isDefaultPrevented())
        exit();
}

void Application::setActive(bool active) {
    if (_active == active)
        return;
    _active = active;
    if (!active)
        _stage->cancelTouch();
    guarded([&] { dispatchEventWith(active ? "activate" : "deactivate"); });
    if (active)
        _stage->redrawRequested();
}

void Application::handleSystemEvents(double longestWait) {
    SDL_Event event;
    const int milliseconds = static_cast<int>(longestWait * 1000);
    bool isThere = milliseconds > 0 ? SDL_WaitEventTimeout(&event, milliseconds) : SDL_PollEvent(&event);
    for (; isThere; isThere = SDL_PollEvent(&event)) {
        const double ratio = _window.pixelRatio();
        switch (event.type) {
        case SDL_QUIT:
            exit();
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT)
                touch(TouchPhase::Began, {event.button.x * ratio, event.button.y * ratio});
            break;
        case SDL_MOUSEMOTION:
            if (event.motion.which != SDL_TOUCH_MOUSEID && _stage->currentTouch())
                touch(TouchPhase::Moved, {event.motion.x * ratio, event.motion.y * ratio});
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT)
                touch(TouchPhase::Ended, {event.button.x * ratio, event.button.y * ratio});
            break;
        case SDL_MOUSEWHEEL: {
            int x = 0, y = 0;
            SDL_GetMouseState(&x, &y);
            // The system counts notches away from the player.
            wheel({x * ratio, y * ratio}, {event.wheel.preciseX, -event.wheel.preciseY});
            break;
        }
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: {
            const TouchPhase phase = event.type == SDL_FINGERDOWN     ? TouchPhase::Began
                                     : event.type == SDL_FINGERMOTION ? TouchPhase::Moved
                                                                      : TouchPhase::Ended;
            const int id = static_cast<int>(event.tfinger.fingerId % 0x7FFFFFFF);
            touch(phase, {event.tfinger.x * screenWidth(), event.tfinger.y * screenHeight()}, id);
            break;
        }
        case SDL_KEYDOWN:
            if (const auto key = editingKey(event.key.keysym);
                !key || !Keyboard::key(*key, event.key.keysym.mod & KMOD_SHIFT))
                keyDown(keyCode(event.key.keysym.sym));
            break;
        case SDL_TEXTINPUT:
            Keyboard::text(event.text.text);
            break;
        case SDL_TEXTEDITING:
            Keyboard::composition(event.edit.text);
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
                fitStage();
            else if (event.window.event == SDL_WINDOWEVENT_EXPOSED)
                _stage->redrawRequested();
            break;
        case SDL_APP_WILLENTERBACKGROUND:
            setActive(false);
            break;
        case SDL_APP_DIDENTERFOREGROUND:
            setActive(true);
            break;
        case SDL_RENDER_DEVICE_RESET:
            _window.renewContext();
            _stage->redrawRequested();
            break;
        default:
            break;
        }
    }
}

}
