/*
 * Joins a Began and the following Ended that reach the stage into one callback, and treats "back"
 * as another way to trigger it. start first detaches from the previous stage, so it can be called
 * repeatedly.
 */
#include "engine/display/StageTap.h"

namespace engine {

StageTap::StageTap(Callback<> onTap, const DisplayObject* except) : _onTap(std::move(onTap)), _except(except) {}

void StageTap::start(Stage* stage) {
    stop();
    _stage = stage;
    // The touch is recognised by its time, which its Began event still carries if it arrives
    // later; -1 means that there was none.
    _startTime = stage->currentTouch() ? stage->currentTouch()->time : -1;
    stage->addEventListener(TouchEvent::type, this, &StageTap::onTouch);
    stage->addEventListener("back", this, &StageTap::onBack);
}

void StageTap::stop() {
    _hasBegun = false;
    if (Stage* const stage = _stage.get()) {
        stage->removeEventListener(TouchEvent::type, this, &StageTap::onTouch);
        stage->removeEventListener("back", this, &StageTap::onBack);
    }
    _stage = nullptr;
}

void StageTap::onTouch(TouchEvent& event) {
    const Touch& touch = event.touch;
    // With no excepted object this matches nothing, as the search through the parents ends before
    // null.
    if (event.getTouch(_except.get()))
        return;
    // The touch that started this may still be on its way up to the stage.
    if (touch.phase == TouchPhase::Began)
        _hasBegun = touch.time != _startTime;
    else if (touch.phase == TouchPhase::Ended && std::exchange(_hasBegun, false))
        _onTap();
}

void StageTap::onBack(Event& event) {
    if (event.isDefaultPrevented())
        return;
    event.preventDefault();
    _onTap();
}

}
