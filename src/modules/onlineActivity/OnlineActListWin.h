#pragma once

#include "engine/lists/List.h"
#include "modules/onlineActivity/OnlineActivityRecords.h"
#include "ui/text/CountdownLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// When the next race begins, what it gives and how it works. Event: "Close".
class OnlineActListWin : public Popup {
public:
    OnlineActListWin() : Popup(POPUP_TWO) {}
    void setData(const Ref<OnlineActNotice>& notice);

protected:
    void initialize() override;
    void draw() override;
    void onClose() override { dispatchEventWith("Close"); }

private:
    Ref<OnlineActNotice> _notice;
    Ref<CustomLabel> _lblTime;
    Ref<CountdownLabel> _lblGapTime;
    Ref<List> _listAward;
};

}
