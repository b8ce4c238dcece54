/*
 * Turns touches on a list cell into a selection, a double tap or a hold. One timer serves both
 * gestures: it decides that no second tap came, or that the finger stayed long enough. A hold also
 * listens on the stage, so its end is heard even after the cell has forgotten the touch.
 */
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

BaseListItemRenderer::BaseListItemRenderer(Gesture gesture) {
    setGesture(gesture);
}

void BaseListItemRenderer::setGesture(Gesture gesture) {
    // The timer is made once, with the interval of its gesture, so a cell that has one cannot take
    // up another gesture, even after None.
    if (gesture != Gesture::None && _timer)
        return;
    _gesture = gesture;
    if (gesture == Gesture::None)
        return;
    const double interval = gesture == Gesture::Hold ? HODING_INTERVAL : DOUBLE_TAP_INTERVAL;
    _timer = make<Timer>(Callback<>(this, &BaseListItemRenderer::onGestureTimer), interval, 1);
}

void BaseListItemRenderer::setData(Value data) {
    // A gesture meant the item on which it began; the list may show another one in this cell before it is complete.
    if (data != this->data())
        forgetGesture();
    ListCell::setData(std::move(data));
}

// Leaves _isHolding alone, so a hold already told still ends with END_HOLD.
void BaseListItemRenderer::forgetGesture() {
    if (_timer)
        _timer->stop();
    _hasTappedOnce = false;
}

void BaseListItemRenderer::onRemovedFromStage() {
    // A tap that waits for a second one would otherwise choose in a list that has been closed.
    forgetGesture();
    ListCell::onRemovedFromStage();
}

void BaseListItemRenderer::forgetTouch() {
    if (_gesture == Gesture::Hold)
        _timer->stop();
    ListCell::forgetTouch();
}

void BaseListItemRenderer::onTouch(const Touch& touch) {
    // Asked before the base handles the touch, which may change touchId().
    const bool isNewPress = touch.phase == TouchPhase::Began && touchId() == -1;
    ListCell::onTouch(touch);
    if (!isNewPress || _gesture != Gesture::Hold || !stage())
        return;
    _timer->restart();
    _heldTouch = touch.id;
    _watchedStage = stage();
    stage()->addEventListener(TouchEvent::type, this, &BaseListItemRenderer::onStageTouch);
}

void BaseListItemRenderer::onTap() {
    // The release of a told hold must not choose the cell too; this needs _isHolding to be still
    // set when the tap arrives.
    if (isSelected() || _isHolding)
        return;
    if (_gesture != Gesture::DoubleTap)
        return select();
    // The first tap sets the flag and starts the wait; a second within it clears the flag and is
    // told as a double tap. If the timer ends first, the single tap selects.
    _hasTappedOnce = !_hasTappedOnce;
    if (_hasTappedOnce)
        return _timer->restart();
    _timer->stop();
    if (_isTapEnabled)
        dispatchEventWith(ControlsEvent::DOUBLE_TAP, true, data());
}

void BaseListItemRenderer::select() {
    if (_timer)
        _timer->stop();
    if (_isTapEnabled)
        choose();
}

void BaseListItemRenderer::onGestureTimer() {
    if (_gesture == Gesture::Hold) {
        _isHolding = true;
        dispatchEventWith(ControlsEvent::START_HOLD, true, data());
    } else if (std::exchange(_hasTappedOnce, false)) {
        select();
    }
}

void BaseListItemRenderer::onStageTouch(TouchEvent& event) {
    const Touch& touch = event.touch;
    // Other fingers may lift without ending the hold.
    if (touch.phase == TouchPhase::Ended && touch.id == _heldTouch)
        endHold();
}

void BaseListItemRenderer::endHold() {
    if (Stage* stage = _watchedStage.get())
        stage->removeEventListener(TouchEvent::type, this, &BaseListItemRenderer::onStageTouch);
    _timer->stop();
    if (std::exchange(_isHolding, false))
        dispatchEventWith(ControlsEvent::END_HOLD, true);
}

void BaseListItemRenderer::dispose() {
    forgetGesture();
    if (Stage* stage = _watchedStage.get())
        stage->removeEventListener(TouchEvent::type, this, &BaseListItemRenderer::onStageTouch);
    setData({});
    setOwner(nullptr);
    ListCell::dispose();
}

}
