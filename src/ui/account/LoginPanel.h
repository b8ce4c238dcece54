#pragma once

#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/PromptInput.h"

namespace game {

/// The account form: for signing in, with a way to the longer form for signing up.
///
/// Where there is a real keyboard the first empty field is ready to be typed in. Enter goes on to the next empty one,
/// and with none left presses the main button.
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
    void onAddedToStage() override;

private:
    void submit() { dispatchEventWith(_state == State::SignIn ? "SignIn" : "SignUp"); }
    void onEnter();
    /// The first visible field without text; null when all are filled in.
    TextInput* emptyField() const;
    void awaitTyping();

    const Ref<PromptInput> _username = make<PromptInput>("login_account");
    const Ref<PromptInput> _password = make<PromptInput>("login_password", true);
    const Ref<PromptInput> _confirmedPassword = make<PromptInput>("login_confirmPassword", true);
    const Ref<PromptInput> _email = make<PromptInput>("login_email");
    const std::array<Ref<PromptInput>, 4> _fields{_username, _password, _confirmedPassword, _email};
    Ref<CustomButton> _submit;
    Ref<CustomButton> _toSignUp;
    Ref<CustomButton> _closeButton;
    State _state = State::SignIn;
};

}
