/*
 * Builds four fields and a main button once, and rearranges them for signing in or signing up.
 * Whatever differs between the two forms is set in setState, which initialize calls last, when the
 * controls exist. Enter and the arrival on the stage both look for the first visible empty field
 * to find where typing goes on.
 */
#include "ui/account/LoginPanel.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "engine/app/Pictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/TextLink.h"

namespace game {

namespace {

constexpr double formWidth = 560;
constexpr double fieldWidth = 337;
constexpr double fieldHeight = 48;
constexpr double firstField = 82;
constexpr double margin = 24;

struct Form {
    double height;
    double fieldDistance;
    const char* picture;
    const char* submitKey;
};
// The order matters: setState takes entry 0 for signing in and entry 1 for signing up.
constexpr Form forms[] = {{340, 64, "login-back.png", "comfirm"}, {400, 57, "register-back.png", "zhuce"}};

}

void LoginPanel::initialize() {
    BaseAlert::initialize();
    double y = firstField;
    for (const auto& field : _fields) {
        field->setSize(fieldWidth, fieldHeight);
        field->setPosition((formWidth - fieldWidth) / 2, y);
        field->addEventListener("enter", this, &LoginPanel::onEnter);
        addChild(field);
        y += fieldHeight;
    }
    _submit = make<CustomButton>(CustomButton::RED48);
    _submit->setWidth(180);
    _submit->addEventListener("triggered", this, &LoginPanel::submit);
    addChild(_submit);
    _toSignUp = makeTextLink(20);
    _toSignUp->setLabel(text("newAccount"));
    _toSignUp->addEventListener("triggered", this, [this] { setState(State::SignUp); });
    addChild(_toSignUp);
    _closeButton = putCloseButton(*this, {this, [this] { dispatchEventWith("Close"); }});
    centerAcross(*_closeButton, 0, formWidth - 36);
    _closeButton->setY(8);
    setState(_state);
}

void LoginPanel::onAddedToStage() {
    BaseAlert::onAddedToStage();
    awaitTyping();
}

void LoginPanel::onEnter() {
    if (TextInput* field = emptyField())
        return field->setFocus();
    // As a tap on the button does, so that a second Enter does not send the form again.
    Keyboard::focus(nullptr);
    submit();
}

TextInput* LoginPanel::emptyField() const {
    // Hidden fields do not count. When signing in, the two unused ones may be empty, and Enter
    // would go to them instead of sending the form.
    const auto isEmpty = [](const Ref<PromptInput>& field) { return field->isVisible() && field->text().empty(); };
    const auto empty = std::ranges::find_if(_fields, isEmpty);
    return empty == _fields.end() ? nullptr : empty->get();
}

void LoginPanel::awaitTyping() {
    TextInput* const empty = emptyField();
    // With a known account filled in, the password is chosen, and once it has the focus its text
    // is selected so that typing replaces it.
    TextInput& field = empty ? *empty : *_password;
    field.awaitTyping();
    if (field.hasFocus())
        field.selectAll();
}

void LoginPanel::setAccount(const std::string& username, const std::string& password) {
    _username->setText(username);
    _password->setText(password);
}

void LoginPanel::setState(State state) {
    _state = state;
    // Before initialize there is nothing to arrange, so the state is just kept for it.
    if (!_submit)
        return;
    const bool isSignUp = state == State::SignUp;
    const Form& form = forms[isSignUp ? 1 : 0];
    // This also wipes what setAccount filled in, and going back to signing in does not restore it.
    if (isSignUp)
        for (const auto& field : _fields)
            field->setText({});
    // The distance runs from top to top: signing up gives 82 + 57 = 139, then 196 and 253, so the
    // last field ends at 301 of 400.
    _password->setY(firstField + form.fieldDistance);
    _confirmedPassword->setY(firstField + form.fieldDistance * 2);
    _email->setY(firstField + form.fieldDistance * 3);
    _confirmedPassword->setVisible(isSignUp);
    _email->setVisible(isSignUp);
    _toSignUp->setVisible(!isSignUp);

    setSize(formWidth, form.height);
    const Ref<Texture> picture = loadPicture(GameConfig::getResourceUrl(form.picture));
    if (picture)
        setBackground(make<Image>(picture));
    _submit->setLabel(text(form.submitKey));
    centerAcross(*_submit, formWidth);
    _submit->setY(form.height - _submit->height() - margin);
    // The link is placed from the right and bottom edges, so its size must be settled first.
    _toSignUp->validate();
    _toSignUp->setPosition(formWidth - _toSignUp->width() - margin, form.height - _toSignUp->height() - margin);
    awaitTyping();
}

}
