/*
 * Shows the lines of the chosen tab and sends what the player types to that tab's channel. The tab
 * index leads through one table to the channel, the caption and the name of the target. The view
 * reads lists and targets straight from the model, but typed lines leave it as events for the
 * controller. Choosing a speaker for a private chat changes the model, whose event then brings the
 * view to the private tab.
 */
#include "modules/chat/ChatView.h"

#include "core/ModuleManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/lists/LinearLayout.h"
#include "server/SocketConnection.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"
#include "ui/lists/ChatTextItemRenderer.h"
#include "ui/tips/CardTip.h"
#include "ui/tips/ItemTip.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

// One tab: its caption, the channel its lines are sent to, and the text and color that name the
// target beside the field.
struct ChatTab {
    const char* labelKey;
    int channelId;
    const char* targetKey;
    std::uint32_t targetColor;
};
// The order gives the tab index, so allTab and privateTab must be changed along with it. The first
// tab shows all lines but sends to the world, like the second.
constexpr ChatTab tabs[] = {{"chat-quanbu", ChatContentData::WORLD, "chat-shijie", 0xFFFFFF},
                            {"chat-shijie", ChatContentData::WORLD, "chat-shijie", 0xFFFFFF},
                            {"chat-fangjian", ChatContentData::ROOM, "chat-fangjian", 0x43EBEB},
                            {"chat-juntuan", ChatContentData::FAMILY, "chat-juntuan", 0x07B70E},
                            {"chat-siliao", ChatContentData::PRIVATE, "chat-fasonggei", 0xFF2FEE}};
constexpr int allTab = 0;
constexpr int privateTab = 4;

constexpr double left = (960 - ChatTextItemRenderer::LINE_WIDTH) / 2;

}

void ChatView::initialize() {
    Window::initialize();
    addList();
    addInput();
    _userOperate->addEventListener("OperateUser", this, &ChatView::onOperateUser);
    addChild(_userOperate);
    std::vector<std::string> captions;
    for (const ChatTab& tab : tabs)
        captions.push_back(text(tab.labelKey));
    // A change of tab uses the list, the target and the field, so the tabs come after all three
    // are made.
    setTabBarDataProvider(std::move(captions));
}

void ChatView::addList() {
    put(*this, make<Panel>(Panel::PANEL_TWO), {left - 10, 66, ChatTextItemRenderer::LINE_WIDTH + 20, 448});
    _list = putList<ChatTextItemRenderer>(*this, make<VerticalLayout>(20),
                                          {left, 74, ChatTextItemRenderer::LINE_WIDTH, 432});
    _list->setDataProvider(model()->allContent());
    _list->addEventListener("ShowUser", this, &ChatView::onShowUser);
    _list->addEventListener("ShowItem", this, &ChatView::onShowItem);
}

void ChatView::addInput() {
    _target = make<CustomLabel>(CustomLabel::FONT24);
    put(*this, _target, left, 520);
    const auto sendButton = putButton(*this, CustomButton::BLUE48, text("chat-fasong"), {this, &ChatView::send});
    sendButton->setWidth(130);
    sendButton->setPosition(left + ChatTextItemRenderer::LINE_WIDTH - 130, 559);
    _input = put(*this, make<TextInput>(), left, 558);
    _input->setName("message");
    _input->setSize(sendButton->x() - left - 10, 50);
    _input->setMaxLength(LONGEST_LINE);
    _input->setReturnKey(Keyboard::ReturnKey::Done);
    _input->addEventListener("enter", this, &ChatView::send);
}

void ChatView::onAddedToStage() {
    Window::onAddedToStage();
    showNewest();
    _input->awaitTyping();
}

void ChatView::onClose() {
    // The registry would show again what it has not opened.
    if (ModuleManager::showingWindow() == this)
        Window::onClose();
    else
        removeFromParent();
}

void ChatView::onTabBarChange() {
    Window::onTabBarChange();
    showTarget();
    const int channel = tabs[tabIndex()].channelId;
    // The first two tabs share a channel, so the index and not the channel has to tell which list
    // is meant.
    _list->setDataProvider(tabIndex() == allTab ? model()->allContent() : model()->contentOf(channel));
    showNewest();
    _input->awaitTyping();
}

