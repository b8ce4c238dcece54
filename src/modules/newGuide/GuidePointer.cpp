/*
 * Finds the place a step frames and follows it by looking again at short intervals. Each look
 * either shows the frame where the place is now, or counts a miss; enough misses in a row are told
 * as "Lost". Lists around the place are held still from the first sighting until rest, which also
 * ends the looking.
 */
#include "modules/newGuide/GuidePointer.h"

#include "core/UpdateManager.h"
#include "ui/loading/LoadServiceBar.h"

namespace game {

namespace {

constexpr double secondsBetweenLooks = 0.08;
/// Half a second: pages of a window need a moment until they are there.
constexpr int mostMisses = 6;
/// What an arrow needs above the place at which it points.
constexpr double arrowHeight = 80;

}

// The former step's look and lists are let go before the new step is set. Only a pointer to the
// step is kept, so it must outlive the pointing.
void GuidePointer::pointAt(const script::Step& step) {
    rest();
    _step = &step;
    _misses = 0;
    _layer.setOperable(step.isOperable());
    if (!step.frame.place)
        return;
    look();
}

void GuidePointer::rest() {
    UpdateManager::instance().ornaments().remove(std::exchange(_looking, nullptr));
    releaseLists();
    hide();
}

void GuidePointer::hide() {
    _area.reset();
    _layer.hideOverlay();
    _layer.hideFallArrow();
    _layer.hideGridTip();
    _layer.hideMoveCard();
}

// The next look is booked before anything else, because a miss may send "Lost", and a listener
// that calls rest or pointAt must find that call to cancel it.
void GuidePointer::look() {
    // Once a frame at most: a slow one must not use up the patience.
    _looking = UpdateManager::instance().ornaments().delayCall({this, &GuidePointer::look}, secondsBetweenLooks);
    const script::Place place = _step->frame.place();
    if (!place.isThere())
        return miss();
    _misses = 0;
    // Done before the area is taken, since stopping a list scrolls it to its beginning.
    if (_stopped.empty())
        stopLists(place.object());
    // An absent area differs from any rectangle, so a place that comes back is shown again; an
    // unmoved one is not redrawn.
    if (const Rectangle area = place.area(); area != _area)
        show(area);
}

void GuidePointer::miss() {
    // A hint may be missing for any length of time: it is hidden, but touch is not blocked and
    // "Lost" is not sent.
    if (_step->frame.isHint) {
        if (_area)
            hide();
        return;
    }
    // True at the first miss, whether or not a frame was up; show allows touching again.
    if (std::exchange(_area, std::nullopt) || _misses == 0) {
        hide();
        _layer.setOperable(false);
    }
    // What the server owes may well be what is missing.
    if (LoadServiceBar::instance().isOnStage())
        return;
    // Equality sends it once; later misses count on past 6 in silence.
    if (++_misses == mostMisses)
        dispatchEventWith("Lost");
}

void GuidePointer::show(const Rectangle& area) {
    const script::Frame& frame = _step->frame;
    _area = area;
    _layer.setOperable(_step->isOperable());
    if (!frame.isOpen)
        _layer.showOverlay(area, frame.shade);
    const double middle = area.x + area.width / 2;
    // With the area at 50 and a depth of 10 the tip would be at 60, less than the 80 an arrow
    // needs, so it points up from below instead.
    const bool isTooHigh = frame.arrow == script::Arrow::Down && area.y + frame.depth < arrowHeight;
    switch (isTooHigh ? script::Arrow::Up : frame.arrow) {
    case script::Arrow::None:
        break;
    case script::Arrow::Down:
        _layer.showArrow({middle, area.y + frame.depth});
        break;
    case script::Arrow::Up:
        _layer.showArrow({middle, area.bottom() - frame.depth}, NewGuideArrowOne::UP_STYLE);
        break;
    case script::Arrow::Falling:
        _layer.showFallArrow({middle, area.y + frame.depth});
        break;
    }
    if (frame.isBlinking)
        _layer.showGridTip(area);
    if (_step->slide) {
        const script::Slide slide = _step->slide();
        _layer.showMoveCard(slide.card, slide.from, slide.to);
    }
}

void GuidePointer::stopLists(DisplayObject* object) {
    // Goes on up to the root, as lists may lie within lists. Each one's policies are saved before
    // they are switched off.
    for (DisplayObject* parent = object; parent; parent = parent->parent()) {
        auto* const list = dynamic_cast<Scroller*>(parent);
        if (!list)
            continue;
        _stopped.push_back({WeakRef<Scroller>(list), list->horizontalScrollPolicy(), list->verticalScrollPolicy()});
        list->setHorizontalScrollPolicy(ScrollPolicy::Off);
        list->setVerticalScrollPolicy(ScrollPolicy::Off);
        list->scrollToPosition(0, 0);
    }
}

// The record is emptied first, so a second call changes nothing. Lists destroyed meanwhile are
// skipped.
void GuidePointer::releaseLists() {
    for (const StoppedList& stopped : std::exchange(_stopped, {})) {
        Scroller* const list = stopped.list.get();
        if (!list)
            continue;
        list->setHorizontalScrollPolicy(stopped.horizontal);
        list->setVerticalScrollPolicy(stopped.vertical);
    }
}

}
