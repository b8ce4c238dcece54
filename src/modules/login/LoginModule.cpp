/*
 * Puts the view on screen once the module is ready, and repeats "ChannelChanged" because the list
 * may have come before.
 */
#include "modules/login/LoginModule.h"

#include "core/LayerManager.h"

namespace game {

LoginModule::LoginModule() : DeferredModuleOf("login", {std::string(GameConfig::languageUrl) + "login.xml"}) {}

void LoginModule::onReady() {
    LayerManager::fullWindow()->addChild(view());
    model()->dispatchEventWith("ChannelChanged");
}

}
