/*
 * Moves a content container behind a clipped view, on two axes that each hold a position, a limit
 * and a motion. Touches run from onTouch through onStageTouch and drag to letGo, whose release may
 * start a motion that advanceTime carries on until endScrollAtRest. Wheel steps and scrollToPage
 * end in scrollToPosition. These paths change the positions through moveTo, which sends "scroll".
 * A draw first settles the extents in layOut, then shows the content and updates the bars, so
 * calls that need the limits validate first.
 */
#include "engine/lists/Scroller.h"

#include "engine/display/Stage.h"

namespace engine {

namespace {

/// A finger that moves less than this, in stage units, means a tap: somewhat more than a millimetre on a phone.
constexpr double tapDistance = 12;
/// Content slower than this, in units a second, may be tapped as if it stood still.
constexpr double tapSpeed = 60;
/// From this speed on a swipe turns the page, however short it was.
constexpr double swipeSpeed = 200;
constexpr double fastestThrow = 8000;
/// Seconds of a finger's way that count for the speed of a throw.
constexpr double throwMemory = 0.1;
// Serves both as the time of a wheel step's glide and as the pause after which the wheel may turn
// another page.
constexpr double wheelSeconds = 0.2;

/// How far content follows a finger that pulls it beyond an edge: less and less, and never a whole view.
double stretched(double pull, double view) {
    // With a view of 550, a pull of 1000 gives 550 * (1 - 1 / 2) = 275. An empty view gives 0,
    // which also avoids dividing by zero.
    return view <= 0 ? 0 : view * (1 - 1 / (pull * 0.55 / view + 1));
}

/// The pull that holds the content so far beyond an edge.
double pullFor(double stretch, double view) {
    // The inverse of stretched: 275 in a view of 550 gives 1000 * (1 / 0.5 - 1) = 1000. A stretch
    // of a whole view has no finite pull and gives 0.
    return view <= stretch ? 0 : view / 0.55 * (1 / (1 - stretch / view) - 1);
}

double withElasticEdges(double place, double max, double view) {
    if (place < 0)
        return -stretched(-place, view);
    return place > max ? max + stretched(place - max, view) : place;
}

double withoutElasticEdges(double position, double max, double view) {
    if (position < 0)
        return -pullFor(-position, view);
    return position > max ? max + pullFor(position - max, view) : position;
}

}

Scroller::Scroller() : _view(make<Container>()), _content(make<Container>()) {
    _view->addChild(_content);
    addChild(_view);
    addEventListener(TouchEvent::type, this, [this](TouchEvent& event) { onTouch(event.touch); });
    addEventListener(WheelEvent::type, this, [this](WheelEvent& event) { onWheel(event); });
    addEventListener(touchTaken, this, [this](Event& event) { onTouchTaken(event.data); });
}

// Settings

void Scroller::setPolicy(Axis& axis, ScrollPolicy policy) {
    if (axis.policy == policy)
        return;
    axis.policy = policy;
    // A drag that the new policy forbids ends at once, with no speed. The release may start a
    // spring, so the clock has to run; if nothing moves, the next advanceTime leaves it again.
    if (axis.dragged && !axis.canDrag()) {
        axis.dragged = false;
        release(axis, 0);
        Clock::main().add(this);
    }
    invalidate(Invalid::Layout);
}

void Scroller::setSnapToPages(bool snap) {
    if (_snapping == snap)
        return;
    _snapping = snap;
    invalidate(Invalid::Layout);
}

void Scroller::setBackground(Skin background) {
    if (_background == background)
        return;
    if (_background)
        removeChild(_background.get());
    _background = std::move(background);
    if (_background)
        addChildAt(_background.get(), 0);
    invalidate(Invalid::Styles);
}

void Scroller::setPadding(const Padding& padding) {
    if (_padding == padding)
        return;
    _padding = padding;
    invalidate(Invalid::Layout);
}

// Scroll bars

void Scroller::setScrollBarDisplay(ScrollBarDisplay display) {
    if (_barDisplay == display)
        return;
    _barDisplay = display;
    if (isInitialized())
        createBars();
}

void Scroller::setScrollBarFactory(ScrollBarFactory factory) {
    _barFactory = std::move(factory);
    if (isInitialized())
        createBars();
}

void Scroller::createBars() {
    for (const ScrollDirection direction : {ScrollDirection::Horizontal, ScrollDirection::Vertical}) {
        const bool isVertical = direction == ScrollDirection::Vertical;
        Axis& axis = isVertical ? _vertical : _horizontal;
        if (axis.bar)
            axis.bar->removeFromParent(true);
        axis.bar = nullptr;
        if (_barDisplay == ScrollBarDisplay::None)
            continue;
        axis.bar = _barFactory ? _barFactory(direction) : make<ScrollBar>(direction);
        if (!axis.bar)
            continue;
        const bool isFloating = _barDisplay == ScrollBarDisplay::Float;
        axis.bar->setTouchable(!isFloating);
        axis.bar->setAlpha(isFloating ? 0 : 1);
        axis.bar->setVisible(false);
        // The bar sends a new place for its own axis, and the other axis keeps its position. A
        // running motion is stopped first, or its next step would overwrite the place.
        axis.bar->addEventListener("change", this, [this, isVertical](Event&, const Value& position) {
            stopScrolling();
            moveTo(isVertical ? _horizontal.position : position.toNumber(),
                   isVertical ? position.toNumber() : _vertical.position);
        });
        addChild(axis.bar);
    }
    invalidate(Invalid::Layout);
}

void Scroller::updateBars() {
    for (Axis* axis : axes()) {
        if (!axis->bar)
            continue;
        if (axis->bar->isVisible() != axis->canDrag()) {
            axis->bar->setVisible(axis->canDrag());
            // A bar beside the view takes room from it.
            if (_barDisplay == ScrollBarDisplay::Always)
                invalidate(Invalid::Layout);
        }
        axis->bar->setRange(axis->position, axis->max, axis->view);
    }
    if (_vertical.bar) {
        // The bar spans the view and the padding but not the other bar: at a height of 300, with
        // 10 of padding in all and a horizontal bar that takes 10, it is 290 high. Validating
        // settles its width, by which it is then put at the right edge.
        _vertical.bar->setHeight(_vertical.view + _padding.vertical());
        _vertical.bar->validate();
        _vertical.bar->setPosition(width() - _vertical.bar->width(), 0);
    }
    if (_horizontal.bar) {
        _horizontal.bar->setWidth(_horizontal.view + _padding.horizontal());
        _horizontal.bar->validate();
        _horizontal.bar->setPosition(0, height() - _horizontal.bar->height());
    }
}

void Scroller::fadeBars(double alpha, double seconds) {
    if (_barDisplay != ScrollBarDisplay::Float)
        return;
    if (_barFade)
        Clock::main().remove(_barFade);
    const auto set = [this](double value) {
        for (Axis* axis : axes())
            if (axis->bar)
                axis->bar->setAlpha(value);
    };
    if (seconds <= 0)
        return set(alpha);
    _barFade = make<Tween>(this, seconds);
    // The wait is as long as the fade: with 0.3 seconds, the bars stay for 0.3 and then take
    // another 0.3 to go from the opposite alpha to the wanted one.
    _barFade->setDelay(seconds)->animate([alpha] { return 1 - alpha; }, set, alpha);
    Clock::main().add(_barFade);
}

// Layout

void Scroller::initialize() {
    createBars();
}

Padding Scroller::frame() const {
    Padding frame = _padding;
    if (_barDisplay != ScrollBarDisplay::Always)
        return frame;
    if (_vertical.bar && _vertical.bar->isVisible())
        frame.right += _vertical.bar->width();
    if (_horizontal.bar && _horizontal.bar->isVisible())
        frame.bottom += _horizontal.bar->height();
    return frame;
}

void Scroller::layOut() {
    const Padding frame = this->frame();
    const Point known{explicitWidth() - frame.horizontal(), explicitHeight() - frame.vertical()};
    // The first pass works with the explicit size and yields the measured one. After that, width()
    // and height() tell the real view, and a different view needs a second pass, since wrapped
    // text may change its height with its width.
    Point content = layOutContent(known);
    setMeasuredSize(std::max(content.x + frame.horizontal(), _background.naturalWidth()),
                    std::max(content.y + frame.vertical(), _background.naturalHeight()));
    const Point view{std::max(0.0, width() - frame.horizontal()), std::max(0.0, height() - frame.vertical())};
    if (view != known)
        content = layOutContent(view);
    if (_background)
        _background->setSize(width(), height());
    _view->setPosition(frame.left, frame.top);
    _view->setClip({0, 0, view.x, view.y});

    // moveTo sends "scroll" if the place changes. Where just the extents change, the event is sent
    // below, so that listeners hear of either case once. The places must be compared before moveTo
    // overwrites the positions.
    const std::array before{_horizontal.view, _horizontal.max, _vertical.view, _vertical.max};
    Point place{setExtent(_horizontal, view.x, content.x), setExtent(_vertical, view.y, content.y)};
    if (_awaitedPlace)
        place = {_horizontal.clamped(_awaitedPlace->x), _vertical.clamped(_awaitedPlace->y)};
    _awaitedPlace.reset();
    const bool hasMoved = place != Point{_horizontal.position, _vertical.position};
    moveTo(place.x, place.y);
    if (!hasMoved && before != std::array{_horizontal.view, _horizontal.max, _vertical.view, _vertical.max})
        dispatchEventWith("scroll");
}

double Scroller::setExtent(Axis& axis, double view, double content) {
    const double oldMax = axis.max;
    axis.view = view;
    // Sums of sizes may be a hair more than the view.
    axis.max = content - view > 0.5 ? content - view : 0;
    if (axis.max != oldMax)
        axis.motion.setMax(axis.position, axis.max);
    // A dragged or moving axis may stay beyond an edge, unless a shrinking max has left its
    // position outside. Then it is stopped and clamped, and dragStart shifts along so that the
    // finger keeps its hold: at position 500, a max falling from 600 to 400 moves both by -100.
    const bool mayBeBeyondEdge = axis.dragged || axis.motion.isMoving();
    if (mayBeBeyondEdge && (axis.position <= axis.max || axis.max >= oldMax))
        return axis.position;
    // What was seen here is gone.
    axis.motion.stop();
    const double place = axis.clamped(axis.position);
    axis.dragStart += place - axis.position;
    return place;
}

// Off the stage the layout waits, so limits and page counts keep the values of the last layout.
void Scroller::validate() {
    if (isOnStage())
        Control::validate();
}

void Scroller::draw() {
    if (isInvalid(Invalid::Data) || isInvalid(Invalid::Styles) || isInvalid(Invalid::Size) ||
        isInvalid(Invalid::Layout))
        layOut();
    showContent({_horizontal.position, _vertical.position, _horizontal.view, _vertical.view});
    updateBars();
}

DisplayObject* Scroller::hitTest(Point local) {
    if (DisplayObject* hit = Control::hitTest(local))
        return hit;
    // The finger may also pull at the gaps between the children.
    return isOpenAt(local) && Rectangle{0, 0, width(), height()}.contains(local) ? this : nullptr;
}

// Positions and pages

double Scroller::maxHorizontalScrollPosition() {
    validate();
    return _horizontal.max;
}

double Scroller::maxVerticalScrollPosition() {
    validate();
    return _vertical.max;
}

int Scroller::pageCount(const Axis& axis) {
    // The last page may be a shorter step: a view of 100 and a max of 250 give pages at 0, 100,
    // 200 and 250, so 4. Subtracting 0.5 keeps a max of 200.3 at 3 pages.
    return axis.view <= 0 ? 1 : static_cast<int>(std::ceil((axis.max - 0.5) / axis.view)) + 1;
}

int Scroller::pageIndex(const Axis& axis) {
    // A directed motion counts as being where it will end, so steps made meanwhile build on its
    // target. At the end, rounding could miss a short last page: with a view of 100 and a max of
    // 220, place 220 is page 3, not 2.
    const double place = axis.clamped(axis.motion.isDirected() ? axis.motion.destination() : axis.position);
    if (axis.view <= 0 || place >= axis.max - 0.5)
        return pageCount(axis) - 1;
    return static_cast<int>(std::round(place / axis.view));
}

double Scroller::pagePosition(const Axis& axis, int page) {
    return axis.clamped(std::clamp(page, 0, pageCount(axis) - 1) * axis.view);
}

int Scroller::horizontalPageCount() {
    validate();
    return pageCount(_horizontal);
}

int Scroller::verticalPageCount() {
    validate();
    return pageCount(_vertical);
}

// Does not clamp, since drags and springs go beyond the edges; callers that must stay inside clamp
// first. The positions are set before "scroll" goes out, so listeners read the new ones.
void Scroller::moveTo(double horizontal, double vertical) {
    if (_horizontal.position == horizontal && _vertical.position == vertical)
        return;
    _horizontal.position = horizontal;
    _vertical.position = vertical;
    _content->setPosition(-horizontal, -vertical);
    invalidate(Invalid::Scroll);
    dispatchEventWith("scroll");
}

// Position, motion and drag origin move by the same distance, so that a running glide or drag
// continues without a jump.
void Scroller::shiftContent(Point distance) {
    _horizontal.motion.shift(distance.x);
    _vertical.motion.shift(distance.y);
    _horizontal.dragStart += distance.x;
    _vertical.dragStart += distance.y;
    moveTo(_horizontal.position + distance.x, _vertical.position + distance.y);
}

void Scroller::scrollToPage(int horizontal, int vertical, double seconds) {
    validate();
    scrollToPosition(pagePosition(_horizontal, horizontal), pagePosition(_vertical, vertical), seconds);
}

void Scroller::scrollToPosition(double horizontal, double vertical, double seconds) {
    // The extents are not settled yet. layOut clamps this place later and goes there at once,
    // without the seconds.
    if (isWaitingForStage()) {
        _awaitedPlace = {horizontal, vertical};
        return;
    }
    validate();
    // The finger that was scrolling has lost the content.
    _finger.reset();
    _horizontal.dragged = _vertical.dragged = false;
    if (seconds <= 0 || !isOnStage()) {
        _horizontal.motion.stop();
        _vertical.motion.stop();
        moveTo(_horizontal.clamped(horizontal), _vertical.clamped(vertical));
        return endScrollAtRest();
    }
    glide(_horizontal, horizontal, seconds);
    glide(_vertical, vertical, seconds);
    if (_horizontal.motion.isMoving() || _vertical.motion.isMoving())
        beginScroll();
}

void Scroller::startOver() {
    _finger.reset();
    _awaitedPlace.reset();
    for (Axis* axis : axes()) {
        axis->dragged = false;
        axis->motion.stop();
    }
    moveTo(0, 0);
    endScrollAtRest();
}

void Scroller::glide(Axis& axis, double place, double seconds) {
    // A target beyond an edge is softened, not clamped: with a max of 1000 and a view of 550, 2000
    // becomes 1275. advanceTime springs back once the glide has ended there.
    place = withElasticEdges(place, axis.max, axis.view);
    if (place == axis.position)
        return axis.motion.stop();
    axis.motion.glide(axis.position, place, seconds);
}

// Motion

void Scroller::beginScroll() {
    // While dragged, the content follows the finger and needs no clock. _scrolling pairs the
    // events: a drag and the throw after it give one "scrollStart" and one "scrollComplete".
    if (!isDragging())
        Clock::main().add(this);
    if (_scrolling)
        return;
    _scrolling = true;
    fadeBars(1, 0);
    dispatchEventWith("scrollStart");
}

void Scroller::endScrollAtRest() {
    // The clock is left as soon as both axes rest, but a finger still down holds back
    // "scrollComplete". Callers that end a touch must therefore reset _finger first.
    if (_horizontal.motion.isMoving() || _vertical.motion.isMoving())
        return;
    leaveClock();
    if (!_scrolling || _finger)
        return;
    _scrolling = false;
    fadeBars(0, 0.3);
    dispatchEventWith("scrollComplete");
}

void Scroller::stopScrolling() {
    for (Axis* axis : axes())
        axis->motion.stop();
    endScrollAtRest();
}

void Scroller::advanceTime(double seconds) {
    Point place{_horizontal.position, _vertical.position};
    if (_horizontal.motion.isMoving())
        place.x = _horizontal.motion.advance(seconds);
    if (_vertical.motion.isMoving())
        place.y = _vertical.motion.advance(seconds);
    // A "scroll" listener may drop the last reference to this object.
    const Ref<Scroller> keepAlive(this);
    moveTo(place.x, place.y);
    // Springs start before endScrollAtRest, which would otherwise report the end with content
    // still beyond an edge.
    for (Axis* axis : axes())
        if (!axis->motion.isMoving() && !axis->dragged && !_finger && axis->isBeyondEdge())
            axis->motion.spring(axis->position, 0, axis->clamped(axis->position));
    endScrollAtRest();
}

double Scroller::restingPlace(const Axis& axis) const {
    const double place = axis.clamped(axis.motion.isDirected() ? axis.motion.destination() : axis.position);
    return _snapping && axis.canDrag() ? pagePosition(axis, pageIndex(axis)) : place;
}

void Scroller::release(Axis& axis, double velocity) {
    if (axis.isBeyondEdge())
        return axis.motion.spring(axis.position, velocity, axis.clamped(axis.position));
    if (!_snapping) {
        if (std::abs(velocity) > tapSpeed)
            axis.motion.coast(axis.position, velocity, 0, axis.max);
        return;
    }
    // Without a swipe the nearest page wins. At position 130 in a view of 100, a speed of 300
    // leads to page 2 and -300 to page 1. One touch turns at most one page from startPage, so
    // content dragged slowly from page 1 to 270 goes to page 2.
    int page = pageIndex(axis);
    if (velocity > swipeSpeed)
        page = static_cast<int>(std::floor(axis.position / axis.view)) + 1;
    if (velocity < -swipeSpeed)
        page = static_cast<int>(std::ceil(axis.position / axis.view)) - 1;
    const double place = pagePosition(axis, std::clamp(page, axis.startPage - 1, axis.startPage + 1));
    if (place != axis.position)
        axis.motion.spring(axis.position, velocity, place);
}

void Scroller::onRemovedFromStage() {
    // Nobody sees the rest of the way.
    _finger.reset();
    // The destinations have to be read before the motions are stopped.
    const Point place{restingPlace(_horizontal), restingPlace(_vertical)};
    for (Axis* axis : axes()) {
        axis->dragged = false;
        axis->motion.stop();
    }
    moveTo(place.x, place.y);
    endScrollAtRest();
}

// The player

void Scroller::Finger::move(double time, Point position) {
    samples.push_back({time, position});
    while (samples.front().time < time - throwMemory)
        samples.pop_front();
}

Point Scroller::Finger::velocity() const {
    const Sample& first = samples.front();
    const Sample& last = samples.back();
    const double seconds = last.time - first.time;
    // One sample, or several of the same time, give no speed instead of a division by zero.
    // Otherwise 24 units in 0.08 seconds give 300.
    if (seconds <= 0)
        return {};
    const auto speed = [seconds](double way) { return std::clamp(way / seconds, -fastestThrow, fastestThrow); };
    return {speed(last.position.x - first.position.x), speed(last.position.y - first.position.y)};
}

void Scroller::onTouch(const Touch& touch) {
    // The flag is read after the phase, so that only a Began clears it, and before the other
    // tests, so that a disabled scroller clears it too.
    if (touch.phase != TouchPhase::Began || std::exchange(_touchAlreadyTaken, false) || !isEnabled() || !stage())
        return;
    bool isCaught[2] = {};
    for (int i = 0; i < 2; ++i) {
        Axis& axis = *axes()[static_cast<std::size_t>(i)];
        if (!axis.canDrag())
            continue;
        // Page and speed are read before stop() ends the motion they come from.
        axis.startPage = pageIndex(axis);
        isCaught[i] = axis.motion.isMoving() && std::abs(axis.motion.velocity()) > tapSpeed;
        axis.motion.stop();
    }
    if (!_horizontal.canDrag() && !_vertical.canDrag())
        return;
    _finger = Finger{touch.id, touch.positionIn(this), {}};
    _finger->move(touch.time, _finger->start);
    // The object under the finger may leave the screen, and then no longer leads here.
    stage()->addEventListener(TouchEvent::type, this, &Scroller::onStageTouch);
    // A finger that stops moving content means just that, and no tap.
    if (isCaught[0] || isCaught[1])
        beginDrag(touch, isCaught[0], isCaught[1]);
}

void Scroller::onStageTouch(TouchEvent& event) {
    const Touch& touch = event.touch;
    if (touch.phase == TouchPhase::Began)
        return;
    // Taken from the event, as the scroller itself may have left the stage by now.
    const Ref<EventDispatcher> stage(event.currentTarget);
    const bool isOurs = _finger && _finger->id == touch.id;
    if (isOurs && touch.phase == TouchPhase::Moved)
        return drag(touch);
    if (isOurs && touch.phase == TouchPhase::Stationary)
        return;
    // Code that resets _finger leaves this listener in place; the next touch event other than a
    // Began removes it here.
    stage->removeEventListener(TouchEvent::type, this, &Scroller::onStageTouch);
    if (!isOurs)
        return;
    // A finger that rested before it was lifted throws nothing.
    _finger->move(touch.time, touch.positionIn(this));
    const Point velocity = _finger->velocity();
    letGo({-velocity.x, -velocity.y});
}

void Scroller::drag(const Touch& touch) {
    const Point now = touch.positionIn(this);
    _finger->move(touch.time, now);
    if (!isDragging()) {
        const double across = std::abs(now.x - _finger->start.x);
        const double down = std::abs(now.y - _finger->start.y);
        if (std::max(across, down) <= tapDistance)
            return;
        // Clearly sideways or clearly down keeps to that direction; one that cannot scroll leaves the touch to others.
        const bool both = _horizontal.canDrag() && _vertical.canDrag();
        // With both axes free, the smaller way counts if it is at least half the larger: 30 across
        // and 20 down move both, 30 and 10 just sideways. With one axis free, its way must be no
        // smaller than the other; until then, later moves are tested again.
        const bool horizontal = _horizontal.canDrag() && across >= (both ? down / 2 : down);
        const bool vertical = _vertical.canDrag() && down >= (both ? across / 2 : across);
        if (!horizontal && !vertical)
            return;
        // The content starts from where it is, without a jump.
        _finger->start.x += std::clamp(now.x - _finger->start.x, -tapDistance, tapDistance);
        _finger->start.y += std::clamp(now.y - _finger->start.y, -tapDistance, tapDistance);
        beginDrag(touch, horizontal, vertical);
        // beginDrag sends events, and a listener that calls scrollToPosition resets _finger.
        if (!_finger)
            return;
    }
    Point place{_horizontal.position, _vertical.position};
    // The way is added up in finger distance and softened last: from a dragStart of 100, a finger
    // going from 300 to 250 gives 150.
    if (_horizontal.dragged)
        place.x = withElasticEdges(_horizontal.dragStart + _finger->start.x - now.x, _horizontal.max, _horizontal.view);
    if (_vertical.dragged)
        place.y = withElasticEdges(_vertical.dragStart + _finger->start.y - now.y, _vertical.max, _vertical.view);
    moveTo(place.x, place.y);
}

void Scroller::beginDrag(const Touch& touch, bool horizontal, bool vertical) {
    _horizontal.dragged = horizontal;
    _vertical.dragged = vertical;
    // Undoes the softening that drag applies again, so that content caught beyond an edge stays
    // put: -275 in a view of 550 becomes -1000.
    for (Axis* axis : axes())
        axis->dragStart = withoutElasticEdges(axis->position, axis->max, axis->view);
    takeTouch(touch);
    beginScroll();
}

void Scroller::letGo(Point velocity) {
    _finger.reset();
    // An axis that was not dragged is released too, with no speed, since onTouch may have stopped
    // it beyond an edge or between pages.
    for (Axis* axis : axes()) {
        const bool wasDragged = std::exchange(axis->dragged, false);
        if (axis->canDrag() || axis->isBeyondEdge())
            release(*axis, !wasDragged ? 0 : axis == &_horizontal ? velocity.x : velocity.y);
    }
    if (_horizontal.motion.isMoving() || _vertical.motion.isMoving())
        beginScroll();
    endScrollAtRest();
}

void Scroller::onTouchTaken(const Value& taker) {
    if (taker == Value(this))
        return;
    if (_finger)
        return letGo({});
    // With no finger of our own, a Began taken by another is remembered, so that onTouch skips it.
    const Touch* touch = stage() ? stage()->currentTouch() : nullptr;
    _touchAlreadyTaken = touch && touch->phase == TouchPhase::Began;
}

void Scroller::onWheel(WheelEvent& event) {
    if (!isEnabled() || _finger)
        return;
    Point place{_horizontal.position, _vertical.position};
    bool moves = false;
    for (Axis* axis : axes()) {
        double& target = axis == &_horizontal ? place.x : place.y;
        const double distance = axis == &_horizontal ? event.distance.x : event.distance.y;
        // Steps build on the target of a running glide: at 40 on the way to 100, a step of 50
        // leads to 150. An axis without a step keeps its target too.
        if (axis->motion.isDirected())
            target = axis->motion.destination();
        if (distance == 0 || !axis->canDrag())
            continue;
        event.preventDefault();
        // A trackpad tells of one swipe in many small steps, the first of which has turned the page.
        if (_snapping && _wheelTurns && _wheelTurns->clock()) {
            _wheelTurns->restart();
            return event.stopPropagation();
        }
        const double next = _snapping ? pagePosition(*axis, pageIndex(*axis) + (distance > 0 ? 1 : -1))
                                      : axis->clamped(target + distance);
        moves = moves || next != target;
        target = next;
    }
    // At its end the content leaves the wheel to what it lies in.
    if (!moves)
        return;
    event.stopPropagation();
    if (_snapping)
        _wheelTurns = Clock::main().delayCall({}, wheelSeconds);
    scrollToPosition(place.x, place.y, wheelSeconds);
}

}
