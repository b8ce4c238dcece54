#include "engine/render/Window.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string_view>

#include <SDL2/SDL.h>

namespace engine {

namespace {

std::uint32_t lastContext = 0;
std::uint32_t currentContext = 0;
bool isOpen = false;

[[noreturn]] void fail(const char* what) {
    throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

/// How high it is can be known only once the window is shown.
constexpr int highestTitleBar = 40;

/// The edges of a larger window would lie beyond the desktop. It keeps the shape for which the program is laid out.
void fitToDesktop(int& width, int& height) {
    SDL_Rect desktop;
    if (std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen" || SDL_GetDisplayUsableBounds(0, &desktop) != 0)
        return;
    // The window lies in the middle, so there is as much room below it as above.
    const double room = desktop.h - 2 * highestTitleBar;
    const double scale = std::min({1.0, static_cast<double>(desktop.w) / width, room / height});
    width = static_cast<int>(std::lround(width * scale));
    height = static_cast<int>(std::lround(height * scale));
}

std::uint32_t windowFlags() {
    constexpr std::uint32_t common = SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI;
#if defined(__ANDROID__) || (defined(__APPLE__) && TARGET_OS_IPHONE)
    return common | SDL_WINDOW_FULLSCREEN | SDL_WINDOW_BORDERLESS;
#else
    return common | SDL_WINDOW_RESIZABLE;
#endif
}

}

Window::Window(const std::string& title, int width, int height) {
    if (isOpen)
        throw std::logic_error("a second window while one is open");
    // Else long sentences from an input method are cut off, and some systems hide its list of characters.
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        fail("no display");
    fitToDesktop(width, height);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    try {
        _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                   windowFlags());
        if (!_window)
            fail("no window");
        createContext();
    } catch (...) {
        if (_window)
            SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw;
    }
    isOpen = true;
}

Window::~Window() {
    currentContext = 0;
    isOpen = false;
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::createContext() {
    _context = SDL_GL_CreateContext(_window);
    if (!_context)
        fail("no OpenGL ES 3 context");
    SDL_GL_SetSwapInterval(1);
    currentContext = ++lastContext;
}

int Window::width() const {
    int width = 0;
    SDL_GL_GetDrawableSize(_window, &width, nullptr);
    return width;
}

int Window::height() const {
    int height = 0;
    SDL_GL_GetDrawableSize(_window, nullptr, &height);
    return height;
}

double Window::pixelRatio() const {
    int points = 0;
    SDL_GetWindowSize(_window, &points, nullptr);
    return points > 0 ? static_cast<double>(width()) / points : 1;
}

bool Window::isMinimized() const {
    return SDL_GetWindowFlags(_window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN);
}

void Window::present() {
    SDL_GL_SwapWindow(_window);
}

void Window::renewContext() {
    currentContext = 0;
    _onContextChange(ContextChange::Lost);
    // Some systems have already put a new context in the old one's place.
    void* const replacement = SDL_GL_GetCurrentContext();
    if (replacement && replacement != _context) {
        _context = replacement;
        currentContext = ++lastContext;
    } else {
        SDL_GL_DeleteContext(_context);
        createContext();
    }
    _onContextChange(ContextChange::Restored);
}

std::uint32_t Window::context() {
    return currentContext;
}

}
