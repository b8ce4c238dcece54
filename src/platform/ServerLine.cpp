#include "platform/ServerLine.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "platform/PlatformManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/loading/LoadServiceBar.h"

namespace game {

namespace {

constexpr int mostAttempts = 3;
constexpr double secondsBetweenAttempts = 10;

}

ServerLine::ServerLine() {
    SocketConnection& connection = SocketConnection::instance();
    connection.addEventListener("connect", this, &ServerLine::onConnect);
    connection.addEventListener("error", this, &ServerLine::onError);
    connection.addEventListener("close", this, &ServerLine::onClose);
    const SocketManager::ReplyCallback onReply(this, &ServerLine::onEntered);
    _enterGame = make<SocketService>(LoginCmd::ENTER_GAME, onReply, ServiceOptions{},
                                     SocketService::UnansweredCallback(this, &ServerLine::onUnanswered));
}

void ServerLine::dispose() {
    stopRetrying();
    _enterGame->dispose();
}

void ServerLine::open(const std::string& host, int port) {
    SocketConnection& connection = SocketConnection::instance();
    const bool isSameServer = host == GameConfig::host && port == GameConfig::port;
    if (connection.isConnected() && isSameServer)
        return dispatchEventWith("Connected");
    connection.disconnect(true);
    stopRetrying();
    _isUp = false;
    _attempts = 0;
    GameConfig::host = host;
    GameConfig::port = port;
    connect();
}

void ServerLine::connect() {
    SocketConnection::instance().connect(GameConfig::host, GameConfig::port);
}

void ServerLine::enterGame(const Value& account) {
    DataManager::account = account;
    _enterGame->request(account);
}

void ServerLine::onConnect() {
    _isUp = true;
    _attempts = 0;
    stopRetrying();
    if (!DataManager::userData)
        return dispatchEventWith("Connected");
    enterGame(DataManager::account);
}

void ServerLine::onEntered(const Value& reply) {
    const bool isAgain = DataManager::userData != nullptr;
    // Whatever else it may be, it is not the player's record.
    if (reply["id"].toInt() == 0) {
        PlatformManager::login().fail(text("login_yichangdenglu"));
        // Without the player's record a standing line is of no use: the player may ask for a new one.
        if (isAgain)
            SocketConnection::instance().disconnect();
        return;
    }
    DataManager::enterGame(reply);
    dispatchEventWith("Entered");
    if (!isAgain)
        return dispatchEventWith("EnterGame");
    // One whose beginning was never heard of here goes on as well: it is paid for.
    const bool isFighting = DataManager::userData->fight_flag != 0;
    if (!DataManager::reConectFight_flag && !isFighting)
        return;
    // The battle clears the mark when it has resumed; where none is left, nobody else would.
    if (!isFighting)
        DataManager::reConectFight_flag = 0;
    dispatchEventWith("ResumeBattle");
}

void ServerLine::onUnanswered() {
    // A line that was lost meanwhile has been told of already.
    if (!_isUp || !SocketConnection::instance().isConnected())
        return;
    if (DataManager::userData)
        return SocketConnection::instance().disconnect();
    // A late answer would come for whoever signs in next.
    SocketConnection::instance().disconnect(true);
    PlatformManager::login().fail(text("login_connectError"));
}

void ServerLine::onClose() {
    if (!std::exchange(_isUp, false) || PlatformManager::isSignedInElsewhere)
        return;
    CustomAlert::alert(text("login_duankai"), {this, &ServerLine::reconnect}, text("login_chonglian"));
}

void ServerLine::onError() {
    if (_retries)
        return;
    LoadServiceBar::instance().show(text("relianjie"));
    _retries = UpdateManager::instance().repeatCall({this, &ServerLine::reconnect}, secondsBetweenAttempts);
}

void ServerLine::reconnect() {
    SocketManager::reConnectAction();
    if (_attempts >= mostAttempts)
        return giveUp();
    ++_attempts;
    connect();
}

void ServerLine::giveUp() {
    stopRetrying();
    LoadServiceBar::instance().hide();
    CustomAlert::alert(text("login_wangluoyichang"), CustomAlert::CloseHandler([] { PlatformManager::exitGame(); }));
}

void ServerLine::stopRetrying() {
    UpdateManager::instance().remove(std::exchange(_retries, nullptr));
}

}
