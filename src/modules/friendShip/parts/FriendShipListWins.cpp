/*
 * Shows players in a list under column titles, with a line of buttons at the foot, in three
 * variants for friends, applicants and suggestions. The base class builds titles and list, and
 * each variant calls its initialize() first and then adds its own buttons. Rows come from a
 * virtual factory, which the applicants' window extends to listen to them. Taps become bubbling
 * requests, and nothing here changes the collection of players itself. A removal from that
 * collection starts a short pause in which answers to applicants are ignored.
 */
#include "modules/friendShip/parts/FriendShipListWins.h"

#include "core/CustomPopUpManager.h"
#include "core/ResourceManager.h"
#include "engine/lists/LinearLayout.h"
#include "ui/controls/Parts.h"

namespace game {

using Row = FriendShipListItemRenderer;

namespace {

constexpr double buttonGap = 15;

}

FriendShipListWin::FriendShipListWin(Row::Style style, const char* lastColumnKey)
    : _style(style), _lastColumnKey(lastColumnKey) {
    setSize(Row::WIDTH, 560);
    // The running right edge for addButton(). It begins at 915 - 10 = 905 and moves left with each
    // button.
    _buttonsEnd = width() - 10;
}

// The list is made together with the window, so this may be called before initialize(). Each
// removal from the collection starts the 0.4 second pause that hasJustMoved() reports.
void FriendShipListWin::listData(const Ref<Collection>& players) {
    _lstFriend->setDataProvider(players);
    players->addEventListener("removeItem", this, [this] { _afterMoving.begin(); });
}

void FriendShipListWin::initialize() {
    const std::pair<const char*, double> columns[] = {{"friendShip_xingming", Row::NAME_COLUMN},
                                                      {"friendShip_zhiye", Row::CLASS_COLUMN},
                                                      {"friendShip_dengji", Row::LEVEL_COLUMN},
                                                      {_lastColumnKey, Row::STATE_COLUMN}};
    for (const auto& [key, x] : columns) {
        const Ref<CustomLabel> label = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), x, 4);
        label->setText(text(key));
    }
    _lstFriend->setLayout(make<VerticalLayout>(10));
    _lstFriend->setSelectable(false);
    // The call goes through the virtual method when a row is needed, so a derived window's version
    // makes the rows.
    _lstFriend->setCellFactory([this] { return tileListItemRendererFactory(); });
    put(*this, _lstFriend, {0, 34, width(), 450});
}

Ref<Row> FriendShipListWin::tileListItemRendererFactory() {
    return make<Row>(_style);
}

// Buttons are placed in the order of the calls, from right to left. The first is 150 wide and ends
// at 905, so it stands at 755; the second ends at 755 - 15 = 740 and stands at 590. Two keys give
// their texts with one space between them.
Ref<CustomButton> FriendShipListWin::addButton(const char* style, std::initializer_list<const char*> labelKeys,
                                               Callback<> onTap) {
    std::string label;
    for (const char* key : labelKeys)
        label += (label.empty() ? "" : " ") + text(key);
    auto button = putButton(*this, style, label, std::move(onTap));
    button->setWidth(150);
    button->setPosition(_buttonsEnd - button->width(), height() - button->height() - 14);
    _buttonsEnd = button->x() - buttonGap;
    return button;
}

// Friends

FriendShipFriendListWin::FriendShipFriendListWin()
    : FriendShipListWin(Row::Style::FriendList, "friendShip_zhandouli") {}

void FriendShipFriendListWin::initialize() {
    FriendShipListWin::initialize();
    addButton(CustomButton::BLUE48, {"friendShip_tianjiahaoyou"},
              {this, [this] { CustomPopUpManager::addDimmed(_findFriend); }});
    // The pop-up is shown through the pop-up manager, so its event is passed on from this window.
    // The data goes along unchanged and names the player, while the add button of a suggestion row
    // sends the same event with a user_id.
    _findFriend->addEventListener("findFriend", this, [this](Event&, const Value& player) {
        dispatchEventWith("friendShipAddRequest", true, player);
    });
}

void FriendShipFriendListWin::onRemovedFromStage() {
    // A lost line closes the window; the question must not stay behind over the city.
    _findFriend->removeFromParent();
    FriendShipListWin::onRemovedFromStage();
}

// Applicants

FriendShipApplyListWin::FriendShipApplyListWin() : FriendShipListWin(Row::Style::FriendApply, "friendShip_zhuangtai") {}

void FriendShipApplyListWin::initialize() {
    FriendShipListWin::initialize();
    // Added first, so refusing everybody stands at the right edge and accepting everybody to the
    // left of it.
    addButton(CustomButton::RED48, {"friendShip_quanbu", "friendShip_jujue"}, {this, [this] { onCleanHandler(); }});
    addButton(CustomButton::BLUE48, {"friendShip_quanbu", "friendShip_tongyi"},
              {this, [this] { onAddFriendHandler(); }});
}

// The listeners go on each row because its answers do not bubble. When an applicant leaves the
// list, the next one moves under the finger, and a second tap within 0.4 seconds is dropped here.
// The handlers are virtual, so a derived window changes what an answer does and keeps this guard.
Ref<Row> FriendShipApplyListWin::tileListItemRendererFactory() {
    auto row = FriendShipListWin::tileListItemRendererFactory();
    row->addEventListener("friendShipProcComfirm", this, [this](Event& event) {
        if (!hasJustMoved())
            onFriendShipProcComfirm(event);
    });
    row->addEventListener("friendShipProcRefuse", this, [this](Event& event) {
        if (!hasJustMoved())
            onFriendShipProcRefuse(event);
    });
    return row;
}

// Accepting and refusing send the same request. The row's proc_flag, 1 for accepted and 2 for
// refused, carries the difference.
void FriendShipApplyListWin::onFriendShipProcComfirm(Event& event) {
    dispatchEventWith("friendShipProcRequest", true, event.data);
}

void FriendShipApplyListWin::onFriendShipProcRefuse(Event& event) {
    dispatchEventWith("friendShipProcRequest", true, event.data);
}

void FriendShipApplyListWin::onAddFriendHandler() {
    dispatchEventWith("friendShipBatchAcceptRequest", true);
}

void FriendShipApplyListWin::onCleanHandler() {
    dispatchEventWith("friendShipBatchRejectRequest", true);
}

// Suggestions

FriendShipInviteListWin::FriendShipInviteListWin()
    : FriendShipListWin(Row::Style::FriendInvite, "friendShip_zhuangtai") {}

void FriendShipInviteListWin::initialize() {
    FriendShipListWin::initialize();
    _btnRefresh = addButton(CustomButton::YELLOW48, {"friendShip_huanyipi"},
                            {this, [this] { dispatchEventWith("friendShipRefreshRequest", true); }});
    _btnAddAll = addButton(CustomButton::BLUE48, {"friendShip_jiahaoyou", "friendShip_quanbu"},
                           {this, [this] { dispatchEventWith("friendShipBatchAddRequest", true); }});
}

// The buttons are made in initialize(), so an earlier call has nothing to act on and its values
// are not kept. The caller has to call again once the window is initialized.
void FriendShipInviteListWin::changeBtnEnable(bool canAddAll, bool canRefresh) {
    if (!isInitialized())
        return;
    _btnAddAll->setEnabled(canAddAll);
    _btnRefresh->setEnabled(canRefresh);
}

}
