/*
 * Places a thumb on its track from a position, a maximum and a view length, and turns a touch on
 * the bar back into a position. The owner hands in the numbers with setRange, and drawing and
 * touches share them through track(). A drag leaves the stored position alone: it sends "change",
 * and the thumb moves once the owner answers with setRange.
 */
#include "engine/lists/ScrollBar.h"

#include "engine/display/Quad.h"

namespace engine {

ScrollBar::ScrollBar(ScrollDirection direction) : _direction(direction) {
    const Ref<Quad> plain = make<Quad>(5, 5, 0x808080);
    plain->setAlpha(0.7);
    setThumb(plain);
    setPadding(Padding::all(2));
    setQuickHitArea(true);
    addEventListener(TouchEvent::type, this, [this](TouchEvent& event) { onTouch(event.touch); });
}

void ScrollBar::setThumb(Skin thumb) {
    if (_thumb == thumb)
        return;
    if (_thumb)
        removeChild(_thumb.get());
    _thumb = std::move(thumb);
    if (_thumb)
        addChild(_thumb.get());
    invalidate(Invalid::Styles);
}

void ScrollBar::setPadding(const Padding& padding) {
    if (_padding == padding)
        return;
    _padding = padding;
    invalidate(Invalid::Layout);
}

void ScrollBar::setRange(double position, double max, double view) {
    if (_position == position && _max == max && _view == view)
        return;
    _position = position;
    _max = max;
    _view = view;
    invalidate(Invalid::Data);
}

// The thumb takes the share of the track that the view has of the whole content: a track of 200, a
// view of 100 and a max of 300 give 200 * 100 / 400 = 50. Pulled 50 beyond an edge, it shrinks to
// 25 if its natural size allows. The lower bound is limited to the length, as std::clamp needs
// ordered bounds.
ScrollBar::Track ScrollBar::track() const {
    const bool isVertical = _direction == ScrollDirection::Vertical;
    const double start = isVertical ? _padding.top : _padding.left;
    const double length = isVertical ? height() - _padding.vertical() : width() - _padding.horizontal();
    const double shortest = isVertical ? _thumb.naturalHeight() : _thumb.naturalWidth();
    // Content pulled beyond its edge squeezes the thumb.
    const double beyond = std::max({0.0, -_position, _position - _max});
    const double share = _view > 0 ? std::max(0.0, _view - beyond) / (_view + _max) : 1;
    return {start, length, std::clamp(length * share, std::min(shortest, length), length)};
}

void ScrollBar::draw() {
    const bool isVertical = _direction == ScrollDirection::Vertical;
    setMeasuredSize(_thumb.naturalWidth() + _padding.horizontal(), _thumb.naturalHeight() + _padding.vertical());
    if (!_thumb)
        return;
    const Track track = this->track();
    const double share = _max > 0 ? std::clamp(_position / _max, 0.0, 1.0) : 0;
    const double place = track.start + (track.length - track.thumb) * share;
    if (isVertical) {
        _thumb->setPosition(_padding.left, place);
        _thumb->setHeight(track.thumb);
    } else {
        _thumb->setPosition(place, _padding.top);
        _thumb->setWidth(track.thumb);
    }
}

void ScrollBar::onTouch(const Touch& touch) {
    if (touch.phase == TouchPhase::Ended)
        _grip.reset();
    const Track track = this->track();
    const double free = track.length - track.thumb;
    if (touch.phase == TouchPhase::Ended || free <= 0 || _max <= 0)
        return;
    const Point point = touch.positionIn(this);
    const double place = (_direction == ScrollDirection::Vertical ? point.y : point.x) - track.start;
    if (touch.phase == TouchPhase::Began) {
        const double grip = place - free * std::clamp(_position / _max, 0.0, 1.0);
        // Beside the thumb, the thumb jumps under the finger.
        _grip = grip >= 0 && grip <= track.thumb ? grip : track.thumb / 2;
        takeTouch(touch);
    }
    // With a free way of 150, a max of 300 and a grip of 25, a finger at 100 asks for (100 - 25) /
    // 150 * 300 = 150. A touch that began while nothing could scroll has no grip, and its moves do
    // nothing.
    if (_grip)
        dispatchEventWith("change", std::clamp((place - *_grip) / free, 0.0, 1.0) * _max);
}

}
