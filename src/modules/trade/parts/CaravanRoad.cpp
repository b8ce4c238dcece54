/*
 * Places a picture for each caravan along a bar by the share of its journey that is done, and
 * fills the bar for the next arrival. setState() just stores the state and invalidates; draw()
 * then chooses the pictures, and update() moves them, also from a timer handler while the control
 * is on stage.
 */
#include "modules/trade/parts/CaravanRoad.h"

#include "core/UpdateManager.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double length = 425;
constexpr double barTop = 36;

}

CaravanRoad::CaravanRoad() {
    setSize(470, 62);
    setTouchable(false);
}

void CaravanRoad::initialize() {
    putPicture(*this, "trade/progress-bar-bg", "modulesUI3", 0, barTop);
    _fill = putPicture(*this, "trade/progress-bar-fill", "modulesUI3", 2.5, barTop);
    putPicture(*this, "trade/flag", "modulesUI3", length, barTop - 24);
    for (Ref<Image>& caravan : _caravans)
        caravan = put(*this, make<Image>(), 0, 0);
}

void CaravanRoad::setState(Ref<TradeStateData> state) {
    _state = std::move(state);
    invalidate(Invalid::Data);
}

void CaravanRoad::draw() {
    if (!isInvalid(Invalid::Data) || !_state)
        return;
    for (std::size_t i = 0; i < _caravans.size(); ++i) {
        // Pictures past the end of the list get null and are hidden; caravans past the tenth have
        // no picture.
        const Ref<TradeCarData> car = i < _state->car_list.size() ? _state->car_list[i] : nullptr;
        _caravans[i]->setVisible(car && car->status != TradeCarData::Idle);
        if (!_caravans[i]->isVisible())
            continue;
        _caravans[i]->setTexture(getTexture("trade/s_car_" + std::to_string(car->car_quality), "modulesUI3"));
        _caravans[i]->readjustSize();
        _caravans[i]->setScale(0.55);
        _caravans[i]->setY(barTop + 12 - _caravans[i]->height());
    }
    // A full bar stands for arrivals, but update() replaces it as soon as some caravan still has
    // time left.
    showProgress(_state->hasArrivals() ? 1 : 0);
    update();
}

void CaravanRoad::onAddedToStage() {
    Control::onAddedToStage();
    UpdateManager::instance().addTimerHandler({this, &CaravanRoad::update});
    update();
}

void CaravanRoad::onRemovedFromStage() {
    UpdateManager::instance().removeTimerHandler({this, &CaravanRoad::update});
    Control::onRemovedFromStage();
}

void CaravanRoad::update() {
    if (!_state)
        return;
    double shortestWait = 0;
    double shortestJourney = 0;
    for (std::size_t i = 0; i < std::min(_caravans.size(), _state->car_list.size()); ++i) {
        const TradeCarData& car = *_state->car_list[i];
        const double left = _state->secondsLeft(car);
        const double journey = car.time_consume;
        // With 150 of 600 seconds left the share is 0.75, which puts the middle of the picture at
        // 318.75.
        const double share = journey > 0 ? std::clamp((journey - left) / journey, 0.0, 1.0) : 0;
        _caravans[i]->setX(share * length - _caravans[i]->width() / 2);
        if (left <= 0)
            continue;
        // 0 means that no caravan on its way was met yet; it can't be a real wait, since those
        // without time left were skipped.
        const bool isFirst = shortestWait == 0;
        shortestWait = isFirst ? left : std::min(shortestWait, left);
        shortestJourney = isFirst ? journey : std::min(shortestJourney, journey);
    }
    // With nobody left to wait for, the bar keeps what draw() or clearProgress() gave it.
    if (shortestWait > 0)
        showProgress(shortestJourney > 0 ? (shortestJourney - shortestWait) / shortestJourney : 0);
}

void CaravanRoad::showProgress(double share) {
    _fill->setVisible(share > 0);
    _fill->setClip({0, 0, length * std::clamp(share, 0.0, 1.0), _fill->height()});
}

}
