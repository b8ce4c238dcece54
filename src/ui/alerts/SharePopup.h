#pragma once

#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// Asks whether a success is to be posted to the player's friends, and tells what the first posts earn. There is one:
/// a new success takes the place of one that is still shown.
class SharePopup : public BaseAlert {
public:
    static void show(const std::string& text, Callback<> onShare);

    SharePopup() : BaseAlert(ALERT_TWO) {}

protected:
    void initialize() override;

private:
    void setText(const std::string& text);
    void share();

    Callback<> _onShare;
    Ref<CustomLabel> _text;
};

}
