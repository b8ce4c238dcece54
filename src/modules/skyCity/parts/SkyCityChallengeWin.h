#pragma once

#include "engine/controls/ProgressBar.h"
#include "engine/lists/List.h"
#include "modules/skyCity/SkyCityRecords.h"
#include "modules/skyCity/parts/BuySkyTicketWin.h"
#include "modules/skyCity/parts/RaidsPopup.h"

namespace game {

/// The floors of the force that is under way, the highest on top.
///
/// Events, bubbling: "openFightRequest" with a floor's id; "buyTicketRequest" and "raidsRequest" with the force's id;
/// "overChallengeRequest" to give the force up; "getTime" when its state is to be asked for anew. Not bubbling:
/// "closeEvent".
class SkyCityChallengeWin : public Control {
public:
    SkyCityChallengeWin();

    void setData(const Ref<SkyForceData>& force);
    /// The forces were shown: from now on the list stands where it belongs without moving there.
    void over() { _isFirstClimb = false; }
    /// A revive was bought: the fight that needed it begins.
    void addTicket();

protected:
    void initialize() override;
    void draw() override;

private:
    void addFloors();
    void addArrow(double y, int direction);
    void addForce();
    void addMastery();
    void scrollToOpenFloor();

    void challenge(const Ref<SkyLevelData>& floor);
    void raid();
    void end();
    void leave();

    Ref<SkyForceData> _force;
    /// The floor that was chosen last.
    std::int32_t _floor = 0;
    bool _isFirstClimb = true;
    const Ref<BuySkyTicketWin> _ticket = make<BuySkyTicketWin>();
    const Ref<RaidsPopup> _raids = make<RaidsPopup>();
    Ref<List> _floors;
    Ref<CustomLabel> _name;
    Ref<CustomLabel> _revives;
    Ref<ProgressBar> _mastery;
    Ref<CustomLabel> _masteryText;
};

}
