/*
 * Signs players up and in through a web service that answers with a bare number: above 0 an
 * account id, otherwise a code. signUp(), logIn() and logInAsGuest() share the post() with three
 * arguments, which keeps one attempt at a time; on success they store the account with remember()
 * and go on to the game login with enter(). bind() and checkGuestAccount() use the post() with
 * four arguments and stay outside that attempt. The marks in AccountStore decide later whether the
 * way back to the guest account is offered.
 */
#include "platform/AccountService.h"

#include "core/Edition.h"
#include "core/ResourceManager.h"
#include "core/WebAddress.h"
#include "engine/formats/FormatError.h"
#include "engine/formats/Json.h"
#include "engine/net/HttpRequest.h"
#include "platform/AccountStore.h"
#include "platform/PlatformManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

constexpr const char* signUpService = "signup";
constexpr const char* logInService = "login";
constexpr const char* guestService = "openlogin";
constexpr const char* bindService = "openaccountreset2";

std::string address(const std::string& service) {
    return webAddress(Edition::current().accountHost) + "/mobile/" + service;
}

/// A late answer may find somebody else on this device.
bool isCurrent(const std::string& userId) {
    return AccountStore::text("userId") == userId;
}

/// The device has been a guest before, and now somebody with a name plays on it.
void leaveGuestAccount() {
    // The mark has three states: absent when the device has had no guest, true after a guest
    // login, false once a named account has taken over. Only true becomes false here, so a device
    // without a guest keeps no mark and is offered nothing in onGuestAccount().
    if (AccountStore::get("isFirstGuestLogin").toBool())
        AccountStore::set("isFirstGuestLogin", false);
}

}

// Sends the fields and hands on the number in the reply. The request is returned so that the
// caller can cancel it.
Ref<HttpRequest> AccountService::post(const std::string& service, const Fields& fields, Callback<int> onReply,
                                      Callback<> onError) {
    const auto request = make<HttpRequest>(address(service));
    for (const auto& [name, value] : fields)
        request->addField(name, value);
    // What is no number counts as 0: neither an account nor a known error.
    const auto read = [onReply](HttpRequest& reply) { onReply(numberToInt(leadingInteger(reply.text()))); };
    request->onComplete({this, read});
    request->onError({this, [onError] { onError(); }});
    request->send();
    return request;
}

void AccountService::post(const std::string& service, const Fields& fields, Callback<int> onAccount) {
    const auto onReply = [service, onAccount](int reply) { reply > 0 ? onAccount(reply) : refuse(service, reply); };
    // Whoever taps again on a slow line has his answer on the way. Begun anew each time it might never come, and a new
    // account would find its own name taken.
    const bool isRepeated = std::exchange(_sent, fields) == fields;
    // Other fields, such as a corrected password, are no repetition and replace the running
    // attempt. The service need not be compared, as the three callers send different sets of
    // fields. On the first call _sent is still empty and differs from the fields, so _attempt is
    // not touched while it is null.
    if (isRepeated && (_attempt->isRunning() || PlatformManager::login().isAsking()))
        return;
    // The answer to an older attempt must not sign its account in after the newer one.
    if (_attempt)
        _attempt->cancel();
    // The older attempt may already have gone on to the game login, which has to stop as well.
    PlatformManager::login().abandon();
    _attempt = post(service, fields, {this, onReply}, {&PlatformManager::login(), &GameLogin::failToConnect});
}

void AccountService::refuse(const std::string& service, int code) {
    // Somebody else has answered, such as a hot spot with its login page.
    if (code == 0)
        return PlatformManager::login().failToConnect();
    // The key is made of service and code: a login refused with -1 looks for "account_login-1". A
    // code without a text of its own gets the general message.
    const std::string reason = text("account_" + service + std::to_string(code));
    PlatformManager::login().fail(reason.empty() ? text("account_unknown") : reason);
}

// Both copies of the id must change together: isCurrent() compares with the stored one,
// onGuestAccount() with the one in PlatformManager.
std::string AccountService::remember(int id, bool isGuest) {
    const std::string userId = std::to_string(id);
    PlatformManager::userId = userId;
    AccountStore::set("userId", userId);
    AccountStore::set("guest", isGuest ? 1 : 0);
    return userId;
}

void AccountService::enter(const std::string& userId, const std::string& username, const std::string& password,
                           bool isGuest) {
    // Runs beside the game login, which does not wait for it. The id must have been stored by
    // remember() before, or the answer would be dropped as not current.
    findOutWhetherGuest(userId);
    PlatformManager::login().start({userId, username, password, isGuest});
}

void AccountService::signUp(const std::string& username, const std::string& password, const std::string& email) {
    const auto onAccount = [=, this](int id) {
        const std::string userId = remember(id, false);
        // Stored right away, unlike in logIn(), because the account has just been made with them;
        // enter() gets empty ones.
        AccountStore::setUser(username, password);
        leaveGuestAccount();
        PlatformManager::tracking().registration();
        enter(userId, "", "", false);
    };
    post(signUpService, {{"username", username}, {"password", password}, {"email", email}}, {this, onAccount});
}

