#pragma once

#include "core/Engine.h"

namespace game {

/// An area with a frame behind its content. The theme gives the frame by the area's style when it comes on screen; a
/// screen may put another in its place afterwards.
class Framed : public Control {
public:
    const std::string& style() const { return _style; }
    DisplayObject* background() const { return _background.get(); }
    /// Takes the size of the area, now and whenever it changes.
    void setBackground(Ref<DisplayObject> background);

protected:
    explicit Framed(std::string style) : _style(std::move(style)) {}
    void draw() override;

private:
    std::string _style;
    Ref<DisplayObject> _background;
};

}
