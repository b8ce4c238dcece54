/*
 * Draws one fish that swims from place to place while a clock counts down its growth. When the
 * time is up it grows to full size, shines and reports that it is ripe; once sold, it flies off as
 * silver. Swimming and flying share `_way`, which holds the one movement in force, so a new one
 * takes the place of the old. Times that come before the parts exist are kept in the fish's record
 * until `initialize` reads them.
 */
#include "modules/fish/items/FishItemRenderer.h"

#include "data/DataManager.h"
#include "engine/base/Random.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double growingSize = 0.7;
constexpr double ripeningTime = 0.7;

/// The hours only where there are any.
std::string clockText(int seconds) {
    const std::string time = StringTranslator::formatTime(seconds);
    // Cuts the hours and their colon, which relies on `formatTime` writing the hours with two
    // digits.
    return seconds < 3600 ? time.substr(3) : time;
}

void fadeTo(const Ref<Container>& object, const Property<DisplayObject>& property, double end) {
    const auto tween = make<Tween>(object, ripeningTime);
    tween->animate(property, end);
    UpdateManager::instance().add(tween);
}

const FishOffsetData& offsetOf(std::int32_t kind) {
    // Static, so that the reference returned for an unknown kind is still valid after the call.
    static const Ref<FishOffsetData> none = make<FishOffsetData>();
    const Ref<FishOffsetData> offset = DataManager::getFishOffsetByID(kind);
    return offset ? *offset : *none;
}

}

FishItemRenderer::FishItemRenderer(Ref<FishInfoVO> fish, Point tankSize)
    : _fish(std::move(fish)), _tankSize(tankSize), _clock(make<CountdownLabel>("", clockText)) {
    setSize(WIDTH, HEIGHT);
    // The size of the fish is taken off the tank's, so that it starts wholly inside.
    setPosition(Random::share() * (tankSize.x - WIDTH), Random::share() * (tankSize.y - HEIGHT));
}

void FishItemRenderer::initialize() {
    CustomButton::initialize();
    // Added before the body, so that the light shines from behind it.
    _shine = addBody();
    const FishOffsetData& offset = offsetOf(_fish->fid);
    const Ref<Image> light = putPicture(*_shine, "fish/shine", "modulesUI4");
    light->setScaleX(offset.scaleX);
    light->setScaleY(offset.scaleY);
    // Around the body without its tail.
    centerIn(*light, {offset.offsetX - 14.0, offset.offsetY - 4.0, WIDTH, HEIGHT});
    _shine->setVisible(false);

    _body = addBody();
    _swimmer = put(
        *_body,
        make<LoopingClip>(
            ResourceManager::instance().getTextures("fish/fish" + std::to_string(_fish->fid) + "_", "modulesUI4"), 2),
        WIDTH / 2, HEIGHT / 2);
    // With the pivot in the middle, a negative horizontal scale turns the fish around on the spot.
    _swimmer->setPivot(_swimmer->width() / 2, _swimmer->height() / 2);
    _swimmer->setScale(ResourceManager::TEXTURE_SCALE);

    _silver = putPicture(*this, "fish/silvers", "modulesUI4");
    _silver->setPosition(WIDTH / 2, HEIGHT / 2);
    _silver->setPivot(_silver->width() / 2, _silver->height() / 2);
    _silver->setVisible(false);
    _hint = putPicture(*this, "fish/click", "modulesUI4");
    _hint->setPosition(centered(WIDTH, _hint->width()), HEIGHT - _hint->height());
    _hint->setVisible(false);

    addClock();
    // `swim` compares its goal with this to choose the side the fish faces, so it has to be set
    // first.
    _lastX = x();
    swim();
    // Comes last, because a fish without time left ripens right here and needs the clock, the hint
    // and the light.
    setIntTime(_fish->ctime);
}

/// As large as the fish, and turned and scaled around its middle.
Ref<Container> FishItemRenderer::addBody() {
    const Ref<Container> body = put(*this, make<Container>(), WIDTH / 2, HEIGHT / 2);
    body->setPivot(WIDTH / 2, HEIGHT / 2);
    body->setTouchable(false);
    return body;
}

void FishItemRenderer::addClock() {
    _clockGround = putPicture(*this, "fish/time-bg", "modulesUI4");
    _clockGround->setX(centered(WIDTH, _clockGround->width()));
    // Lies over its ground at the same place; `showClock` uncovers it from the left as the fish
    // grows.
    _clockBar = putPicture(*this, "fish/time1", "modulesUI4", _clockGround->x());
    _clock->setTouchable(false);
    addChild(_clock);
    _clock->setTextFormat(18, 0xFFFFFF, {.bold = true});
    _clock->addEventListener("tick", this, &FishItemRenderer::showClock);
    _clock->addEventListener("complete", this, &FishItemRenderer::ripen);
}

