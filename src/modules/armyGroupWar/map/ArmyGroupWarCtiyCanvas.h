#pragma once

#include "modules/armyGroupWar/map/ArmyGroupWarBulid.h"
#include "modules/armyGroupWar/map/ArmyGroupWarChoice.h"
#include "modules/armyGroupWar/map/ArmyGroupWarClock.h"
#include "modules/armyGroupWar/map/ArmyGroupWarLeftBottomTimer.h"

namespace game {

/// The map of the six cities. In the guild's window players look at it; in the war window they also move their army.
///
/// Events: "TapCity" when a city was tapped; "EntryAreaRequest" with {areaid} when the player sends his army there.
class ArmyGroupWarCtiyCanvas : public Control {
public:
    explicit ArmyGroupWarCtiyCanvas(ArmyGroupWarClock::Place place);

    /// Puts the map there, and behind it the land, which fills the whole screen.
    void spread(Control& screen, Point place);

    ArmyGroupWarClock& clock() const { return *_clock; }
    /// The city that was tapped last; the capital before the first tap.
    std::int32_t areaId() const { return _areaId; }
    ArmyGroupWarBulid* city(std::int32_t id) const;

    void updateCitiesInfo(const std::vector<Ref<FamilyAreaInfoVO>>& owners);
    /// The cities that are fought over in this war, by their ids joined by commas. Without any nothing changes.
    void resetCitiesOpen(const std::string& ids);
    /// The capital shows who has won.
    void setSmog(bool isShown) { city(FamilyAreaInfoVO::CAPITAL)->setSmog(isShown); }

    /// The fight is on, so that open cities have swords in place of drums.
    void setStarted(bool isStarted);
    /// The clock tells that the war is over; drums and swords leave the cities.
    void endWar();
    /// Whoever looks on is never offered to enter.
    void setWatching(bool isWatching);

    /// The player has so many seconds to choose where his army goes.
    void chooseCity(int seconds);
    void showArrows();
    /// The server has placed the army. Without words for the player it has to rest before it moves on.
    void onAutoEntrtCity(std::int32_t id, const std::string& words);
    /// The next choice comes to a winner, whose city is safe meanwhile.
    void setBattleWin() { _isBattleWin = true; }

    /// News about the army's city; 60 seconds begin its wait anew.
    void showCoreGet(const std::string& words, int seconds);
    /// Hides the army while it fights.
    void onCleanWaitingWar();
    /// The fight is lost, and the player waits to be brought back.
    void deadTimerPopup();
    /// Takes the player's army off the map.
    void removeArmy();
    /// Shows the map as before any war.
    void reset();

protected:
    void initialize() override;

private:
    void onTapBuild(ArmyGroupWarBulid& tapped);
    void clearCities();
    void updateMoods();

    const ArmyGroupWarClock::Place _place;
    std::vector<Ref<ArmyGroupWarBulid>> _cities;
    const Ref<ArmyGroupWarClock> _clock;
    const Ref<ArmyGroupWarChoice> _choice = make<ArmyGroupWarChoice>();
    const Ref<ArmyGroupWarLeftBottomTimer> _status = make<ArmyGroupWarLeftBottomTimer>();
    std::int32_t _areaId = FamilyAreaInfoVO::CAPITAL;
    bool _isStarted = false;
    bool _isWatching = false;
    bool _isBattleWin = false;
};

}
