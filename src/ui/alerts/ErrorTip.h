#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// The box that ends the game after an error that nobody handled. Its only button quits.
class ErrorTip : public Popup {
public:
    explicit ErrorTip(Callback<> quit);
    /// Sets the texts of a tip that is on screen.
    void setData(const std::string& title, const std::string& desc);

protected:
    void initialize() override;
    void onClose() override { _quit(); }

private:
    Callback<> _quit;
    Ref<CustomLabel> _title;
    Ref<CustomLabel> _desc;
    Ref<CustomButton> _btnQuit;
};

}