void AccountService::logIn(const std::string& username, const std::string& password) {
    const auto onAccount = [=, this](int id) {
        const std::string userId = remember(id, false);
        leaveGuestAccount();
        // By its new name, the device's own guest account: nothing was left behind.
        if (AccountStore::text("guestPlatformId") == userId)
            AccountStore::set("isFirstGuestLogin", nullptr);
        // Name and password are stored once the game server has agreed.
        enter(userId, username, password, false);
    };
    post(logInService, {{"username", username}, {"password", password}}, {this, onAccount});
}

void AccountService::logInAsGuest() {
    const auto onAccount = [this](int id) {
        const std::string userId = remember(id, true);
        AccountStore::set("guestPlatformId", userId);
        // Only the first guest login sets the mark. One that is already false stays false.
        if (AccountStore::get("isFirstGuestLogin").isAbsent())
            AccountStore::set("isFirstGuestLogin", true);
        enter(userId, "", "", true);
    };
    // A guest has no name or password; the service gets the device's id and the game instead.
    post(guestService, {{"openid", PlatformManager::device().deviceId}, {"plat", Edition::current().game}},
         {this, onAccount});
}

void AccountService::bind(const std::string& username, const std::string& password, const std::string& email,
                          const std::string& userId, Callback<int> onReply) {
    const auto onAnswer = [=](int reply) {
        // If the account has changed meanwhile, the answer is dropped whole and onReply is not
        // called, so a caller must not count on hearing back.
        if (!isCurrent(userId))
            return;
        if (reply > 0) {
            remember(reply, false);
            AccountStore::setUser(username, password);
            // onGuestAccount() makes its offer only while this mark is absent, so storing any
            // value, even false, switches the offer off.
            AccountStore::set("isFirstChangeAccountTips", false);
            PlatformManager::login().dispatchEventWith("WaitingOver");
            CustomAlert::alert(text("account_bound"));
        } else {
            refuse(bindService, reply);
        }
        // Called for success and refusal alike, and last, so the handler finds the store up to
        // date.
        onReply(reply);
    };
    const Fields fields = {{"uid", userId},
                           {"plat", Edition::current().game},
                           {"username", username},
                           {"email", email},
                           {"password", password}};
    // Goes past _attempt and _sent: binding neither cancels a sign-in nor is cancelled by one.
    post(bindService, fields, {this, onAnswer}, {&PlatformManager::login(), &GameLogin::failToConnect});
}

// remember() sets the guest mark by the way the player came in; this corrects it by the account's
// name. An account counts as a guest while its name is still the fixed prefix followed by its own
// id.
void AccountService::findOutWhetherGuest(const std::string& userId) {
    const auto request = make<HttpRequest>(address("getinfobyid"));
    request->addQuery("uid", userId);
    const auto onReply = [userId](HttpRequest& reply) {
        if (!isCurrent(userId))
            return;
        // An answer that cannot be parsed is only logged, and the mark stays as remember() left
        // it.
        try {
            // The service names accounts that nobody has named yet.
            const bool isGuest = json::parse(reply.text())["username"].toText() == "Vexa" + userId;
            AccountStore::set("guest", isGuest ? 1 : 0);
        } catch (const FormatError& error) {
            log(std::string("Account information: ") + error.what());
        }
    };
    request->onComplete({this, onReply});
    request->send();
}

void AccountService::checkGuestAccount() {
    const Fields fields = {{"openid", PlatformManager::device().deviceId}, {"plat", Edition::current().game}};
    post(guestService, fields, {this, &AccountService::onGuestAccount}, {});
}

void AccountService::onGuestAccount(int id) {
    if (id == -1 || id == -2)
        return refuse(guestService, id);
    if (id > 0)
        _guestPlatformId = id;
    const Value wasGuest = AccountStore::get("isFirstGuestLogin");
    // toBool() alone could not tell a stored false from a missing mark, and only the stored false
    // means that the guest account was left.
    const bool hasLeft = !wasGuest.isNull() && !wasGuest.toBool();
    const bool isOther = std::to_string(_guestPlatformId) != PlatformManager::userId;
    if (isOther && hasLeft && AccountStore::get("isFirstChangeAccountTips").isAbsent())
        offerGuestAccount();
}

void AccountService::offerGuestAccount() {
    const auto onAnswer = [this](SystemKit::Answer answer) {
        if (answer != SystemKit::Answer::Confirm)
            return;
        // The new account is written before the restart, as the program then begins from what is
        // stored. The name and password of the account being left go too, or they would stand
        // beside the guest's id.
        remember(_guestPlatformId, true);
        AccountStore::removeUser();
        PlatformManager::system().restart(text("account_restart"), text("queding"));
    };
    PlatformManager::system().ask(
        {.message = text("account_change"), .title = "", .confirm = text("login_continue"), .cancel = text("cancel")},
        {this, onAnswer});
    // Written whatever the answer is, so a player who cancels is not asked again.
    AccountStore::set("isFirstChangeAccountTips", false);
}

}
