#pragma once

#include "engine/controls/Button.h"

namespace engine {

/// Buttons of one size that share the space of a control, side by side or one below the other. Its children are the
/// buttons, in order; `validate` makes and places them at once.
class ButtonRow : public Control {
public:
    enum class Direction { Horizontal, Vertical };
    using Factory = std::function<Ref<Button>()>;

    Button* button(std::size_t index) const { return static_cast<Button*>(childAt(index)); }
    void setDirection(Direction direction);
    void setGap(double gap);
    /// Makes the buttons instead of plain ones with the control's style name for its parts.
    void setButtonFactory(Factory factory);

protected:
    ButtonRow(Direction direction, std::string partStyle);
    void setLabels(std::vector<std::string> labels);
    const std::vector<std::string>& labels() const { return _labels; }
    virtual void onTriggered(std::size_t index) = 0;
    /// Called for each button after its label is set.
    virtual void refresh(Button&, std::size_t) {}
    void draw() override;

private:
    void makeButtons();
    Point measureButtons() const;
    void place();
    void onButton(Event& event);

    std::vector<std::string> _labels;
    std::string _partStyle;
    Factory _factory;
    Direction _direction;
    double _gap = 0;
};

}
