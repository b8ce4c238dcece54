#pragma once

#include "engine/net/HttpRequest.h"
#include "platform/ChannelData.h"
#include "platform/ResultData.h"

namespace game {

/// Takes an account of the publisher to the chosen game server: a signed request to the server's web service, the check
/// for a new version, then the connection.
///
/// Events: "LoginFail" when the player has to try again, "WaitingOver" when there is nothing more to wait for,
/// "UpdateGame" when this version may not play any more.
class GameLogin : public EventDispatcher {
public:
    struct Account {
        std::string userId;
        /// Known only after a login by name.
        std::string userName;
        std::string passWord;
        bool isGuest = false;
    };
    /// The chosen server is asked.
    void start(const Account& account);
    /// The chosen server has yet to answer.
    bool isAsking() const;
    /// Nothing that the last attempt still waits for may come for the next one.
    void abandon();
    /// Ends an attempt with a message in plain text.
    void fail(const std::string& message);
    /// The same for a server that cannot be reached.
    void failToConnect();

    /// Developers' builds: straight to the game server, which then checks name and password itself.
    void startWithoutService(const Account& account);

    const Account& account() const { return _account; }
    /// The server of this attempt, whatever is chosen meanwhile.
    const Ref<ChannelData>& channel() const { return _channel; }
    /// The server's answer; null until there is one.
    const Ref<ResultData>& result() const { return _result; }
    void setResult(Ref<ResultData> result) { _result = std::move(result); }

private:
    bool begin(const Account& account);
    void onReply(const std::string& text);
    void checkVersion();
    void connect();

    Account _account;
    Ref<ChannelData> _channel;
    Ref<ResultData> _result;
    Ref<HttpRequest> _request;
};

}
