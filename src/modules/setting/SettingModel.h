#pragma once

#include "data/records/Social.h"
#include "server/ServerModel.h"

namespace game {

/// Events: "OpenServiceDataReturn" when the contacts are there, "getInviteinfoResult" and "setInviteResult" with the
/// invitation flag, "removeMicroBlogResult", "WebButtons" when the channel's web pages are known.
class SettingModel : public ServerModel {
public:
    void initialize() override;

    /// How to reach the customer service; may hold several lines and markup.
    const std::string& contacts() const { return _contacts; }
    /// The channel's web pages; none until their list is there, and none when it does not come.
    const std::vector<Ref<SettingConfigData>>& webButtons() const { return _webButtons; }
    /// Opens one of them. The support page is told who asks.
    void open(const SettingConfigData& page) const;
    void openAssistant() const;

private:
    void loadWebButtons();
    void onContacts(const Value& reply);
    void onInvitation(const Value& reply);
    void onInvitationSet(const Value& reply);
    void onMicroBlogRemoved(const Value& reply, const Value& sent);
    void onShareState(const Value& reply);
    void onShareReward(const Ref<ActionResult>& reply);

    std::string _contacts;
    std::vector<Ref<SettingConfigData>> _webButtons;
};

}
