#pragma once

#include "data/records/Social.h"
#include "engine/controls/CheckBox.h"
#include "modules/setting/BattleReportInputPopup.h"
#include "ui/account/LoginPanel.h"
#include "ui/windows/Popup.h"

namespace game {

/// The player's switches, which count at once, and the buttons beneath them.
///
/// Events: "Close", and for the view above it "setInviteRequest" with {invite_flag}; "bindingMicroBlog",
/// "removeMicroBlog" with {stype}; "BindAccount" when the account form can be sent; "Password"; "OpenPage" with a
/// `SettingConfigData`; "Report" with the key of a battle.
class SettingWin : public Popup {
public:
    SettingWin() : Popup(POPUP_TWO) {}

    /// Shows the settings as they are now: the city and the server change some of them, too.
    void refresh();
    void setWebButtons(std::vector<Ref<SettingConfigData>> pages);
    const LoginPanel& accountForm() const { return *_accountForm; }
    /// The account has a name now, so there is nothing more to sign up for.
    void onAccountBound();

protected:
    void initialize() override;
    void onRemovedFromStage() override;
    void onClose() override { dispatchEventWith("Close"); }

private:
    void raise(const char* event, const Value& data = {}) { dispatchEventWith(event, true, data); }
    void addSwitches();
    void addMicroBlog();
    void addButtons();
    void addAccountForm();
    void showWebButtons();
    Ref<CheckBox> addSwitch(const char* labelKey, double x, double y, Callback<bool> onTap);
    /// In a column, 0 or 1, and a row counted from the bottom.
    Ref<CustomButton> addButton(const std::string& label, int column, int row, Callback<> onTap);
    void onSignUp();
    void openReportInput();

    Ref<CheckBox> _grid;
    Ref<CheckBox> _refusesInvitations;
    Ref<CheckBox> _music;
    Ref<CheckBox> _effects;
    Ref<Image> _microBlog;
    Ref<CustomButton> _bindMicroBlog;
    Ref<CustomButton> _removeMicroBlog;
    Ref<CustomButton> _signUp;
    std::vector<Ref<SettingConfigData>> _pages;
    std::vector<Ref<CustomButton>> _webButtons;
    const Ref<LoginPanel> _accountForm = make<LoginPanel>();
    const Ref<BattleReportInputPopup> _reportInput = make<BattleReportInputPopup>();
};

}
