#pragma once

#include "engine/base/Callback.h"

#include <cstdint>
#include <string>

struct SDL_Window;

namespace engine {

enum class ContextChange { Lost, Restored };

/// The program's window with its graphics context; on phones the whole screen. One at a time.
class Window {
public:
    /// The size is in points of the desktop and means nothing on phones. Throws when the system gives no window or no
    /// graphics context.
    Window(const std::string& title, int width, int height);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// In pixels.
    int width() const;
    int height() const;
    /// Pixels to one point; mouse positions come in points.
    double pixelRatio() const;
    SDL_Window* handle() const { return _window; }

    /// Whether the player has put it away.
    bool isMinimized() const;
    /// Shows what was drawn, in step with the screen.
    void present();

    /// Called when the system has taken the graphics context away, and again when there is a new one. Textures come
    /// back by themselves.
    void onContextChange(Callback<ContextChange> callback) { _onContextChange = std::move(callback); }
    /// Goes on with a new context in place of a lost one. The loop calls it when the system reports the loss.
    void renewContext();

    /// Differs for every graphics context; 0 while there is none. What was made in one context is gone in the next.
    static std::uint32_t context();

private:
    void createContext();

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    Callback<ContextChange> _onContextChange;
};

}
