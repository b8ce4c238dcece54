/*
 * Follows a single touch from Began to Ended and sends its events to the object first hit, besides
 * holding the stage's size, colour and redraw flag. touch and cancelTouch update the stored touch,
 * then sendTouch delivers it.
 */
#include "engine/display/Stage.h"

namespace engine {

Stage::Stage(double width, double height) : _width(width), _height(height) {
    setStage(this);
}

void Stage::resize(double width, double height) {
    if (_width == width && _height == height)
        return;
    _width = width;
    _height = height;
    redrawRequested();
    dispatchEventWith("resize");
}

void Stage::setColor(std::uint32_t color) {
    if (_color == color)
        return;
    _color = color;
    redrawRequested();
}

Rectangle Stage::boundsIn(const DisplayObject* space) const {
    return matrixTo(space).boundsOf({0, 0, _width, _height});
}

DisplayObject* Stage::hitTest(Point local) {
    DisplayObject* hit = Container::hitTest(local);
    // Falling back on the stage itself means the result is never null, so a touch has a target to
    // dispatch to.
    return hit ? hit : this;
}

void Stage::touch(TouchPhase phase, Point position, int id, double time) {
    const bool isNew = phase == TouchPhase::Began;
    // Began needs that no touch is there, the other phases need one with the same id. While finger
    // 1 is down, Began and Moved of finger 2 are both dropped.
    if (isNew == _touch.has_value() || (_touch && _touch->id != id))
        return;
    if (isNew)
        _touch = Touch{id, phase, position, position, Ref<DisplayObject>(hitTest(position)), time};
    if (phase == TouchPhase::Moved && _touch->position == position)
        return;
    _touch->phase = phase;
    // A new touch was created with this position already, so its first movement is zero.
    _touch->previousPosition = std::exchange(_touch->position, position);
    _touch->time = time;
    sendTouch();
}

void Stage::cancelTouch() {
    if (!_touch)
        return;
    _touch->phase = TouchPhase::Ended;
    sendTouch();
}

void Stage::sendTouch() {
    // A copy: a listener may cancel the touch, or begin the next one.
    const Touch touch = *_touch;
    // Cleared before the listeners run, so that they find no current touch and can begin another.
    if (touch.phase == TouchPhase::Ended)
        _touch.reset();
    TouchEvent event(touch);
    touch.target->dispatchEvent(event);
    // What left the screen under the finger keeps its touch, but no longer leads up to the stage.
    if (!event.isStopped() && touch.target->root() != this)
        invokeListeners(event);
}

}
