/*
 * Declares the stacking box and its two forms, a column and a row, which differ only in the
 * direction they pass on and in the names of their alignments. Alignment works across the stack,
 * never along it.
 */
#pragma once

#include "core/Engine.h"

namespace game {

/// Stacks its children and is as large as they are together. It follows their changes of size.
class StackBox : public Control {
public:
    double spacing() const { return _spacing; }
    void setSpacing(double spacing);
    const std::string& alignment() const { return _alignment; }
    void setAlignment(std::string alignment);

protected:
    enum class Direction { Down, Right };
    explicit StackBox(Direction direction);
    void draw() override;

private:
    void onAdded(Event& event);
    void onRemoved(Event& event);
    // A child's new size moves all that come after it, so the whole box is laid out again.
    void onChildResize() { invalidate(Invalid::Size); }
    void align();

    const Direction _direction;
    double _spacing = 5;
    // The same word as NONE in both derived boxes: children keep their place across the stack.
    std::string _alignment = "none";
};

class VBox : public StackBox {
public:
    static constexpr const char* LEFT = "left";
    static constexpr const char* RIGHT = "right";
    static constexpr const char* CENTER = "center";
    static constexpr const char* NONE = "none";

    VBox() : StackBox(Direction::Down) {}
};

class HBox : public StackBox {
public:
    static constexpr const char* TOP = "top";
    static constexpr const char* BOTTOM = "bottom";
    static constexpr const char* MIDDLE = "middle";
    static constexpr const char* NONE = "none";

    HBox() : StackBox(Direction::Right) {}
};

}
