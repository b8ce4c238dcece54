/*
 * Connects the events of the view with the model and the platform's account services. A login
 * passes the checks first, then goes out with a name, as a guest or as a sign-up, and the view
 * waits until the model or PlatformManager reports back. A chosen server takes a round trip: the
 * model keeps it and raises "ChannelChanged", and onChannelChanged then shows it.
 */
#include "modules/login/LoginController.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "core/WebAddress.h"
#include "engine/net/SystemBrowser.h"
#include "platform/AccountStore.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

void tell(const char* textKey) {
    CustomAlert::show(text(textKey));
}

}

void LoginController::initialize() {
    view()->addEventListener("Play", this, &LoginController::onPlay);
    view()->addEventListener("SignIn", this, &LoginController::onSignIn);
    view()->addEventListener("SignUp", this, &LoginController::onSignUp);
    view()->addEventListener("SelectedChannel", this, [this](Event&, const Value& channel) {
        model()->chooseChannel(channel.as<ChannelData>());
    });
    view()->addEventListener("UpdateGame", this,
                             [] { openInBrowser(webAddress(PlatformManager::login().result()->updateUrl)); });
    model()->addEventListener("ChannelChanged", this, &LoginController::onChannelChanged);
    model()->addEventListener("LoginFail", view(), &LoginView::endWaiting);
    model()->addEventListener("LoginSuccess", view(), &LoginView::showEntry);
    // The login screen is visible again at this point while the game is being entered, so the wait
    // is shown anew.
    model()->addEventListener("CharacterCreated", this, [this] { view()->wait("dengluzhong"); });
    PlatformManager::login().addEventListener("WaitingOver", view(), &LoginView::endWaiting);
    PlatformManager::login().addEventListener("UpdateGame", view(), &LoginView::showUpdate);
}

void LoginController::onChannelChanged() {
    view()->setChannels(model()->channels(), PlatformManager::channelData, model()->lastChannel());
}

// Stops at the first obstacle, so the player gets one message at a time.
bool LoginController::isReady() const {
    if (PlatformManager::checkNetWork() < 0)
        tell("login_noNetwork");
    else if (!PlatformManager::channelData)
        tell("loadServersList");
    else
        return true;
    return false;
}

bool LoginController::isFormFilled() const {
    const LoginPanel& form = view()->loginPanel();
    const bool isFilled = form.username().isFilled() && form.password().isFilled();
    if (!isFilled)
        tell("create_bunengweikong");
    return isFilled;
}

void LoginController::onPlay() {
    if (!isReady())
        return;
    const std::string username = AccountStore::text("username");
    const std::string password = AccountStore::text("password");
    // In a debugger build this holds even without a name, so an empty store opens the form there
    // and does not lead to a guest login.
    const bool isNamed = !username.empty() || GameConfig::isDebugger;
    // A device without protected storage has forgotten the password.
    if (isNamed && password.empty())
        return view()->openForm(LoginPanel::State::SignIn);
    if (isNamed)
        logIn(username, password);
    else
        PlatformManager::accounts().logInAsGuest();
    view()->wait("dengluzhong");
}

void LoginController::onSignIn() {
    if (!isReady() || !isFormFilled())
        return;
    logIn(view()->loginPanel().username().text(), view()->loginPanel().password().text());
    view()->wait("connectserver");
}

void LoginController::logIn(const std::string& username, const std::string& password) {
    // Debugger builds go around the account service and hand name and password to the game login
    // directly.
    if (GameConfig::isDebugger)
        PlatformManager::login().startWithoutService({.userName = username, .passWord = password});
    else
        PlatformManager::accounts().logIn(username, password);
}

void LoginController::onSignUp() {
    const LoginPanel& form = view()->loginPanel();
    const bool isGuest = AccountStore::get("guest").toBool();
    const std::string userId = AccountStore::text("userId");
    // bind needs the guest's userId, so a guest without one is stopped before the network and the
    // form are looked at.
    if (isGuest && userId.empty())
        return tell("login_noAccount");
    if (!isReady() || !isFormFilled())
        return;
    const std::string& password = form.password().text();
    // isFormFilled has ruled out an empty password, so two empty fields do not pass as equal.
    if (password != form.confirmedPassword().text())
        return tell("mimaDifferent");
    AccountService& accounts = PlatformManager::accounts();
    // A guest's account is bound to the new name; for anybody else a new account is signed up.
    if (isGuest)
        accounts.bind(form.username().text(), password, form.email().text(), userId, {this, &LoginController::onBound});
    else
        accounts.signUp(form.username().text(), password, form.email().text());
    view()->wait("connectserver");
}

void LoginController::onBound(int reply) {
    // With a reply of 0 or less the form stays open for another try.
    if (reply > 0)
        view()->closeForm();
}

}
