#pragma once

#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Keeps the player waiting for a login, for 15 seconds at most. An answer that comes later still counts.
class LoginAlertPanel : public BaseAlert {
public:
    LoginAlertPanel();
    /// Does nothing while it is shown.
    void addTip(const char* textKey);
    void removeTip();
    void dispose() override;

protected:
    void initialize() override;

private:
    void connectError();

    Ref<CustomLabel> _label;
    Ref<Timer> _limit;
};

}
