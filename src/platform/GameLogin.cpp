/*
 * Carries a login attempt from an account to the opened line of a game server. start sends a form
 * to the channel's web service, onReply cuts the answer into a ResultData, checkVersion may stop
 * for an update, and connect opens the line; startWithoutService goes from begin straight to
 * connect. The steps share the account and the channel that begin has stored.
 */
#include "platform/GameLogin.h"

#include "core/Edition.h"
#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "core/WebAddress.h"
#include "engine/formats/Md5.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/SystemBrowser.h"
#include "platform/PlatformManager.h"
#include "platform/ServiceReply.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

/// The pieces of a reply. The last may contain the separator: it is an address or a sentence.
std::vector<std::string> cut(std::string_view text, std::size_t count) {
    // With a count of 3, "fail:0:Full: try later" gives "fail", "0" and "Full: try later". Fewer
    // separators give fewer pieces, and an empty text gives one empty piece, so the first piece
    // can be read without a check.
    std::vector<std::string> pieces;
    while (pieces.size() + 1 < count) {
        const std::size_t end = text.find(':');
        if (end == std::string_view::npos)
            break;
        pieces.emplace_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    pieces.emplace_back(text);
    return pieces;
}

Ref<ResultData> readResult(std::string_view text) {
    auto result = make<ResultData>();
    const auto& fields = static_cast<const Record&>(*result).type().fields();
    // One piece more than there are fields, for the leading "ok": piece i + 1 fills field i, so
    // the order of the fields is the order of the reply. A short reply leaves the last fields as
    // they were made.
    const std::vector<std::string> pieces = cut(text, fields.size() + 1);
    for (std::size_t i = 0; i < fields.size() && i + 1 < pieces.size(); ++i)
        fields[i].set(*result, pieces[i + 1]);
    return result;
}

}

bool GameLogin::begin(const Account& account) {
    _account = account;
    _channel = PlatformManager::channelData;
    // Comes before the check of the channel, so that an attempt that fails here does not leave the
    // last one's request or result behind.
    abandon();
    if (!_channel)
        fail(text("loadServersList"));
    return _channel != nullptr;
}

void GameLogin::startWithoutService(const Account& account) {
    if (begin(account))
        connect();
}

void GameLogin::start(const Account& account) {
    if (!begin(account))
        return;
    const std::string service = "/api/vexaappstore/ioslogin.php";
    const auto request = make<HttpRequest>(webAddress(_channel->host) + service);
    const DeviceInfo& device = PlatformManager::device();
    const Ref<Dictionary> fields = device.toRequest();
    if (GameConfig::os == "android")
        fields->set("mac", device.deviceId);
    fields->set("userName", account.userName);
    fields->set("passWord", account.passWord);
    fields->set("sessionId", "");
    fields->set("gameId", 0);
    fields->set("platform", Edition::current().platform);
    fields->set("userId", account.userId);
    fields->set("guest", account.isGuest ? 1 : 0);
    const std::string signedText = account.userId + Edition::current().loginKey;
    fields->set("sign", md5({reinterpret_cast<const std::uint8_t*>(signedText.data()), signedText.size()}));
    for (const auto& [name, value] : fields->fields)
        request->addField(name.str(), value.toText());
    request->onComplete({this, [this](HttpRequest& done) { onReply(std::string(serviceReply(done.text(), ':'))); }});
    request->onError({this, &GameLogin::failToConnect});
    request->send();
    // Kept so that abandon can cancel it and isAsking can look at it.
    _request = request;
}

bool GameLogin::isAsking() const {
    const Ref<ChannelData>& chosen = PlatformManager::channelData;
    return _request && _request->isRunning() && chosen && chosen->id == _channel->id;
}

void GameLogin::abandon() {
    if (_request)
        _request->cancel();
    _result = nullptr;
}

void GameLogin::fail(const std::string& message) {
    // An empty message shows no alert, but the event is sent all the same.
    if (!message.empty())
        CustomAlertClassics::show(message);
    dispatchEventWith("LoginFail");
}

void GameLogin::failToConnect() {
    fail(text("login_connectError"));
}

void GameLogin::onReply(const std::string& text) {
    constexpr std::size_t refusalPieces = 3;
    const std::vector<std::string> pieces = cut(text, refusalPieces);
    // A refusal is shown only if it has all three pieces, the last being its message. Something
    // like "fail:0" has two and is treated as a server that cannot be reached.
    if (pieces[0] != "ok")
        return pieces.size() == refusalPieces ? fail(pieces.back()) : failToConnect();
    _result = readResult(text);
    // The result and the server's id are in place before the event, so its listeners can already
    // read them.
    PlatformManager::serverId = _result->server_id;
    dispatchEventWith("WaitingOver");
    checkVersion();
}

void GameLogin::checkVersion() {
    if (!_result->b_new_version)
        return connect();
    // The attempt ends here without a connection; what follows is up to the listeners.
    if (_result->b_force_update)
        return dispatchEventWith("UpdateGame");
    // OK leads to the download page and opens no line. Any other answer goes on with the installed
    // version.
    const auto onAnswer = [this](std::uint32_t answer) {
        if (answer == CustomAlert::OK)
            openInBrowser(webAddress(_result->updateUrl));
        else
            connect();
    };
    CustomAlert::show(text("ruangengxin"), true, {this, onAnswer});
}

void GameLogin::connect() {
    PlatformManager::line().open(hostName(_channel->host), _channel->port);
}

}
