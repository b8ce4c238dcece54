#pragma once

#include "engine/display/Stage.h"
#include "engine/render/Painter.h"
#include "engine/render/Window.h"

#include <optional>
#include <string>

union SDL_Event;

namespace engine {

/// The running program: one window with one stage in it, and the loop that moves everything on.
///
/// Each frame runs in this order: the player's input, results from the network, timers that are due, the main clock,
/// controls that have changed, drawing. A frame in which nothing changed is not drawn, and while nothing is due the
/// program sleeps.
///
/// Events: "activate" and "deactivate" when the program comes to the front or leaves it, as a minimised one has;
/// "keyDown" with the key's code as data, whose default `preventDefault` switches off; "exit" before it ends;
/// "contextLost" and "contextRestored" when the system has taken the graphics device away and given it back, after
/// which textures return by themselves.
class Application : public EventDispatcher {
public:
    struct Settings {
        std::string title;
        /// Of the desktop's window; phones use the whole screen.
        int width = 1024;
        int height = 768;
        /// A program that is played by hand instead of by `run`: tests, and writing pictures.
        bool isDriven = false;
    };

    /// Keys that phones have and `keyDown` names by these codes; on a desktop Escape stands for "back".
    enum Key { Back = 16777238, Menu = 16777234, Home = 36 };

    explicit Application(const Settings& settings);
    ~Application() override;
    static Application* current();

    Stage& stage() { return *_stage; }
    /// The screen in pixels.
    int screenWidth() const { return _window.width(); }
    int screenHeight() const { return _window.height(); }
    /// Lays the stage out at this size, scaled evenly to the screen and centred; what remains at the sides is black.
    void setStageSize(double width, double height);
    /// Pixels of the screen for one unit of the stage.
    double contentScale() const { return _viewport.width / _stage->stageWidth(); }
    const Rectangle& viewport() const { return _viewport; }
    /// Where an area of the stage lies in the window, in the points that the system counts in.
    Rectangle toWindow(const Rectangle& area) const;
    /// Shows drawing speed and draw calls in the lower left corner.
    void setStatisticsVisible(bool visible);
    void setKeepAwake(bool keepAwake);

    /// Runs until `exit`, and gives its code.
    int run();
    void exit(int code = 0);
    bool isExiting() const { return _exitCode.has_value(); }

    /// One frame by hand, this many seconds after the last. One that nobody looks at need not be drawn.
    void advance(double seconds, bool isSeen = true);
    /// Draws what the stage shows now, and gives the picture.
    Bitmap capture();
    /// Input as it arrives from the system; positions in pixels of the screen.
    void touch(TouchPhase phase, Point pixel, int id = 0);
    /// Turns the mouse wheel by so many notches, to the right and down.
    void wheel(Point pixel, Point notches);
    void keyDown(int code);
    void setActive(bool active);

private:
    class Statistics;
    void handleSystemEvent(const SDL_Event& event);
    void handleMouse(const SDL_Event& event);
    void handleWheel(const SDL_Event& event);
    void handleFinger(const SDL_Event& event);
    /// Timers count the real seconds, movements may go on by less.
    void advanceTime(double seconds, double movement);
    void passTime(double seconds, double movement);
    /// False when there is nothing new to show.
    bool draw();
    bool isVisible() const { return _active && !_window.isMinimized(); }
    /// A phone reports both its window and the program; that counts once.
    void tellWhetherInFront();
    double idleSeconds() const;
    void fitStage();

    Window _window;
    Painter _painter;
    Ref<Stage> _stage;
    Rectangle _viewport;
    Point _stageSize;
    Ref<Statistics> _statistics;
    double _now = 0;
    bool _active = true;
    bool _isInFront = true;
    std::optional<int> _exitCode;
};

}
