/*
 * Wraps the settings window as a view: takes over its size, passes its "Close" on and shows
 * contacts in an alert.
 */
#include "modules/setting/SettingView.h"

#include "core/ResourceManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void SettingView::initialize() {
    addChild(_settingWin);
    // The window has its size only after this, and the view copies it next.
    _settingWin->validate();
    setSize(_settingWin->width(), _settingWin->height());
    _settingWin->addEventListener("Close", this, [this] { dispatchEventWith("Close"); });
}

void SettingView::onAddedToStage() {
    View::onAddedToStage();
    // Shows the stored values at once, before "Shown" makes the controller ask the server.
    _settingWin->refresh();
    dispatchEventWith("Shown");
}

void SettingView::showContacts(const std::string& contacts) {
    CustomAlert::alert(contacts.empty() ? text("setting_kefuQQ") : contacts);
}

}
