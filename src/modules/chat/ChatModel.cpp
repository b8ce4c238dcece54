/*
 * Sends the player's lines, sorts the lines that the server pushes into lists, and handles two
 * notices about the account. A sent line is not stored here; it enters the lists when it comes
 * back as a push. The targets for private and room lines are kept here and read at the moment of
 * sending. Each change of a target is told by an event, so that the view can follow.
 */
#include "modules/chat/ChatModel.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "platform/PlatformManager.h"
#include "server/MessageTypes.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/windows/WebCanvas.h"

namespace game {

void ChatModel::initialize() {
    addService("talking", ChatCmd::TALKING);
    addPush("pushTalking", ChatCmd::PUSH_TALKING, &ChatModel::onLine);
    addService("disconect", ChatCmd::DISCONNECT_CMD, &ChatModel::onSignedInElsewhere, {.waiting = Waiting::Hidden});
    addService("bindingMicroBlog", WeiboCmd::BINDING_MICROBLOG, &ChatModel::onMicroBlogBound,
               {.waiting = Waiting::Hidden});
}

void ChatModel::talking(const std::string& msg, int channelId) {
    const Value line = Value::dictionary({{"channelId", channelId},
                                          {"playerId", DataManager::userData->id},
                                          {"msg", HtmlTranslator::deleteHtmlCode(msg)},
                                          {"playerName", DataManager::userData->playerName}});
    // Writes into the dictionary that the constant value holds, so the line sent below carries the
    // target. World lines go without one.
    const auto address = [&line](const std::string& target) { line.asDictionary()->set("specilId", target); };
    if (channelId == ChatContentData::PRIVATE)
        address(_channelData.priChatName);
    else if (channelId == ChatContentData::ROOM)
        address(_channelData.roomID);
    else if (channelId == ChatContentData::BATTLE)
        address(BattleInfoData::current().chatKey);
    else if (channelId == ChatContentData::FAMILY)
        // The server knows the speaker's guild.
        address({});
    request("talking", line);
}

// Adds first and then drops the oldest: with 100 lines there, the next makes 101, and removing
// index 0 brings the list back to 100.
void ChatModel::keep(Collection& lines, const Ref<ChatContentData>& line) {
    lines.push(line);
    if (lines.length() > MAX_LENGTH)
        lines.removeAt(0);
}

void ChatModel::onLine(const Ref<ChatContentData>& line) {
    if (line->channelId == ChatContentData::BATTLE)
        return owner()->dispatchEventWith("BattleChat", line);
    keep(*_allContent, line);
    // A channel without a list of its own, such as the system's, appears among all lines only.
    if (const auto content = _contents.find(line->channelId); content != _contents.end())
        keep(*content->second, line);
    if (line->channelId == ChatContentData::SYSTEM)
        dispatchEventWith("updateCenterBroadCastText", line->msg);
    dispatchEventWith("updateChatText", line);
}

// The line goes into the channel's list but not among all lines, and no event tells of it, so the
// caller has to refresh the view. The channel must be one of the four with a list, since the
// lookup throws for others.
void ChatModel::warn(int channelId, const std::string& textKey) {
    const auto line = make<ChatContentData>();
    line->channelId = ChatContentData::WARN;
    line->msg = text(textKey);
    contentOf(channelId)->push(line);
}

void ChatModel::setPrivateChatName(const std::string& name) {
    _channelData.priChatName = name;
    dispatchEventWith("UpdatePrivateChatName");
}

void ChatModel::setRoomID(const std::string& room) {
    warn(ChatContentData::ROOM, room.empty() ? "chat-lifangjian" : "chat-rufangjian");
    // Room "12" becomes "GUserByRoom12". An empty room gets no prefix, because the view tests for
    // an empty ID to see that there is no room.
    _channelData.roomID = room.empty() ? room : "GUserByRoom" + room;
    dispatchEventWith("UpdateRoomID");
}

// The flag stays set while the alert is open and is cleared just before the game exits.
void ChatModel::onSignedInElsewhere(const Value&) {
    PlatformManager::isSignedInElsewhere = true;
    const auto leave = [](std::uint32_t) {
        PlatformManager::isSignedInElsewhere = false;
        PlatformManager::exitGame();
    };
    CustomAlert::alert(text("login_chongfuzhanghao"), CustomAlert::CloseHandler(leave), "OK");
}

void ChatModel::onMicroBlogBound(const Value& notice) {
    const int service = notice["score"].toInt();
    if (service == 0)
        return;
    WebCanvas::remove();
    const View* const window = ModuleManager::showingWindow();
    if (window && window == ModuleManager::getViewByName("shop"))
        ModuleEvents::MICRO_BLOG_BOUND.send(service);
    else if (window && window == ModuleManager::getViewByName("setting"))
        // Opening the shown window closes it.
        ModuleManager::openByName("setting");
    // Only services 1 and 2 have a setting. Another number that is not 0 has still removed the web
    // page and reached the shop, if that was open.
    if (service == 1)
        DataManager::settingData->store("isBindingMicroBlog", service);
    else if (service == 2)
        DataManager::settingData->store("isBindingMicroBlogTencent", service);
}

}
