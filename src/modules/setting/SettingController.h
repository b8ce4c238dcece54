/*
 * Declares the link between the settings view and its model: initialize() attaches the private
 * handlers, which then run only in answer to events.
 */
#pragma once

#include "core/Controller.h"
#include "core/Module.h"
#include "modules/setting/SettingModel.h"
#include "modules/setting/SettingView.h"

namespace game {

class SettingController : public ControllerOf<SettingView, SettingModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onInvitation(Event& event, const Value& flag);
    void onBindMicroBlog();
    void onBindAccount();
    void onBindingFailed();
    void onPassword();
    void onReport(Event& event, const Value& key);
};

}
