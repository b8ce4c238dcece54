/*
 * Collects changes as flags and works them off in `draw`. `invalidate` queues a control that is
 * built and on stage; `validate` repeats `draw` until no flag is left, at most ten times. On
 * joining the stage a control is styled, then built, then queued with whatever is still invalid.
 * Explicit sizes, held as not-a-number while unset, win over measured ones, and both go through
 * `applySize`, which announces a change.
 */
#include "engine/controls/Control.h"

#include "engine/controls/PopUpManager.h"
#include "engine/controls/ThemeBase.h"
#include "engine/controls/ValidationQueue.h"
#include "engine/display/Stage.h"

namespace engine {

namespace {

constexpr double unset = std::numeric_limits<double>::quiet_NaN();

// Not-a-number never equals itself, so a plain comparison would take unsetting an unset size for a
// change and invalidate each time.
bool isSame(double a, double b) {
    return a == b || (std::isnan(a) && std::isnan(b));
}

}

Control::Control() : _explicitWidth(unset), _explicitHeight(unset) {}

void Control::setWidth(double width) {
    if (isSame(_explicitWidth, width))
        return;
    _explicitWidth = width;
    // Without a fixed width the old one stays in force until `draw` measures again.
    if (std::isnan(width))
        return invalidate(Invalid::Size);
    applySize(width, _height);
}

void Control::setHeight(double height) {
    if (isSame(_explicitHeight, height))
        return;
    _explicitHeight = height;
    if (std::isnan(height))
        return invalidate(Invalid::Size);
    applySize(_width, height);
}

void Control::setMinSize(double width, double height) {
    if (_minWidth == width && _minHeight == height)
        return;
    _minWidth = width;
    _minHeight = height;
    invalidate(Invalid::Size);
}

void Control::setMaxSize(double width, double height) {
    if (_maxWidth == width && _maxHeight == height)
        return;
    _maxWidth = width;
    _maxHeight = height;
    invalidate(Invalid::Size);
}

void Control::setMinTouchSize(double width, double height) {
    _minTouchWidth = width;
    _minTouchHeight = height;
}

bool Control::setMeasuredSize(double width, double height) {
    // The lower bound is applied last and wins a conflict: with a minimum of 80 and a maximum of
    // 50, a measured 60 becomes 80. An explicit size skips both bounds.
    width = hasExplicitWidth() ? _explicitWidth : std::max(std::min(width, _maxWidth), _minWidth);
    height = hasExplicitHeight() ? _explicitHeight : std::max(std::min(height, _maxHeight), _minHeight);
    return applySize(width, height, _validating);
}

bool Control::applySize(double width, double height, bool inThisPass) {
    if (_width == width && _height == height)
        return false;
    _width = width;
    _height = height;
    // Within `draw` the flag is set directly, so that the rest of the same pass sees it.
    // `invalidate` would save it for another pass instead.
    if (inThisPass)
        _invalid |= static_cast<std::uint8_t>(Invalid::Size);
    else
        invalidate(Invalid::Size);
    dispatchEventWith("resize");
    return true;
}

void Control::setEnabled(bool enabled) {
    if (_enabled == enabled)
        return;
    _enabled = enabled;
    invalidate(Invalid::State);
}

void Control::addStyleName(std::string name) {
    if (!name.empty())
        _styleNames.insert(std::move(name));
}

void Control::invalidate(Invalid what) {
    requestRedraw();
    const auto flags = static_cast<std::uint8_t>(what);
    // Changes made during `draw` wait in a second set, because `validate` overwrites `_invalid`
    // after the pass and would lose them.
    if (_validating) {
        _invalidatedMeanwhile |= flags;
        return;
    }
    const bool wasValid = _invalid == 0;
    _invalid |= flags;
    // Only the first change after a valid state queues the control; later ones just add their
    // flags. Before the parts are built nothing is queued, as `onAddedToStage` does that
    // afterwards.
    if (wasValid && _initialized && isOnStage())
        ValidationQueue::add(this);
}

bool Control::isInvalid(Invalid what) const {
    return (_invalid & static_cast<std::uint8_t>(what)) != 0;
}

void Control::validate() {
    // The `_validating` check also makes a nested call from within `draw` return at once instead
    // of recursing.
    if (!_initialized || _validating || !_invalid)
        return;
    const Ref<Control> keepAlive(this);
    struct Validating {
        Control& control;
        // Also when `draw` has thrown: the control must hear of later changes.
        ~Validating() {
            control._validating = false;
            control._invalid = control._invalidatedMeanwhile = 0;
        }
    };
    _validating = true;
    const Validating validating{*this};
    // A control whose parts keep changing it would never come to rest; the last state is shown then.
    for (int pass = 0; _invalid && pass < 10; ++pass) {
        draw();
        _invalid = std::exchange(_invalidatedMeanwhile, 0);
    }
}

void Control::onJoiningStage() {
    if (_styled)
        return;
    const ThemeBase* theme = ThemeBase::current();
    if (!theme)
        return;
    // Set only once a theme was there, so a control that joined without one is styled when it next
    // joins.
    _styled = true;
    theme->style(*this);
}

void Control::build() {
    if (_initialized || _building)
        return;
    // Stops a second call while `initialize` is still running, for `_initialized` is set only
    // after it.
    _building = true;
    initialize();
    _initialized = true;
    dispatchEventWith("initialize");
}

void Control::onAddedToStage() {
    if (!PopUpManager::stage())
        PopUpManager::setStage(stage());
    build();
    // Changes made off stage were flagged but not queued. The stage is checked again because an
    // "initialize" listener may have removed the control.
    if (_invalid && isOnStage())
        ValidationQueue::add(this);
}

bool Control::isUnder(const Touch& touch) const {
    return isOnStage() && contains(stage()->hitTest(touch.position));
}

void Control::takeTouch(const Touch& touch) {
    touch.target->dispatchEventWith(touchTaken, true, this);
}

Rectangle Control::boundsIn(const DisplayObject* space) const {
    return matrixTo(space ? space : this).boundsOf({0, 0, _width, _height});
}

DisplayObject* Control::hitTest(Point local) {
    if (!_quickHitArea)
        return Container::hitTest(local);
    if (!isOpenAt(local))
        return nullptr;
    // The touch area grows evenly on both sides: a width of 30 with a minimum of 44 adds 14, so x
    // runs from -7 to 37. A control that is large enough adds nothing.
    const double extraWidth = std::max(0.0, _minTouchWidth - _width);
    const double extraHeight = std::max(0.0, _minTouchHeight - _height);
    const Rectangle area{-extraWidth / 2, -extraHeight / 2, _width + extraWidth, _height + extraHeight};
    return area.contains(local) ? this : nullptr;
}

}
