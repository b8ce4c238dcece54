#pragma once

#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/PromptInput.h"

namespace game {

/// The account form: for signing in, with a way to the longer form for signing up.
///
/// Events: "SignIn" and "SignUp" for the main button, "Close".
class LoginPanel : public BaseAlert {
public:
    enum class State { SignIn, SignUp };
    void setState(State state);
    /// Fills in the account that the device knows.
    void setAccount(const std::string& username, const std::string& password);

    const PromptInput& username() const { return *_username; }
    const PromptInput& password() const { return *_password; }
    const PromptInput& confirmedPassword() const { return *_confirmedPassword; }
    const PromptInput& email() const { return *_email; }

protected:
    void initialize() override;

private:
    const Ref<PromptInput> _username = make<PromptInput>("login_account");
    const Ref<PromptInput> _password = make<PromptInput>("login_password", true);
    const Ref<PromptInput> _confirmedPassword = make<PromptInput>("login_confirmPassword", true);
    const Ref<PromptInput> _email = make<PromptInput>("login_email");
    Ref<CustomButton> _submit;
    Ref<CustomButton> _toSignUp;
    Ref<CustomButton> _closeButton;
    State _state = State::SignIn;
};

}
