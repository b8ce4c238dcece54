/*
 * Declares a popup that holds ready words and an award between setData and draw. It keeps no
 * reference to the hunt's record, so later changes of that record do not show in it.
 */
#pragma once

#include "modules/explore/ExploreRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/windows/Popup.h"

namespace game {

/// What is in a box, and after how many hunts.
class ExploreFloorPointRewardPopup : public Popup {
public:
    ExploreFloorPointRewardPopup();
    void setData(const DisInfoVO& hunt, std::size_t box);

protected:
    void initialize() override;
    void draw() override;

private:
    std::string _words;
    std::string _buttonLabel;
    Value _award;
    Ref<CustomLabel> _lblWords;
    Ref<BaseAwardItemRenderer> _tile;
    Ref<CustomButton> _btnClose;
};

}
