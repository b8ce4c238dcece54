#pragma once

#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace engine {

/// The root of everything on screen, with a size of its own that is fitted to the window. Every touch reaches it in
/// the end, also one that meets nothing else.
///
/// Events: "resize" when its size changes; "back" when the player wants to leave what lies on top. Whatever closes at
/// it prevents the default, and leaves the rest alone.
class Stage : public Container {
public:
    Stage(double width, double height);

    double stageWidth() const { return _width; }
    double stageHeight() const { return _height; }
    void resize(double width, double height);
    std::uint32_t color() const { return _color; }
    void setColor(std::uint32_t color);

    /// Moves the one touch on. Further fingers are ignored until it has ended.
    void touch(TouchPhase phase, Point position, int id, double time);
    /// Ends a touch that the system took away, where it last was.
    void cancelTouch();
    const Touch* currentTouch() const { return _touch ? &*_touch : nullptr; }

    bool needsRedraw() const { return _needsRedraw; }
    void redrawRequested() { _needsRedraw = true; }
    void drawn() { _needsRedraw = false; }

    Rectangle boundsIn(const DisplayObject* space) const override;
    DisplayObject* hitTest(Point local) override;

private:
    void sendTouch();

    double _width;
    double _height;
    std::uint32_t _color = 0;
    std::optional<Touch> _touch;
    bool _needsRedraw = true;
};

}
