#pragma once

#include "core/Engine.h"
#include "engine/lists/ListCell.h"
#include "ui/lists/ControlsEvent.h"

namespace game {

/// Base of the client's list cells. A tap selects the cell; a kind of cell may add one more gesture, a double tap or a
/// press-and-hold, by naming it to this constructor.
///
/// Its list tells the tap as "itemTapped" once no second one can follow. Lists that open something and keep nothing
/// selected call `setSelectable(false)`, since a selected cell ignores taps.
///
/// Events, besides "change": "DoubleTap", "StartHold" and "EndHold". They bubble, the first two with the item.
class BaseListItemRenderer : public ListCell {
public:
    enum class Gesture { None, DoubleTap, Hold };
    static constexpr double DOUBLE_TAP_INTERVAL = 350;
    static constexpr double HODING_INTERVAL = 700;

    explicit BaseListItemRenderer(Gesture gesture = Gesture::None);

    /// Whether taps select the cell and double taps are told. Holds are told all the same.
    bool isTapEnabled() const { return _isTapEnabled; }
    void setTapEnabled(bool enabled) { _isTapEnabled = enabled; }
    bool isHoldingEnabled() const { return _gesture == Gesture::Hold; }
    bool isDoubleTapEnabled() const { return _gesture == Gesture::DoubleTap; }
    /// Adds a gesture to a cell that never had one; `None` goes back to plain taps.
    void setGesture(Gesture gesture);
    void setData(Value data) override;
    /// Before its time is over a hold ends with its touch; one that has been told lasts until the finger is lifted.
    void forgetTouch() override;
    void dispose() override;

protected:
    void onTouch(const Touch& touch) override;
    void onTap() override;
    void onRemovedFromStage() override;

private:
    void forgetGesture();
    void onGestureTimer();
    void onStageTouch(TouchEvent& event);
    void endHold();
    void select();

    Gesture _gesture = Gesture::None;
    Ref<Timer> _timer;
    WeakRef<Stage> _watchedStage;
    int _heldTouch = -1;
    bool _isHolding = false;
    bool _hasTappedOnce = false;
    bool _isTapEnabled = true;
};

}
