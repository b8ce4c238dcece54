#pragma once

#include "core/View.h"
#include "modules/setting/SettingWin.h"

namespace game {

/// Holds the settings window, and shows the customer service's contacts.
///
/// Events: "Shown" each time that it comes on screen, and those of `SettingWin`.
class SettingView : public View {
public:
    Kind kind() const override { return Kind::Window; }

    SettingWin& settingWin() const { return *_settingWin; }
    /// How to reach the customer service.
    void showContacts(const std::string& contacts);

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    const Ref<SettingWin> _settingWin = make<SettingWin>();
};

}