void FishItemRenderer::setIntTime(std::int32_t seconds) {
    // One that came while the tank was closed has no parts yet.
    if (!_body) {
        _fish->ctime = seconds;
        return;
    }
    // Ripeness is final: a later time from the server neither restarts the clock nor makes the
    // fish small again.
    if (_isRipe)
        return;
    _clock->start(seconds);
    if (seconds <= 0)
        return ripen();
    _body->setScale(growingSize);
    showClock(seconds);
}

void FishItemRenderer::showClock(int secondsLeft) {
    const Ref<BaseFishInfoVO> kind = DataManager::getBaseFishByID(_fish->fid);
    // An unknown kind falls back to the fish's own time. At least 1 is used, so that the division
    // below cannot be by zero.
    const double total = std::max(1, kind ? kind->ctime : _fish->ctime);
    // With 900 of 3600 seconds left, 1 - 0.25 = 0.75 of the bar is shown. More time left than the
    // total gives an empty bar.
    const double grown = std::clamp(1 - secondsLeft / total, 0.0, 1.0);
    _clockBar->setClip({0, 0, std::round(_clockBar->width() * grown), _clockBar->height()});
    // The clock is centered at each tick, as its text changes in width.
    centerAcross(*_clock, WIDTH);
    _clock->setY(_clockGround->y() + centered(_clockGround->height(), _clock->height()));
}

void FishItemRenderer::ripen() {
    // Set before the event below, whose listener counts the ripe fish.
    _isRipe = true;
    for (DisplayObject* const part :
         std::initializer_list<DisplayObject*>{_clock.get(), _clockGround.get(), _clockBar.get()})
        part->setVisible(false);
    _hint->setVisible(true);
    _shine->setVisible(true);
    // Starts unseen, so that the light fades in while the body grows from 0.7 to its full size.
    _shine->setAlpha(0);
    fadeTo(_shine, property::alpha, 1);
    fadeTo(_body, property::scale, 1);
    dispatchEventWith("HasFishRiped");
}

void FishItemRenderer::swim() {
    constexpr double speed = 50;
    // The goal is drawn from the whole tank less the size of the fish, and rounded to whole
    // pixels.
    const double x = std::round(Random::share() * (_tankSize.x - WIDTH + 1));
    const double y = std::round(Random::share() * (_tankSize.y - HEIGHT + 1));
    const double side = _lastX < x ? 1 : -1;
    _lastX = x;
    _swimmer->setScaleX(side * ResourceManager::TEXTURE_SCALE);
    _shine->setScaleX(side * offsetOf(_fish->fid).scaleX);

    const auto leg = make<Tween>(this, std::round(std::hypot(x, y)) / speed);
    // Each leg starts the next when it ends, so the fish swims on until another movement replaces
    // the leg.
    leg->animate(property::x, x)->animate(property::y, y)->onComplete({this, &FishItemRenderer::swim});
    move(leg);
}

void FishItemRenderer::changeToSilver() {
    constexpr double speed = 350;
    /// Just under the player's silver, which lies above the tank.
    constexpr Point purse{245, -23};
    // A fish that was never drawn has nothing to turn into silver, so it goes at once.
    if (!_body)
        return removeFromParent(true);
    // The fish is already sold, and must not be tapped again during its flight.
    setTouchable(false);
    for (DisplayObject* const part : std::initializer_list<DisplayObject*>{_hint.get(), _body.get(), _shine.get()})
        part->setVisible(false);
    _silver->setVisible(true);
    _silver->setScale(0);
    const auto appear = make<Tween>(_silver, 0.5);
    appear->animate(property::scale, 1);
    // Runs beside the flight without passing through `move`: it scales the silver alone, while the
    // flight scales the whole cell.
    UpdateManager::instance().add(appear);

    const auto flight = make<Tween>(this, std::round(std::hypot(x(), y())) / speed);
    flight->animate(property::x, purse.x)->animate(property::y, purse.y)->animate(property::scale, 0);
    flight->onComplete({this, [this] { removeFromParent(true); }});
    // Takes the swimming leg away, which would otherwise pull at the same coordinates.
    move(flight);
}

void FishItemRenderer::move(const Ref<Tween>& way) {
    UpdateManager::instance().remove(_way);
    _way = way;
    // Off the stage the movement is only remembered, and `onAddedToStage` starts it later.
    if (isOnStage())
        UpdateManager::instance().add(_way);
}

void FishItemRenderer::onAddedToStage() {
    CustomButton::onAddedToStage();
    UpdateManager::instance().add(_way);
}

void FishItemRenderer::onRemovedFromStage() {
    // `_way` itself is kept, so that the fish has a movement to take up when the window opens
    // again.
    UpdateManager::instance().remove(_way);
    CustomButton::onRemovedFromStage();
}

void FishItemRenderer::dispose() {
    // The clock is made in the constructor but becomes a child only in `addClock`, so a fish that
    // was never drawn has to dispose of it here.
    _clock->dispose();
    CustomButton::dispose();
}

}
