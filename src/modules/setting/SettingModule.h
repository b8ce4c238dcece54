#pragma once

#include "modules/setting/SettingController.h"

namespace game {

/// The player's switches, the account, and the ways to news and support.
///
/// For other features:
/// - on the view, "setInviteRequest" with {invite_flag} refuses invitations (2) or accepts them (1), and
///   "upSettingData" tells what the server holds now;
/// - on the model, the service "fackbookShareAgo" asks what the next share earns, which the module tells as
///   "fackBookShareType"; "fackbookShareReward" with {stype} claims it;
/// - on the module, "ShowAssistant" opens the assistant's web page.
class SettingModule : public ModuleOf<SettingModel, SettingView, SettingController> {
public:
    static constexpr const char* NAME = "setting";
};

}
