#pragma once

#include "engine/lists/List.h"
#include "modules/skyCity/SkyCityRecords.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// All forces of the sky city. Closed, it leads back to the world map.
///
/// Events, bubbling: "openChallengeWinRequest" with the id of a force; "getTime" when there are new tries.
/// Not bubbling: "closeEvent".
class SkyCitySelectWin : public BaseAlert {
public:
    SkyCitySelectWin() : BaseAlert(ALERT_TWO) { setSize(800, 303); }

    void setData(const Ref<SkyInfoData>& info);
    void stopTimer() { _renewal->stop(); }

protected:
    void initialize() override;
    void draw() override;

private:
    void addForces();
    /// The last open force stands fourth on the page, or fifth when none follows.
    void scrollToLastOpen();
    void askForTries();
    void enter(const Ref<ArmyInfoData>& force);
    void openShop();
    void close();

    Ref<SkyInfoData> _info;
    const Ref<Timer> _renewal = make<Timer>(Callback<>(this, &SkyCitySelectWin::askForTries), 1000, 1);
    Ref<CustomLabel> _freeTries;
    Ref<CustomLabel> _sieges;
    Ref<List> _forces;
};

}
