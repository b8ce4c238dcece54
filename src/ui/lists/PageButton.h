#pragma once

#include "engine/lists/List.h"
#include "ui/controls/CustomButton.h"
#include "ui/lists/CardSetPagePanel.h"

namespace game {

/// Turns the pages of a list that the finger does not scroll. A tap turns one page, a finger that stays turns one after
/// the other. Where no page follows the button is disabled.
///
/// The pictures are those for pages below each other; for pages side by side, turn the button by -90 degrees.
class PageButton : public CustomButton {
public:
    enum class Direction { Back, Forward };
    /// Seconds between two pages while the button is held.
    static constexpr double REPEAT_TIME = 0.4;
    static constexpr double TURN_TIME = 0.25;

    /// While the button is held, the panel lies over the list and shows where it is.
    PageButton(Ref<List> list, Direction direction, Ref<CardSetPagePanel> panel = nullptr);

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    void turnPage();
    void update();

    void onPageTouch(TouchEvent& event);
    void onHold();
    void letGo();

    const Ref<List> _list;
    const Direction _direction;
    const Ref<CardSetPagePanel> _panel;
    /// Runs while the button is held.
    Ref<DelayedCall> _repeat;
    bool _hasTurned = false;
};

}
