#pragma once

#include "core/View.h"
#include "modules/login/LoginAlertPanel.h"
#include "modules/login/LoginChannelPanel.h"
#include "modules/login/LoginNoticePanel.h"
#include "ui/account/LoginPanel.h"

namespace game {

/// Shows which server and which account the player will use, and lets both be changed.
///
/// Events: "Play", "SignIn" and "SignUp" when the player wants to go on, "SelectedChannel" with a `ChannelData`,
/// "UpdateGame".
class LoginView : public View {
public:
    void setChannels(const Ref<Collection>& channels, const Ref<ChannelData>& chosen, const Ref<ChannelData>& last);
    const LoginPanel& loginPanel() const { return *_form; }
    void openForm(LoginPanel::State state);
    void closeForm();

    /// Holds the screen until `endWaiting`, or for as long as a player may be kept waiting.
    void wait(const char* textKey) { _progress->addTip(textKey); }
    void endWaiting() { _progress->removeTip(); }
    /// The account has been let in: what remains is shown by others.
    void showEntry();
    /// From here the only way on is a newer version.
    void showUpdate();
    void dispose() override;

protected:
    void initialize() override;

private:
    Ref<SlicedImage> addPlate();
    void addChannelLine();
    void addWelcomeLine();
    void addPlayButton();
    void addVersion();
    void addPanels();
    void addCornerText(const std::string& text, double y);

    void showAccount();
    void onAccountTapped();
    void showPopUp(Control& panel);

    Ref<CustomButton> _channelName;
    Ref<SlicedImage> _accountPlate;
    Ref<CustomButton> _account;
    Ref<CustomButton> _btnPlay;
    Ref<Tween> _pulse;
    const Ref<LoginPanel> _form = make<LoginPanel>();
    const Ref<LoginChannelPanel> _channels = make<LoginChannelPanel>();
    const Ref<LoginAlertPanel> _progress = make<LoginAlertPanel>();
    Ref<LoginNoticePanel> _guestNotice;
    Ref<LoginNoticePanel> _updateNotice;
};

}
