/*
 * Drives a figure that wraps a clip of several states and moves over the battlefield. Walks and
 * flights both go through startMove, which turns a target into a speed and a remaining time;
 * advanceTime then plays the clip and uses that time up. A flight differs only in the height that
 * is added to each step. State and direction changes made here end in resetDir, which lays the
 * clip out anew around the figure's position.
 */
#include "ui/figures/Animation.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/render/Filter.h"

namespace game {

namespace {

/// Width of a column of the battlefield: from one to the next nobody flies.
constexpr double columnWidth = 80;
/// Sums of frame times never meet a duration exactly.
constexpr double epsilon = 1e-9;

// One NaN offset would turn the clip's whole position into NaN.
double numberOr0(double value) {
    return std::isnan(value) ? 0 : value;
}

}

Animation::Animation(const std::string& resID, KeyFrame defaultFrame, double fps, int dir, double scale)
    : _mc(make<MultiStateMovieClip>(std::move(defaultFrame), fps)),
      _assetConfig(DataManager::tables.battleAssetConfig.find(resID)), _dir(dir) {
    setTouchable(false);
    _mc->addEventListener("complete", this, &Animation::onPlayComplete);
    addChild(_mc);
    // Must come before resetDir, which divides the table's offsets by this scale.
    setScale(scale);
    resetDir(dir);
    setSize(_mc->actualWidth(), _mc->actualHeight());
}

void Animation::initialize() {
    UpdateManager::instance().add(this);
}

void Animation::dispose() {
    leaveClock();
    _mc->removeEventListeners("complete");
    _data = nullptr;
    Control::dispose();
}

void Animation::onPlayComplete() {
    dispatchEventWith("complete");
}

// The new pictures may differ in size from the old, so the clip is centred again.
void Animation::setKeyFrame(KeyFrame frame) {
    _mc->setKeyFrame(std::move(frame));
    resetDir(_dir);
}

void Animation::playFrame(const std::string& name) {
    _mc->playFrame(name);
    resetDir(_dir);
}

void Animation::setClipFilter(const Ref<Filter>& filter) {
    _mc->setFilter(filter);
}

void Animation::setDir(int dir) {
    if (_dir != dir)
        resetDir(dir);
}

// Offsets are divided by the figure's scale because drawing multiplies them by it again. With
// scale 2, offset 10 and a picture 100 wide, x is 5 - 50 = -45. Looking left it is 45, and the
// mirrored clip reaches from there to -55.
void Animation::resetDir(int dir) {
    _dir = dir;
    _mc->setScaleX(dir);
    const double offsetX = _assetConfig ? numberOr0(_assetConfig->offsetX) / scaleX() : 0;
    const double offsetY = _assetConfig ? numberOr0(_assetConfig->offsetY) / scaleY() : 0;
    _mc->setPosition(std::trunc((offsetX - _mc->actualWidth() / 2) * dir),
                     std::trunc(offsetY - _mc->actualHeight() / 2));
}

void Animation::move(Point target, double speed, bool autoRotate) {
    _isFlying = false;
    startMove(target, speed);
    // Without a speed the quotient would be 0/0. The angle stays within 90 degrees either way: a
    // way of (-100, 100) gives -45, which suits a figure mirrored to look left.
    if (autoRotate && (_moveSpeed.x != 0 || _moveSpeed.y != 0))
        setRotation(std::atan(_moveSpeed.y / _moveSpeed.x));
}

void Animation::fly(Point target, double speed, double height) {
    const double distance = std::trunc(target.x - x());
    // For a distance of 160 and a height of 44 the top is 44 * (1 - 80/160) = 22. The factors are
    // then -0.0034375 and 0.55, which give 22 at the middle, 80, and 0 at both ends. When the top
    // comes to 0, the move is a walk at SPEED, whatever speed was asked for.
    const double top = distance == 0 ? 0 : std::trunc(height * (1 - columnWidth / std::abs(distance)));
    _isFlying = top != 0;
    if (_isFlying) {
        _startPos = currPos();
        _factorA = -4 * top / (distance * distance);
        _factorB = 4 * top / distance;
    }
    startMove(target, _isFlying ? speed : SPEED);
}

void Animation::startMove(Point target, double speed) {
    // Written as a negation so that NaN is replaced too.
    if (!(speed > 0))
        speed = SPEED;
    // A place that nobody can reach is where it stands.
    if (!std::isfinite(target.x) || !std::isfinite(target.y))
        target = currPos();
    const Point way{target.x - x(), target.y - y()};
    const double distance = std::hypot(way.x, way.y);
    _targetPos = target;
    // A way of (300, 400) at speed 250 is 500 long, takes 2 s and gives a speed of (150, 200).
    _moveTime = distance / speed;
    _moveSpeed = distance > 0 ? Point{way.x / _moveTime, way.y / _moveTime} : Point{};
    // Set even for a way of length 0, so that MOVE_COMPLETE comes with the next step and not
    // inside this call.
    _isWalking = true;
    requestRedraw();
}

void Animation::advanceTime(double seconds) {
    // Listeners called from the clip may drop the last other reference to this figure. They may
    // also take it off its clock, and then the move must not go on in this step.
    const Ref<Animation> keepAlive(this);
    const Clock* const startClock = clock();
    _mc->advanceTime(seconds);
    if (_isWalking && clock() == startClock)
        advanceMove(seconds);
}

void Animation::advanceMove(double seconds) {
    _moveTime -= seconds;
    if (_moveTime <= epsilon) {
        // Cleared before the event, so that a listener can start the next move from it without
        // having it wiped out.
        _isWalking = _isFlying = false;
        setPosition(_targetPos.x, _targetPos.y);
        return dispatchEventWith(MOVE_COMPLETE);
    }
    setPosition(x() + _moveSpeed.x * seconds, y() + _moveSpeed.y * seconds);
    if (!_isFlying)
        return;
    // From a row to another the ground under the arc rises or falls.
    const double ground = _startPos.y + (x() - _startPos.x) * _moveSpeed.y / _moveSpeed.x;
    // An arc needs a horizontal way of at least one unit, so the speed in x that the ground is
    // divided by is not 0. The height is subtracted because y grows downwards.
    const double way = std::trunc(x() - _startPos.x);
    setY(ground - std::trunc((_factorA * way + _factorB) * way));
}

// A moving figure changes with every frame; a standing one only when its clip does.
double Animation::timeToNextChange() const {
    return _isWalking ? 0 : _mc->timeToNextChange();
}

}
