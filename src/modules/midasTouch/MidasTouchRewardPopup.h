#pragma once

#include "engine/lists/List.h"
#include "modules/midasTouch/MidasTouchRecords.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The cards in a box. Event: "midasTouchCard" with {gold_num} when the player claims them.
class MidasTouchRewardPopup : public BaseAlert {
public:
    MidasTouchRewardPopup() : BaseAlert(ALERT_TWO) { setSize(700, 320); }
    void setData(const Ref<MidasTouchAward>& award);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<MidasTouchAward> _award;
    Ref<CustomLabel> _lblDrops;
    Ref<List> _cards;
    Ref<CustomButton> _btnClaim;
};

}
