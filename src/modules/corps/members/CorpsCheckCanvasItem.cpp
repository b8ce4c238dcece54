/*
 * A small menu of actions on one member, whose height and last two buttons depend on whether the
 * given place is that of the leader. Two actions go out at once, while handing over the lead and
 * expelling first ask for confirmation. Each ends with "onClickSussec", which tells that a choice
 * was made, not that the server agreed.
 */
#include "modules/corps/members/CorpsCheckCanvasItem.h"

#include "core/ModuleManager.h"
#include "core/Translators.h"
#include "modules/friendShip/FriendShipModule.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double menuWidth = 120;
constexpr double rowHeight = 50;
constexpr double border = 10;

}

CorpsCheckCanvasItem::CorpsCheckCanvasItem() {
    setSize(menuWidth, 2 * rowHeight + border);
}

void CorpsCheckCanvasItem::initialize() {
    addButton("chat-qiecuo", 0, {this, [this] { send("checkFamilyUserRequest"); }});
    addButton("friendShip_jiahaoyou", 1, {this, &CorpsCheckCanvasItem::befriend});
    _btnTransfer =
        addButton("corps_zhuanrang", 2, {this, [this] { ask("corps_quedingzhuanrang", "changeLeaderRequest"); }});
    _btnKick = addButton("corps_kaichu", 3, {this, [this] { ask("corps_quedingkaichu", "forceOutFamilyRequest"); }});
    // setData may have run before the buttons existed, so the remembered state is applied again.
    // Any place other than LEADER has the same effect, and DEPUTY serves as one.
    setData(_isLeader ? CorpsMemberVO::LEADER : CorpsMemberVO::DEPUTY);
}

Ref<CustomButton> CorpsCheckCanvasItem::addButton(const char* labelKey, int place, Callback<> onTap) {
    // Rows are counted from 0: place 3 lies at 10 + 3 * 50 = 160.
    Ref<CustomButton> button =
        putButton(*this, CustomButton::BLUE40, text(labelKey), border, border + place * rowHeight, std::move(onTap));
    button->setWidth(menuWidth - 2 * border);
    return button;
}

void CorpsCheckCanvasItem::setData(std::int32_t familyPlace) {
    _isLeader = familyPlace == CorpsMemberVO::LEADER;
    // Four rows give 4 * 50 + 10 = 210, two give 110. The hidden buttons are the lowest, so no gap
    // is left.
    setHeight((_isLeader ? 4 : 2) * rowHeight + border);
    for (const Ref<CustomButton>& button : {_btnTransfer, _btnKick})
        if (button)
            button->setVisible(_isLeader);
}

// _member must be set before a button is tapped, as its id is read here.
void CorpsCheckCanvasItem::send(const char* event) {
    dispatchEventWith(event, true, Value::dictionary({{"member_id", _member->user_id}}));
    dispatchEventWith("onClickSussec");
}

void CorpsCheckCanvasItem::ask(const char* question, const char* event) {
    // The name is escaped before it goes into the question, so that its signs are not read as
    // markup.
    CustomAlert::ask(*this, text(question, HtmlTranslator::escape(_member->nickname)),
                     {this, [this, event] { send(event); }});
}

void CorpsCheckCanvasItem::befriend() {
    // The request goes through the friends module's view and names the member by nickname, not by
    // id. If the module is not available, only the closing event is sent.
    if (FriendShipModule* const friends = ModuleManager::registerModule<FriendShipModule>())
        friends->view()->dispatchEventWith("friendShipAddRequest", true,
                                           Value::dictionary({{"user_name", _member->nickname}}));
    dispatchEventWith("onClickSussec");
}

}
