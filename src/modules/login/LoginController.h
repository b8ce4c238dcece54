#pragma once

#include "core/Controller.h"
#include "modules/login/LoginModel.h"
#include "modules/login/LoginView.h"

namespace game {

/// Checks what the player has filled in, and passes it on to the publisher's accounts.
class LoginController : public ControllerOf<LoginView, LoginModel> {
protected:
    void initialize() override;

private:
    void onPlay();
    void onSignIn();
    void onSignUp();
    void onChannelChanged();
    void onBound(int reply);
    /// Tells what is missing; true when nothing is.
    bool isReady() const;
    bool isFormFilled() const;
    void logIn(const std::string& username, const std::string& password);
};

}
