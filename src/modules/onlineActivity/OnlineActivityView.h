#pragma once

#include "modules/onlineActivity/BlueDiamondRaceWin.h"
#include "modules/onlineActivity/OnlineActListWin.h"

namespace game {

/// The notice or the race. Until one of them has come, there is only a button to close the window.
///
/// Events: "dig" and "cancelDig"; "digEnded" when the race is to be asked for anew.
class OnlineActivityView : public Window {
public:
    const Ref<OnlineActListWin> actListWin = make<OnlineActListWin>();
    const Ref<BlueDiamondRaceWin> blueWin = make<BlueDiamondRaceWin>();

    void actListSetData(const Ref<OnlineActNotice>& notice);
    void blueWinSetData(const Ref<BlueViewData>& race);

protected:
    void initialize() override;

private:
    void show(const Control& page);

    Ref<CustomButton> _btnClose;
};

}
