#include "server/SocketManager.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "engine/base/Strings.h"
#include "server/MessageTypes.h"
#include "ui/loading/LoadServiceBar.h"

namespace game {

namespace {

constexpr int lastSequenceNumber = 2147483646;
/// Unanswered heartbeats until the waiting box shows in a battle, and until the line counts as lost.
constexpr int missesUntilShown = 3;
constexpr int missesUntilLost = 5;
/// Together as long as the waiting box waits. What came while the whole program stood still, as in the background, is
/// heard in the last moment.
constexpr double patienceMilliseconds = 19000;
constexpr double lastMomentMilliseconds = 1000;

std::map<MessageType, SocketManager::ReplyCallback> callbacks;
/// A request whose reply has not come.
struct OpenRequest {
    Value data;
    SocketManager::ReplyCallback onReply;
    Callback<> onUnanswered;
    Ref<Timer> patience;
};
using RequestKey = std::pair<MessageType, int>;
std::map<RequestKey, OpenRequest> openRequests;
int sequenceNumber = 0;
int missedHeartbeats = 0;
Ref<Timer> heartbeat;
std::string timeOfDay;

void waitLastMoment(const RequestKey& key) {
    OpenRequest& request = openRequests.at(key);
    request.patience = Timer::once(request.onUnanswered, lastMomentMilliseconds);
}

void beat() {
    // A line that is known to be lost has nothing to miss, and nothing may lie over the question what to do about it.
    if (!SocketConnection::instance().isConnected())
        return;
    SocketManager::sendMessage(LoginCmd::HEARTBEAT, "ping");
    ++missedHeartbeats;
    if (missedHeartbeats == missesUntilLost)
        SocketConnection::instance().disconnect();
    else if (missedHeartbeats == missesUntilShown && BattleInfoData::current().isInBattle)
        LoadServiceBar::instance().show(text("lianjiezhong"));
}

void onHeartbeat(const Value& reply) {
    // Whoever waits for an answer of his own goes on waiting.
    if (std::exchange(missedHeartbeats, 0) >= missesUntilShown)
        LoadServiceBar::instance().hide();
    const std::vector<std::string> fields = split(reply.text(), "|");
    if (fields.size() < 2)
        return;
    timeOfDay = fields[1];
    ModuleEvents::UPDATE_TIME.send(timeOfDay);
}

void leaveRoom() {
    const Ref<UserData> user = DataManager::userData;
    if (!user || (user->room_flag != 1 && user->room_flag != 2))
        return;
    (user->room_flag == 1 ? ModuleEvents::LEAVE_DUNGEON_ROOM : ModuleEvents::LEAVE_ARENA_ROOM).send();
    user->room_flag = 0;
}

}

void SocketManager::registerCallback(MessageType type, ReplyCallback callback) {
    ReplyCallback& registered = callbacks[type];
    if (registered)
        return log("已经注册协议" + type.text() + "回调函数.");
    registered = std::move(callback);
}

void SocketManager::removeCallback(MessageType type, const ReplyCallback& callback) {
    const auto registered = callbacks.find(type);
    if (registered != callbacks.end() && registered->second == callback)
        callbacks.erase(registered);
}

void SocketManager::sendMessage(MessageType type, const Value& data, const ReplyCallback& onReply,
                                const Callback<>& onUnanswered) {
    sequenceNumber = sequenceNumber < lastSequenceNumber ? sequenceNumber + 1 : 1;
    Request request{type.dest, type.cmd, sequenceNumber, 0, data};
    SocketConnection::instance().send(request);
    // Without a line nobody can answer, which is told as soon as the asker has done what it does after asking.
    const bool isSent = SocketConnection::instance().isConnected();
    const RequestKey key{type, sequenceNumber};
    const Callback<> onWaited = isSent ? Callback<>([key] { waitLastMoment(key); }) : onUnanswered;
    const Ref<Timer> patience = onUnanswered ? Timer::once(onWaited, isSent ? patienceMilliseconds : 0) : nullptr;
    if (isSent)
        openRequests[key] = {data, onReply, onUnanswered, patience};
}

void SocketManager::abandonRequests() {
    for (const auto& [key, request] : std::exchange(openRequests, {}))
        if (request.patience && request.patience->isRunning()) {
            request.patience->stop();
            guarded([&] { request.onUnanswered(); });
        }
}

void SocketManager::callback(const Response& response) {
    const MessageType type{response.dest, response.cmd};
    const auto asked = openRequests.extract({type, response.sn});
    const OpenRequest request = asked.empty() ? OpenRequest{nullptr} : asked.mapped();
    if (request.patience)
        request.patience->stop();
    if (request.onReply)
        return request.onReply(response.value, request.data);
    const auto registered = callbacks.find(type);
    if (registered == callbacks.end() || !registered->second)
        return log("未注册协议" + type.text() + "回调函数");
    const ReplyCallback callback = registered->second;
    callback(response.value, request.data);
}

void SocketManager::startHeartbeat() {
    const std::int32_t told = DataManager::userData ? DataManager::userData->heart_time : 0;
    // Without a pause between heartbeats, no answer would ever come in time.
    const double seconds = told > 0 ? told : 5;
    heartbeat = make<Timer>(Callback<>(&beat), seconds * 1000);
    heartbeat->start();
    registerCallback(LoginCmd::HEARTBEAT, Callback<const Value&, const Value&>(&onHeartbeat));
    SocketConnection::instance().addEventListener("connect", EventCallback([] { missedHeartbeats = 0; }));
}

const std::string& SocketManager::serverTime() {
    return timeOfDay;
}

void SocketManager::reConnectAction() {
    if (BattleInfoData::current().isUnderWay) {
        ModuleEvents::CLOSE_BATTLE.send();
        DataManager::reConectFight_flag = 1;
        log("战斗中 心跳停了！是否重连战斗：1");
    } else {
        log("正常游戏中 心跳停了！");
    }
    // Screens that are not shown ask for nothing over a dead line.
    ModuleManager::closeAllModule();
    leaveRoom();
    // After silence the old socket may still look connected, and a new connection would never be made.
    SocketConnection::instance().disconnect(true);
    LoadServiceBar::instance().show(text("relianjie"));
}

void SocketManager::reset() {
    if (heartbeat)
        heartbeat->stop();
    heartbeat = nullptr;
    callbacks.clear();
    for (const auto& [key, request] : std::exchange(openRequests, {}))
        if (request.patience)
            request.patience->stop();
    timeOfDay.clear();
    sequenceNumber = missedHeartbeats = 0;
}

}
