/*
 * Holds the state that display objects share and turns it into matrices, bounds, hits and drawing.
 * Setters ignore equal values; those that move or scale the object only mark its matrix as old,
 * and matrix() computes it when next asked. Conversions between spaces chain these matrices up
 * through the parents. A request to redraw reaches the stage only if the object and all its
 * parents are visible.
 */
#include "engine/display/DisplayObject.h"

#include "engine/display/Container.h"
#include "engine/display/Stage.h"
#include "engine/render/Filter.h"
#include "engine/render/Painter.h"

namespace engine {

namespace {

/// Quarter turns keep edges upright: what should be 0 is 0.
double exactAtZero(float ratio) {
    // In single precision the cosine of a quarter turn comes out near -4e-8, which counts as 0
    // here.
    return std::abs(ratio) < 1e-6f ? 0 : ratio;
}

}

DisplayObject::DisplayObject() = default;

DisplayObject::~DisplayObject() {
    // A filter that is referenced elsewhere must not keep a pointer to this object.
    setFilter(nullptr);
}

void DisplayObject::transformChanged() {
    _matrixChanged = true;
    requestRedraw();
}

void DisplayObject::requestRedraw() {
    // Once a redraw is pending, the climb through the parents can be spared.
    if (!_stage || _stage->needsRedraw())
        return;
    // Clips and tweens that run on inside something hidden cost no frame.
    for (const DisplayObject* object = this; object; object = object->_parent)
        if (!object->_visible)
            return;
    _stage->redrawRequested();
}

void DisplayObject::setX(double x) {
    if (_x == x)
        return;
    _x = x;
    transformChanged();
}

void DisplayObject::setY(double y) {
    if (_y == y)
        return;
    _y = y;
    transformChanged();
}

void DisplayObject::setPosition(double x, double y) {
    // Goes through the virtual setters, so a class that overrides them sees this move too.
    setX(x);
    setY(y);
}

double DisplayObject::width() const {
    return bounds().width;
}

double DisplayObject::height() const {
    return bounds().height;
}

void DisplayObject::setWidth(double width) {
    const double natural = boundsIn(this).width;
    // The scale follows from the size in the object's own space, and only its sign is kept: 50
    // wide, mirrored at -1 and set to 100, it gets -2. A natural width of 0 cannot be scaled to
    // anything, so nothing changes.
    if (natural != 0)
        setScaleX(std::copysign(width / natural, _scaleX));
}

void DisplayObject::setHeight(double height) {
    const double natural = boundsIn(this).height;
    if (natural != 0)
        setScaleY(std::copysign(height / natural, _scaleY));
}

void DisplayObject::setSize(double width, double height) {
    setWidth(width);
    setHeight(height);
}

void DisplayObject::setScaleX(double scale) {
    if (_scaleX == scale)
        return;
    _scaleX = scale;
    transformChanged();
}

void DisplayObject::setScaleY(double scale) {
    if (_scaleY == scale)
        return;
    _scaleY = scale;
    transformChanged();
}

void DisplayObject::setScale(double scale) {
    setScaleX(scale);
    setScaleY(scale);
}

void DisplayObject::setRotation(double radians) {
    if (_rotation == radians)
        return;
    _rotation = radians;
    transformChanged();
}

void DisplayObject::setPivot(double x, double y) {
    if (_pivotX == x && _pivotY == y)
        return;
    _pivotX = x;
    _pivotY = y;
    transformChanged();
}

void DisplayObject::setAlpha(double alpha) {
    // Limited before the comparison: 1.5 on an opaque object is no change.
    alpha = std::clamp(alpha, 0.0, 1.0);
    if (_alpha == alpha)
        return;
    _alpha = alpha;
    requestRedraw();
}

void DisplayObject::setVisible(bool visible) {
    if (_visible == visible)
        return;
    // Asked for while it is visible, whichever way it changes.
    _visible = true;
    requestRedraw();
    _visible = visible;
}

void DisplayObject::setTouchable(bool touchable) {
    _touchable = touchable;
}

void DisplayObject::setFilter(Ref<Filter> filter) {
    if (_filter == filter)
        return;
    // The filter may have been given to another object since; that owner must stay.
    if (_filter && _filter->_owner == this)
        _filter->_owner = nullptr;
    _filter = std::move(filter);
    if (_filter)
        _filter->_owner = this;
    requestRedraw();
}

const Rectangle& DisplayObject::clip() const {
    // No clip and an empty clip look alike here, but paint treats them differently: the empty one
    // hides everything.
    static constexpr Rectangle none;
    return _clip ? *_clip : none;
}

void DisplayObject::setClip(const Rectangle& area) {
    if (_clip && *_clip == area)
        return;
    _clip = std::make_unique<Rectangle>(area);
    requestRedraw();
}

void DisplayObject::removeClip() {
    if (!_clip)
        return;
    _clip = nullptr;
    requestRedraw();
}

DisplayObject* DisplayObject::root() {
    DisplayObject* object = this;
    while (object->_parent)
        object = object->_parent;
    return object;
}

void DisplayObject::removeFromParent(bool dispose) {
    // The parent may hold the last reference.
    const Ref<DisplayObject> keepAlive(this);
    if (_parent)
        _parent->removeChild(this, dispose);
    else if (dispose)
        this->dispose();
}

void DisplayObject::dispose() {
    removeEventListeners();
    setFilter(nullptr);
}

Rectangle DisplayObject::boundsIn(const DisplayObject*) const {
    return {};
}

Rectangle DisplayObject::bounds() const {
    // Without a parent, boundsIn(nullptr) would answer in the object's own space, so its matrix is
    // applied here.
    return _parent ? boundsIn(_parent) : matrix().boundsOf(boundsIn(this));
}

const Matrix& DisplayObject::matrix() const {
    if (!_matrixChanged)
        return _matrix;
    _matrixChanged = false;
    // Single precision is far finer than a pixel and takes a third of the time.
    const auto angle = static_cast<float>(_rotation);
    const double cosine = _rotation == 0 ? 1 : exactAtZero(std::cos(angle));
    const double sine = _rotation == 0 ? 0 : exactAtZero(std::sin(angle));
    const double a = _scaleX * cosine, b = _scaleX * sine;
    const double c = -_scaleY * sine, d = _scaleY * cosine;
    // The offset is chosen so that the pivot lands on the position. With scale 2, pivot (10, 0)
    // and position (100, 50) it is (80, 50), and the pivot's x becomes 2 * 10 + 80 = 100.
    _matrix = {a, b, c, d, _x - _pivotX * a - _pivotY * c, _y - _pivotX * b - _pivotY * d};
    return _matrix;
}

Matrix DisplayObject::matrixTo(const DisplayObject* space) const {
    if (space == this || !space)
        return {};
    if (space == _parent)
        return matrix();
    // Climbs towards the root, each parent's matrix applied after the child's. If the other space
    // is met on the way, that is the whole answer.
    Matrix up;
    for (const DisplayObject* object = this; object; object = object->_parent) {
        if (object == space)
            return up;
        up = up.then(object->matrix());
    }
    // Otherwise both chains run up to the root, and the second is undone. This needs both objects
    // to be in the same tree.
    Matrix other;
    for (const DisplayObject* object = space; object; object = object->_parent)
        other = other.then(object->matrix());
    return up.then(other.inverted());
}

Point DisplayObject::localToGlobal(Point local) const {
    // Stops before the outermost object, whose own matrix is left out: global means the space
    // inside the root.
    for (const DisplayObject* object = this; object->_parent; object = object->_parent)
        local = object->matrix().apply(local);
    return local;
}

Point DisplayObject::globalToLocal(Point global) const {
    Matrix up;
    // Takes the same chain as localToGlobal and inverts it once at the end.
    for (const DisplayObject* object = this; object->_parent; object = object->_parent)
        up = up.then(object->matrix());
    return up.inverted().apply(global);
}

bool DisplayObject::isOpenAt(Point local) const {
    // Transparency does not count: an object with alpha 0 is not painted but can still be hit.
    return _visible && _touchable && (!_clip || _clip->contains(local));
}

DisplayObject* DisplayObject::hitTest(Point local) {
    return isOpenAt(local) && boundsIn(this).contains(local) ? this : nullptr;
}

void DisplayObject::dispatchEvent(Event& event) {
    if (!event.bubbles)
        return EventDispatcher::dispatchEvent(event);
    // The way up is fixed before the first listener runs, since listeners take objects off the screen.
    std::vector<Ref<DisplayObject>> way;
    for (DisplayObject* object = this; object; object = object->_parent)
        way.emplace_back(object);
    // The target stays the object where the event began, while each parent on the way calls its
    // own listeners.
    event.target = this;
    for (const Ref<DisplayObject>& object : way) {
        object->invokeListeners(event);
        if (event.isStopped())
            return;
    }
}

void DisplayObject::paint(Painter& painter) {
    if (!_visible || _alpha <= 0 || _scaleX == 0 || _scaleY == 0)
        return;
    const Painter::Scope scope(painter, matrix(), _alpha);
    // Follows the scope because the clip is given in the object's own space.
    if (_clip && (_clip->isEmpty() || !painter.clip(*_clip)))
        return;
    if (_filter)
        _filter->apply(painter, boundsIn(this), [this](Painter& target) { render(target); });
    else
        render(painter);
}

}
