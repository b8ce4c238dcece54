#pragma once

#include "core/Engine.h"
#include "engine/net/HttpRequest.h"

namespace game {

/// The publisher's accounts. Whoever signs up or signs in, by name or as this device's guest, goes on to the game
/// login; a refusal or a server that cannot be reached ends the attempt there, with a message.
class AccountService : public RefCounted {
public:
    void signUp(const std::string& username, const std::string& password, const std::string& email);
    void logIn(const std::string& username, const std::string& password);
    void logInAsGuest();
    /// Gives a guest account a name. The handler hears the account's id, or an error code that is not above 0.
    void bind(const std::string& username, const std::string& password, const std::string& email,
              const std::string& userId, Callback<int> onReply);
    /// Warns a player who left this device's guest account behind, once, and offers the way back to it.
    void checkGuestAccount();

private:
    using Fields = std::vector<std::pair<const char*, std::string>>;
    Ref<HttpRequest> post(const std::string& service, const Fields& fields, Callback<int> onReply, Callback<> onError);
    /// Refusals are told to the player; the handler hears of accounts only.
    void post(const std::string& service, const Fields& fields, Callback<int> onAccount);
    static void refuse(const std::string& service, int code);

    static std::string remember(int id, bool isGuest);
    void enter(const std::string& userId, const std::string& username, const std::string& password, bool isGuest);
    void findOutWhetherGuest(const std::string& userId);
    void onGuestAccount(int id);
    void offerGuestAccount();

    int _guestPlatformId = 0;
    /// The latest attempt to sign up or in.
    Ref<HttpRequest> _attempt;
    Fields _sent;
};

}
