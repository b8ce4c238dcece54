#pragma once

#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// A question with two answers that its owner builds once and shows again and again.
///
/// Events: "ClickBtnLeftHandler" and "ClickBtnRightHandler", after which the box leaves the screen.
class CommonConfirmAlertPopup : public BaseAlert {
public:
    CommonConfirmAlertPopup() : BaseAlert(ALERT_TWO) {}
    /// Sets the texts of a box that is on screen.
    void setData(const std::string& desc, const std::string& leftLabel, const std::string& rightLabel);

protected:
    void initialize() override;

private:
    Ref<CustomButton> addButton(const char* event);
    void place(CustomButton& button, const std::string& label, double offset) const;

    Ref<CustomLabel> _desc;
    Ref<CustomButton> _btnLeft;
    Ref<CustomButton> _btnRight;
};

}
