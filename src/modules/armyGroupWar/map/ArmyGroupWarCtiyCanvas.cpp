/*
 * Builds the map with its cities in initialize() and then hands the news of the war on to them, to
 * the clock and to the two countdowns. Most methods walk the shared list _cities, while
 * _isStarted, _isWatching and _isBattleWin keep what later calls need. A move of the army runs
 * from chooseCity() through the "EntryAreaRequest" event to onAutoEntrtCity(), which marks the
 * city where the army was placed.
 */
#include "modules/armyGroupWar/map/ArmyGroupWarCtiyCanvas.h"

#include "engine/base/Strings.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

struct CityPlace {
    std::int32_t id;
    double x;
    double y;
};
/// The roads of the picture behind lead there.
constexpr CityPlace places[] = {{FamilyAreaInfoVO::CAPITAL, 214, 130},
                                {1101, 2, 62},
                                {1102, 10, 290},
                                {1103, 222, 335},
                                {1104, 430, 296},
                                {1105, 424, 92}};

}

ArmyGroupWarCtiyCanvas::ArmyGroupWarCtiyCanvas(ArmyGroupWarClock::Place place)
    : _place(place), _clock(make<ArmyGroupWarClock>(place)) {
    setSize(625, 573);
}

void ArmyGroupWarCtiyCanvas::spread(Control& screen, Point place) {
    // Where the map begins in the picture.
    constexpr Point map{134, 55};
    // The part of the picture that lies beyond the screen's left and top edges. With place at
    // (100, 40) it is (34, 15): the picture moves to (-34, -15), the clip begins at the screen's
    // corner, and the picture's point (134, 55) falls on (100, 40), where the map is put.
    const Point hidden{map.x - place.x, map.y - place.y};
    putPicture(screen, "ArmyGroup/bg", "modulesUI5", -hidden.x, -hidden.y)
        ->setClip({hidden.x, hidden.y, screen.width(), screen.height()});
    setPosition(place.x, place.y);
    screen.addChild(this);
}

void ArmyGroupWarCtiyCanvas::initialize() {
    using Role = ArmyGroupWarBulid::Role;
    const bool isFought = _place == ArmyGroupWarClock::Place::WarWindow;
    for (const CityPlace& place : places) {
        const bool isHidden = isFought && place.id == FamilyAreaInfoVO::CAPITAL;
        const auto city = make<ArmyGroupWarBulid>(place.id, isHidden   ? Role::Hidden
                                                            : isFought ? Role::Fought
                                                                       : Role::Shown);
        // The raw pointer stays valid because _cities holds the city. A Ref captured here would
        // let the city keep itself alive through its own listener.
        city->addEventListener("TapBuild", this, [this, city = city.get()] { onTapBuild(*city); });
        city->addEventListener("EntryCity", this, [this, id = place.id] {
            dispatchEventWith("EntryAreaRequest", Value::dictionary({{"areaid", id}}));
        });
        _cities.push_back(put(*this, city, place.x, place.y));
    }
    put(*this, _clock, {30, 0, width(), 40});
    put(*this, _choice, 620 - _choice->width(), height() - 36 - _choice->height());
    put(*this, _status, 0, height() - 45 - _status->height());
}

// Null for an unknown id, and for every id until initialize() has filled _cities.
ArmyGroupWarBulid* ArmyGroupWarCtiyCanvas::city(std::int32_t id) const {
    const auto found = std::ranges::find(_cities, id, &ArmyGroupWarBulid::id);
    return found == _cities.end() ? nullptr : found->get();
}

// Takes the full list, not just changes: a city missing from it is passed null and loses its flag.
// reset() clears all of them this way with an empty list.
void ArmyGroupWarCtiyCanvas::updateCitiesInfo(const std::vector<Ref<FamilyAreaInfoVO>>& owners) {
    for (const Ref<ArmyGroupWarBulid>& city : _cities) {
        const auto owner = std::ranges::find(owners, city->id(), &FamilyAreaInfoVO::idArea);
        city->updateCityFlag(owner == owners.end() ? nullptr : *owner);
    }
}

void ArmyGroupWarCtiyCanvas::resetCitiesOpen(const std::string& ids) {
    if (ids.empty())
        return;
    const std::vector<std::string> open = split(ids, ",");
    // Ids are compared whole, as text. "1101,1103" opens these two cities and closes the other
    // four.
    for (const Ref<ArmyGroupWarBulid>& city : _cities)
        city->setOpen(std::ranges::find(open, std::to_string(city->id())) != open.end());
    updateMoods();
}

