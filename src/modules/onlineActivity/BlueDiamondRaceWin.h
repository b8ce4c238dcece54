#pragma once

#include "engine/lists/List.h"
#include "modules/onlineActivity/BuleRaceRuleWin.h"
#include "modules/onlineActivity/OnlineActivityRecords.h"
#include "ui/text/CountdownLabel.h"
#include "ui/text/ScrollingLog.h"
#include "ui/windows/Panel.h"
#include "ui/windows/Window.h"

namespace game {

/// The race: the next cache of sapphires, the dig that brings it up when its time has run out, who is rich, and what
/// has happened.
///
/// Events: "dig" and "cancelDig"; "digEnded" when the sapphires have come; "Close".
class BlueDiamondRaceWin : public Window {
public:
    BlueDiamondRaceWin() : Window("lanzuan") {}

    void setData(const Ref<BlueViewData>& race);
    /// Begins to dig, since the server has agreed.
    void beganDig();
    void stopDigging() { setDigging(false); }
    /// The server does not let him stop.
    void goOnDigging() { _isCancelling = false; }
    /// Stops digging and the log.
    void init();
    /// Whoever digs to the last gets his sapphires yet. Only they tell that he does, and no longer the countdown.
    void endRace();
    /// Stops all that goes on in the window, since it leaves.
    void remove();

protected:
    void initialize() override;
    void draw() override;
    void onClose() override;

private:
    void addDigging();
    void addRichList();
    void addLog();
    void addPurse();
    void setDigging(bool isDigging);
    void showCache();
    void cancelDig();
    bool canCancel() const;
    void onTimeUp();
    void endDig();
    void openShop();

    Ref<BlueViewData> _race;
    bool _isDigging = false;
    /// The server may have ended the dig already: the countdown no longer tells that there are sapphires.
    bool _isCancelling = false;
    Ref<Image> _imgCache;
    Ref<CustomLabel> _lblCache;
    Ref<Panel> _countdownPanel;
    Ref<CountdownLabel> _countdown;
    Ref<CustomLabel> _lblTimeTxt;
    Ref<CustomButton> _btnBegan;
    Ref<CustomButton> _btnCancel;
    Ref<CustomLabel> _lblDigNum;
    Ref<List> _richList;
    const Ref<ScrollingLog> _log =
        make<ScrollingLog>(ScrollingLog::Rules{.atOnce = 0, .kept = 30, .fullLog = 30, .lineBreaks = 2});
    const Ref<BuleRaceRuleWin> _blueRuleWin = make<BuleRaceRuleWin>();
};

}
