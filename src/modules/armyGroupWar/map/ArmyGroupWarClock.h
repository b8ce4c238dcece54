#pragma once

#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// Tells on a plate how long players have to wait for the next war, and how long the running one lasts. It keeps the
/// moments themselves, so it is right after the program has slept.
class ArmyGroupWarClock : public Control {
public:
    enum class Phase { BeforeSignUp, SignUp, Waiting, Running, LastMinutes };
    /// Players who have signed up read other words than those who have yet to, and none while the war simply runs.
    enum class Place { GuildWindow, WarWindow };

    explicit ArmyGroupWarClock(Place place) : _place(place) {}

    /// Seconds until players can sign up, until the fight begins and until the war ends.
    void start(double untilSignUp, double untilFight, double untilEnd);
    /// The war is over, whatever was announced.
    void endWar();

    /// Nobody can sign up before the server has told the time.
    Phase phase() const;
    /// The fight is still to come, and players can sign up or have done so.
    bool isAhead() const { return phase() == Phase::SignUp || phase() == Phase::Waiting; }

protected:
    void initialize() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override { _timer->stop(); }

private:
    static int left(double moment);
    void show(const std::string& text);
    void tick();

    const Place _place;
    const Ref<Timer> _timer = make<Timer>(Callback<>(this, &ArmyGroupWarClock::tick), 1000);
    /// On the clock of the timers.
    double _signUp = 0;
    double _fight = 0;
    double _end = 0;
    bool _isKnown = false;
    Ref<Panel> _panelWarTime;
    Ref<CustomLabel> _lblWarTime;
};

}
