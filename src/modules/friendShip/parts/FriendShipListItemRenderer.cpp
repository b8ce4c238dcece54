/*
 * Builds one row of a player list and turns taps on its buttons into events. initialize() lays out
 * the parts shared by the styles and then adds the buttons of the row's own style, so the button
 * fields of other styles stay null. commitData() fills those parts from the current record. The
 * tap handlers read the record when the tap comes, not when the button is made. Add and delete
 * requests bubble, whereas an applicant's answer must be heard on the row itself.
 */
#include "modules/friendShip/parts/FriendShipListItemRenderer.h"

#include "core/FilterManager.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "data/ModuleEvents.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double buttonWidth = 95;
constexpr double headSize = 66;

void centerInRow(DisplayObject& part, double rowHeight) {
    part.setY(centered(rowHeight, part.height()));
}

}

FriendShipListItemRenderer::FriendShipListItemRenderer(Style style) : _style(style) {
    setSize(WIDTH, 80);
    setQuickHitArea(false);
    setTapEnabled(false);
}

void FriendShipListItemRenderer::initialize() {
    const auto ground = make<Panel>(Panel::PANEL_TWO);
    ground->setSize(width(), height());
    addChild(ground);
    // Friend rows start the head at 60 because the remove button takes the space from 12 to 52.
    _head = putPicture(*this, "copy/head-0", "modulesUI", _style == Style::FriendList ? 60 : 35);
    _head->setSize(headSize, headSize);
    centerInRow(*_head, height());
    _class = putPicture(*this, "flag51", "cardParts", CLASS_COLUMN);
    centerInRow(*_class, height());
    _lblName = addLabel(NAME_COLUMN);
    _lblLevel = addLabel(LEVEL_COLUMN);
    _lblState = addLabel(STATE_COLUMN);
    // Returning here ends the set-up, so _btnAdd stays null in friend and applicant rows, which
    // commitData() relies on.
    if (_style == Style::FriendList)
        return addFriendButtons();
    if (_style == Style::FriendApply)
        return addApplicantButtons();
    _btnAdd = addButton(CustomButton::BLUE40, "friendShip_jiahaoyou", 0,
                        {this, [this] {
                             dispatchEventWith("friendShipAddRequest", true,
                                               Value::dictionary({{"user_id", player()->user_id}}));
                         }});
}

Ref<CustomLabel> FriendShipListItemRenderer::addLabel(double x) {
    return put(*this, make<CustomLabel>(CustomLabel::FONT24), x, 0);
}

// Places count from the right edge. In a row 915 wide, place 0 puts the button at 915 - 105 - 5 =
// 805 and place 1 at 700, which leaves a gap of 10 between them.
Ref<CustomButton> FriendShipListItemRenderer::addButton(const char* style, const char* labelKey, int place,
                                                        Callback<> onTap) {
    auto button = putButton(*this, style, text(labelKey), std::move(onTap));
    button->setWidth(buttonWidth);
    button->setX(width() - (place + 1) * (buttonWidth + 10) - 5);
    centerInRow(*button, height());
    return button;
}

void FriendShipListItemRenderer::addFriendButtons() {
    const auto remove = make<CustomButton>();
    remove->setSkin(getTexture("copy/close-button-up-skin", "modulesUI"));
    remove->setSkin(getTexture("copy/close-button-down-skin", "modulesUI"), ButtonState::Down);
    remove->setName("remove");
    remove->setSize(40, 40);
    remove->addEventListener("triggered", this, &FriendShipListItemRenderer::askToRemove);
    put(*this, remove, 12, centered(height(), 40));
    _btnTrain = addButton(CustomButton::YELLOW40, "friendShip_lianxi", 1,
                          Callback<>([] { CustomAlert::show(text("friendShip_gongnengkaifang")); }));
    _btnMessage = addButton(CustomButton::YELLOW40, "friendShip_siliao", 0, {this, &FriendShipListItemRenderer::talk});
}

void FriendShipListItemRenderer::addApplicantButtons() {
    // The flags travel as proc_flag. Both answers end up in the same request of the list window,
    // where this number tells them apart.
    constexpr int accepted = 1;
    constexpr int refused = 2;
    addButton(CustomButton::BLUE40, "friendShip_tongyi", 1,
              {this, [this] { answer("friendShipProcComfirm", accepted); }});
    addButton(CustomButton::RED40, "friendShip_jujue", 0, {this, [this] { answer("friendShipProcRefuse", refused); }});
}

// Runs for whichever player the row is given, so each value that depends on the player is set both
// ways, the filter and the enabled states included. Without a record the row keeps what it shows.
void FriendShipListItemRenderer::commitData() {
    const Ref<FriendShipFriendVO> player = this->player();
    if (!player)
        return;
    const bool isOnline = player->online_state == FriendShipFriendVO::ONLINE;
    // The number of the picture is the value of sex, so 1 gives "copy/head-1".
    _head->setTexture(getTexture("copy/head-" + std::to_string(player->sex), "modulesUI"));
    _head->setFilter(isOnline ? nullptr : FilterManager::disabledFilter());
    _class->setTexture(classFlag(player->career_id));
    _lblName->setText(player->nick_name);
    // The name may take 370 - 140 - 10 = 220 before it would run into the class flag.
    shrinkToFit(*_lblName, CLASS_COLUMN - NAME_COLUMN - 10);
    _lblLevel->setText(text("friendShip_dengji") + std::to_string(player->level));
    _lblState->setText(_style == Style::FriendList ? std::to_string(player->fight_var)
                                                   : text(isOnline ? "friendShip_zaixian" : "friendShip_lixian"));
    // A label has to be validated before its height fits the new text. Multiplying by scaleY
    // centres the height as drawn, also for a label that has been scaled down.
    for (CustomLabel* const label : {_lblName.get(), _lblLevel.get(), _lblState.get()}) {
        label->validate();
        label->setY(centered(height(), label->height() * label->scaleY()));
    }
    // These two exist in friend rows alone, hence the null check. Both work only while the friend
    // is online.
    for (const Ref<CustomButton>& button : {_btnTrain, _btnMessage})
        if (button)
            button->setEnabled(isOnline);
    if (_btnAdd)
        _btnAdd->setEnabled(player->have_seen == 0);
}

// The id is copied when the question is put, so the answer concerns the player named in it even if
// the row has been given another record by then. The name is escaped because the question is read
// as HTML text.
void FriendShipListItemRenderer::askToRemove() {
    const auto remove = [this, id = player()->user_id] {
        dispatchEventWith("friendShipDelFriendRequest", true, Value::dictionary({{"user_id", id}}));
    };
    CustomAlert::ask(*this, text("friendShip_tuoli", HtmlTranslator::escape(player()->nick_name)), {this, remove});
}

void FriendShipListItemRenderer::talk() {
    // The window that opens takes this one's place, and the row may go with it.
    const std::string name = player()->nick_name;
    // After this call nothing of the row is used any more, only the local copy of the name.
    ModuleManager::openByName("chat", false);
    ModuleEvents::PRIVATE_CHAT.send(name);
}

// Sent without the bubbling flag. FriendShipApplyListWin listens on each row it makes, can drop
// the answer there, and sends a bubbling request of its own.
void FriendShipListItemRenderer::answer(const char* event, int flag) {
    dispatchEventWith(event, Value::dictionary({{"user_id", player()->user_id}, {"proc_flag", flag}}));
}

}
