#pragma once

#include "modules/battle/records/HandRecords.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Offers to shuffle the first hand, for ten seconds from when it is first shown. It may be shown again with the next
/// offer meanwhile.
///
/// Events: "Confirm" and "Cancel" for the answers, "complete" when the time is over, on screen or not.
class BattleShuffleCardConfirm : public BaseAlert {
public:
    BattleShuffleCardConfirm();

    const Ref<BattleUserShuffle>& data() const { return _data; }
    void setData(const Ref<BattleUserShuffle>& offer);
    /// The OK button, which waits for the answer to the last shuffle.
    void setOkEnabled(bool enabled);
    /// The player has not declined, and there is time left.
    bool isOpen() const { return _isOpen; }

    void dispose() override;

protected:
    void initialize() override;
    void draw() override;

private:
    void onTick();

    Ref<BattleUserShuffle> _data;
    Ref<CustomLabel> _lblTxt;
    Ref<CustomLabel> _lblTime;
    Ref<CustomButton> _btnOK;
    Ref<Timer> _timer;
    bool _isOpen = true;
};

}