void ChatView::showTarget() {
    const ChatTab& tab = tabs[tabIndex()];
    std::string target = text(tab.targetKey) + "：";
    if (tabIndex() == privateTab) {
        const std::string& name = model()->channelData().priChatName;
        // Without a chosen player the label stays empty instead of naming a target that is not
        // there.
        target = name.empty() ? name : text(tab.targetKey) + " " + name + "：";
    }
    _target->setTextFormat(24, tab.targetColor);
    _target->setText(target);
}

// The model's events also arrive while the view is off the stage. They are ignored then, and
// onAddedToStage scrolls to the end later.
void ChatView::showNewest() {
    if (!isOnStage() || !_list)
        return;
    // The layout must take in the new line first, or the greatest scroll position would still be
    // the old one.
    _list->validate();
    _list->setVerticalScrollPosition(_list->maxVerticalScrollPosition());
}

// If the private tab is already open, only the name beside the field has to be written anew.
void ChatView::turnToPrivateChat() {
    if (tabIndex() == privateTab)
        showTarget();
    else
        setTabIndex(privateTab);
}

const char* ChatView::missingTarget(int channelId) const {
    const ChatChannelData& targets = model()->channelData();
    if (channelId == ChatContentData::ROOM && targets.roomID.empty())
        return "chat-meifangjian";
    if (channelId == ChatContentData::PRIVATE && targets.priChatName.empty())
        return "chat-meisiliao";
    if (channelId == ChatContentData::FAMILY && DataManager::userData->family_id == 0)
        return "chat-meijuntuan";
    return nullptr;
}

void ChatView::send() {
    const int channel = tabs[tabIndex()].channelId;
    // A line without a target is thrown away and a warning appears in its channel. A line that is
    // empty, too early or without a connection is not sent either, but the field keeps its text.
    if (const char* const reason = missingTarget(channel)) {
        _input->setText({});
        model()->warn(channel, reason);
        return showNewest();
    }
    const bool isTooSoon = _pause && !_pause->isComplete();
    if (_input->text().empty() || isTooSoon || !SocketConnection::instance().isConnected())
        return;
    dispatchEventWith("talking", Value::dictionary({{"msg", _input->text()}, {"channelID", channel}}));
    // The call does nothing when it ends; it only measures the 3 seconds that isTooSoon asks
    // about. Before the first line there is no call, so that one need not wait.
    _pause = UpdateManager::instance().delayCall({}, SECONDS_BETWEEN_LINES);
    _input->setText({});
    _input->awaitTyping();
}

void ChatView::onShowUser(Event&, const Value& user) {
    const Point place = globalToLocal({user["x"].toNumber(), user["y"].toNumber()});
    // The position comes in stage coordinates and is limited to keep 10 from the right and bottom
    // edges. With a menu of 120 by 150, x is at most the width less 130 and y at most the height
    // less 160.
    _userOperate->setData(user["data"].as<ChatContentData>());
    _userOperate->setPosition(std::min(place.x, width() - _userOperate->width() - 10),
                              std::min(place.y, height() - _userOperate->height() - 10));
    _userOperate->show();
}

void ChatView::onOperateUser(Event&, const Value& action) {
    const std::string& name = _userOperate->data()->playerName;
    // Setting the name is enough here: the model's event makes the controller call
    // turnToPrivateChat. "PK" falls through to the alert.
    if (action.text() == "PrivateChat")
        model()->setPrivateChatName(name);
    else if (action.text() == "BeFriend")
        dispatchEventWith("BeFriend", name);
    else
        CustomAlert::show(text("friendShip_gongnengkaifang"));
}

void ChatView::onShowItem(const Ref<ChatContentData>& line) {
    // The link has a kind and an ID, as in "card|12". With fewer than two parts, another kind or
    // an unknown ID no tip opens.
    const std::vector<std::string> link = split(line->common_id, "|");
    if (link.size() < 2)
        return;
    // A server that is ahead of this client may know more of them.
    if (const Ref<CardData> card = link[0] == "card" ? DataManager::getCardByID(link[1]) : nullptr)
        CardTip::show(card);
    if (const Ref<ItemData> item = link[0] == "item" ? DataManager::getItemByID(link[1]) : nullptr)
        ItemTip::show(item);
}

}
