#pragma once

#include "engine/app/Application.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

/// Plays a program as a person would: by what is on the screen. Things are found by a text that they show or by their
/// name; the topmost one counts. What cannot be seen or reached cannot be tapped, and fails the test with a list of
/// what is there instead.
class Player {
public:
    explicit Player(engine::Application& application) : _application(application) {}
    /// Called before each frame.
    std::function<void()> beforeFrame = [] {};

    void tap(std::string_view what);
    void tapAt(double x, double y);
    /// Keeps the finger on it for so long, then lifts it.
    void hold(std::string_view what, double seconds);
    /// Puts the finger down without lifting it, and lifts it where it is.
    void press(std::string_view what);
    void release();
    /// The target need not be there before the drag has begun.
    void drag(std::string_view what, std::string_view ontoWhat);
    /// Moves the finger in small steps over this time.
    void swipe(engine::Point from, engine::Point to, double seconds = 0.2);
    /// Types into the field that has the focus.
    void type(std::string_view text);
    void pressBack() { _application.keyDown(engine::Application::Back); }
    void leaveAndReturn();

    /// Lets time pass, frame by frame.
    void wait(double seconds);
    /// Waits until the text or name is there; false when it does not come in time.
    bool waitFor(std::string_view what, double longest = 10);

    bool sees(std::string_view what) const { return find(what) != nullptr; }
    /// The topmost visible object that shows the text or has the name; null when there is none.
    engine::DisplayObject* find(std::string_view what) const;
    /// Everything that can be read, topmost last.
    std::vector<std::string> texts() const;
    /// Writes the screen as a PNG file into the folder `pictures` beside the running tests.
    void savePicture(const std::string& name) const;

private:
    engine::Point reach(std::string_view what);
    void finger(engine::TouchPhase phase, engine::Point position);
    void moveTo(engine::Point to, double seconds);
    void advance(double seconds, bool isSeen = false);

    engine::Application& _application;
    engine::Point _finger;
};
