#include "server/SocketManager.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "ui/loading/LoadServiceBar.h"

namespace game {

namespace {

constexpr int lastSequenceNumber = 2147483646;
/// Unanswered heartbeats until the waiting box shows in a battle, and until the line counts as lost.
constexpr int missesUntilShown = 3;
constexpr int missesUntilLost = 5;

std::map<MessageType, SocketManager::ReplyCallback> callbacks;
std::map<std::pair<MessageType, int>, Value> requestData;
int sequenceNumber = 0;
int missedHeartbeats = 0;
Ref<Timer> heartbeat;
std::string timeOfDay;

std::string nameOf(MessageType type) {
    return std::to_string(type.dest) + "-" + std::to_string(type.cmd);
}

void beat() {
    SocketManager::sendMessage(SocketManager::HEARTBEAT, "ping");
    ++missedHeartbeats;
    if (missedHeartbeats == missesUntilLost)
        SocketConnection::instance().dispatchEventWith("close");
    else if (missedHeartbeats == missesUntilShown && BattleInfoData::current().isInBattle)
        LoadServiceBar::instance().show(ResourceManager::getLanguage("lianjiezhong"));
}

void onHeartbeat(const Value& reply) {
    missedHeartbeats = 0;
    LoadServiceBar::instance().hide();
    const std::vector<std::string> fields = split(reply.text(), "|");
    if (fields.size() < 2)
        return;
    timeOfDay = fields[1];
    if (Module* const city = ModuleManager::getModuleByName("scene"))
        city->dispatchEventWith("UpdateTime", false, timeOfDay);
}

void tell(const char* module, const char* event) {
    if (Module* const target = ModuleManager::getModuleByName(module))
        target->dispatchEventWith(event);
}

void leaveRoom() {
    const Ref<UserData> user = DataManager::userData;
    if (!user || (user->room_flag != 1 && user->room_flag != 2))
        return;
    tell(user->room_flag == 1 ? "copy" : "arena", "LeaveRoom");
    user->room_flag = 0;
}

}

void SocketManager::registerCallback(MessageType type, ReplyCallback callback) {
    ReplyCallback& registered = callbacks[type];
    if (registered)
        return log("已经注册协议" + nameOf(type) + "回调函数.");
    registered = std::move(callback);
}

void SocketManager::removeCallback(MessageType type) {
    callbacks.erase(type);
}

void SocketManager::sendMessage(MessageType type, const Value& data) {
    sequenceNumber = sequenceNumber < lastSequenceNumber ? sequenceNumber + 1 : 1;
    Request request{type.dest, type.cmd, sequenceNumber, 0, data};
    SocketConnection::instance().send(request);
    // What nobody can answer any more is not kept.
    if (SocketConnection::instance().isConnected())
        requestData[{type, sequenceNumber}] = data;
}

void SocketManager::callback(const Response& response) {
    const MessageType type{response.dest, response.cmd};
    const auto sent = requestData.extract({type, response.sn});
    const auto registered = callbacks.find(type);
    if (registered == callbacks.end() || !registered->second)
        return log("未注册协议" + nameOf(type) + "回调函数");
    const ReplyCallback callback = registered->second;
    callback(response.value, sent.empty() ? Value(nullptr) : sent.mapped());
}

void SocketManager::startHeartbeat() {
    const double seconds = DataManager::userData ? DataManager::userData->heart_time : 5;
    heartbeat = make<Timer>(Callback<>(&beat), seconds * 1000);
    heartbeat->start();
    registerCallback(HEARTBEAT, Callback<const Value&, const Value&>(&onHeartbeat));
    SocketConnection::instance().addEventListener("connect", EventCallback([] { missedHeartbeats = 0; }));
}

const std::string& SocketManager::serverTime() {
    return timeOfDay;
}

void SocketManager::reConnectAction() {
    if (BattleInfoData::current().isInBattle) {
        tell("battle", "CloseBattle");
        DataManager::reConectFight_flag = 1;
        log("战斗中 心跳停了！是否重连战斗：1");
    } else {
        log("正常游戏中 心跳停了！");
    }
    leaveRoom();
    ModuleManager::closeAllModule();
    // After silence the old socket may still look connected, and a new connection would never be made.
    SocketConnection::instance().disconnect(true);
    requestData.clear();
    LoadServiceBar::instance().show(ResourceManager::getLanguage("relianjie"));
}

void SocketManager::reset() {
    if (heartbeat)
        heartbeat->stop();
    heartbeat = nullptr;
    callbacks.clear();
    requestData.clear();
    timeOfDay.clear();
    sequenceNumber = missedHeartbeats = 0;
}

}
