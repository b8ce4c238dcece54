/*
 * Connects the settings view with its model and with other modules. Requests from the view go
 * straight to a service of the model or to a handler here, and the model's results come back as a
 * refresh of the window, new web buttons or the contacts. Binding an account, sharing and battle
 * reports leave this module through the platform manager or module events.
 */
#include "modules/setting/SettingController.h"

#include "core/Edition.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/WebAddress.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "platform/PlatformManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/loading/LoadNormalBar.h"
#include "ui/windows/WebCanvas.h"

namespace game {

void SettingController::initialize() {
    // The first name is an event of the view, the second the service that SettingModel registers
    // under that name.
    forward("setInviteRequest", "setInviteService");
    forward("removeMicroBlog", "removeMicroBlog");
    forward("OpenServiceRequest", "openService");
    view()->addEventListener("Shown", this, &SettingController::onShown);
    view()->addEventListener("bindingMicroBlog", this, &SettingController::onBindMicroBlog);
    view()->addEventListener("BindAccount", this, &SettingController::onBindAccount);
    view()->addEventListener("Password", this, &SettingController::onPassword);
    view()->addEventListener("Report", this, &SettingController::onReport);
    view()->addEventListener("OpenPage", this,
                             [this](Event&, const Value& page) { model()->open(*page.as<SettingConfigData>()); });

    model()->addEventListener("getInviteinfoResult", this, &SettingController::onInvitation);
    model()->addEventListener("setInviteResult", this, &SettingController::onInvitation);
    model()->addEventListener("removeMicroBlogResult", this, [this] { view()->settingWin().refresh(); });
    model()->addEventListener("OpenServiceDataReturn", this, [this] { view()->showContacts(model()->contacts()); });
    model()->addEventListener("WebButtons", this,
                              [this] { view()->settingWin().setWebButtons(model()->webButtons()); });

    owner()->addEventListener(ModuleEvents::SETTINGS_STORED, this, [this] { view()->settingWin().refresh(); });
    owner()->addEventListener(ModuleEvents::SHOW_ASSISTANT, this, [this] { model()->openAssistant(); });
}

void SettingController::onShown() {
    // Asked anew at each showing; the answer ends in onInvitation(), which refreshes the window
    // again.
    model()->request("getInviteinfoService");
}

// Serves both the query and the change. Flag 1, accepted, is kept as 0, and flag 2, refused, as 1,
// which ticks the box in the window. Only the answer to a change is passed on as "upSettingData",
// with the flag as the server sent it.
void SettingController::onInvitation(Event& event, const Value& flag) {
    // The server counts from 1, and 0 tells nothing.
    if (flag.toInt() != 0)
        DataManager::settingData->isShowInviteEffect = flag.toInt() - 1;
    view()->settingWin().refresh();
    if (event.type == "setInviteResult")
        view()->dispatchEventWith("upSettingData", flag);
}

void SettingController::onBindMicroBlog() {
    // The shop has the service that talks to the micro-blog.
    ModuleManager::registerModule("shop");
    ModuleEvents::SHARE_MICRO_BLOG.send(Value::dictionary({{"stype", 1}, {"content", ""}}));
}

// The window has checked the fields before it raises this event. The loading bar goes with the
// reply or with "LoginFail", whichever comes.
void SettingController::onBindAccount() {
    const LoginPanel& form = view()->settingWin().accountForm();
    const auto onReply = [this](int reply) {
        LoadNormalBar::instance().hide();
        // Only a positive reply counts as bound; after any other the form stays open for another
        // try.
        if (reply > 0)
            view()->settingWin().onAccountBound();
    };
    // A lost line gives no reply.
    PlatformManager::login().addEventListener("LoginFail", this, &SettingController::onBindingFailed);
    PlatformManager::accounts().bind(form.username().text(), form.password().text(), form.email().text(),
                                     PlatformManager::userId, {this, onReply});
    LoadNormalBar::instance().show();
}

void SettingController::onBindingFailed() {
    LoadNormalBar::instance().hide();
}

void SettingController::onPassword() {
    // The account page opens only once the player has agreed to leave for it.
    CustomAlert::ask(*view(), text("setting_tiaozhuanguanwang"),
                     {this, [] { WebCanvas::show(webAddress(Edition::current().accountSite)); }});
}

void SettingController::onReport(Event&, const Value& key) {
    // Registered before the event is sent, so that the module is there to receive it.
    ModuleManager::registerModule("battle");
    ModuleEvents::REPORT.send(key);
}

}