void ArmyGroupWarCtiyCanvas::setStarted(bool isStarted) {
    _isStarted = isStarted;
    updateMoods();
}

void ArmyGroupWarCtiyCanvas::updateMoods() {
    using Mood = ArmyGroupWarBulid::Mood;
    for (const Ref<ArmyGroupWarBulid>& city : _cities)
        city->setMood(_isStarted ? Mood::Swords : Mood::Drum);
}

void ArmyGroupWarCtiyCanvas::endWar() {
    _clock->endWar();
    for (const Ref<ArmyGroupWarBulid>& city : _cities)
        city->setMood(ArmyGroupWarBulid::Mood::None);
}

void ArmyGroupWarCtiyCanvas::setWatching(bool isWatching) {
    _isWatching = isWatching;
    if (isWatching)
        removeArmy();
}

// The player's army

void ArmyGroupWarCtiyCanvas::chooseCity(int seconds) {
    setStarted(true);
    _status->hide();
    // A win counts for one choice only: exchange() hands it over and clears it, so setBattleWin()
    // has to come before this call. Those who only watch see the countdown too, but get no entry
    // buttons.
    _choice->start(seconds, std::exchange(_isBattleWin, false));
    for (const Ref<ArmyGroupWarBulid>& city : _cities) {
        city->setArrow(false);
        if (!_isWatching)
            city->showButtonEntry();
    }
}

void ArmyGroupWarCtiyCanvas::showArrows() {
    for (const Ref<ArmyGroupWarBulid>& city : _cities)
        city->setArrow(true);
}

// Works as a switch for the tapped city, whose button goes if it was there and is offered if not.
// The other cities lose theirs, so at most one offer is left. _areaId is set first, so that
// listeners to "TapCity" read the new city from areaId().
void ArmyGroupWarCtiyCanvas::onTapBuild(ArmyGroupWarBulid& tapped) {
    _areaId = tapped.id();
    for (const Ref<ArmyGroupWarBulid>& city : _cities)
        if (city.get() != &tapped || city->isOffering())
            city->hideButtonEntry();
        else if (!_isWatching)
            city->showButtonEntry();
    dispatchEventWith("TapCity");
}

void ArmyGroupWarCtiyCanvas::onAutoEntrtCity(std::int32_t id, const std::string& words) {
    // Clearing comes before marking, so that the army never stands in two cities. With an unknown
    // id it then stands in none.
    clearCities();
    _isBattleWin = false;
    if (ArmyGroupWarBulid* const target = city(id)) {
        target->setSelected(true);
        target->startWaiting();
    }
    // With words the choice is only hidden: its timer runs on, and its next tick shows it again.
    // Without words the count is stopped for good, which sends no "complete", and the cooldown
    // takes its place.
    if (!words.empty())
        return _choice->hide();
    _choice->stop();
    _status->setTimerType(ArmyGroupWarLeftBottomTimer::Type::CoolDown);
}

void ArmyGroupWarCtiyCanvas::showCoreGet(const std::string& words, int seconds) {
    for (const Ref<ArmyGroupWarBulid>& city : _cities) {
        // The army's city decides whether the words appear at all; with no city selected the news
        // is dropped.
        if (!city->isSelected())
            continue;
        CustomAlert::show(words);
        if (seconds == 60)
            city->startWaiting();
    }
}

void ArmyGroupWarCtiyCanvas::onCleanWaitingWar() {
    for (const Ref<ArmyGroupWarBulid>& city : _cities)
        if (city->isSelected())
            city->hideArmy();
}

void ArmyGroupWarCtiyCanvas::deadTimerPopup() {
    clearCities();
    _status->setTimerType(ArmyGroupWarLeftBottomTimer::Type::Reviving);
}

void ArmyGroupWarCtiyCanvas::clearCities() {
    for (const Ref<ArmyGroupWarBulid>& city : _cities) {
        city->setSelected(false);
        city->setArrow(false);
        city->hideButtonEntry();
    }
}

// Goes further than clearCities(), which leaves both countdowns alone. If the choice kept ticking,
// it would show itself again.
void ArmyGroupWarCtiyCanvas::removeArmy() {
    _choice->stop();
    _status->hide();
    clearCities();
}

// Whether the player is watching, the city tapped last and the clock's moments are kept.
void ArmyGroupWarCtiyCanvas::reset() {
    removeArmy();
    updateCitiesInfo({});
    setSmog(true);
    _isStarted = _isBattleWin = false;
}

}
