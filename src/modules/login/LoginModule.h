#pragma once

#include "core/DeferredModule.h"
#include "modules/login/LoginController.h"
#include "modules/login/LoginModel.h"
#include "modules/login/LoginView.h"

namespace game {

/// The first screen: server and account, up to the moment when the player is in the game. Then it says "LoginSuccess".
class LoginModule : public DeferredModuleOf<LoginModel, LoginView, LoginController> {
public:
    static constexpr const char* NAME = "login";
    LoginModule();

protected:
    void onReady() override;
};

}
