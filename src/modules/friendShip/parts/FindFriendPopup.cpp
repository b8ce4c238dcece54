/*
 * Asks for a player's name and hands it on as "findFriend" with {user_name}. The confirm button is
 * enabled only while the field holds text, and the enter key obeys the same state. The field is
 * emptied on every removal, so each opening starts blank.
 */
#include "modules/friendShip/parts/FindFriendPopup.h"

#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/PromptInput.h"

namespace game {

FindFriendPopup::FindFriendPopup() {
    setIsHasCloseButton(false);
    setSize(460, 210);
}

void FindFriendPopup::initialize() {
    Popup::initialize();
    _tpPlayerName = put(*this, make<PromptInput>("friendShip_qingshuru"), 40, 45);
    _tpPlayerName->setName("playerName");
    _tpPlayerName->setSize(width() - 80, 50);
    // The button is created further down; the handler looks it up only when the text changes, so
    // nothing may change the text before then.
    _tpPlayerName->addEventListener("change", this, [this] { _btnOk->setEnabled(!_tpPlayerName->text().empty()); });
    _tpPlayerName->addEventListener("enter", this, [this] {
        if (_btnOk->isEnabled())
            onConfirmCreateRoomWinHandler();
    });
    _btnOk = putButton(*this, CustomButton::BLUE48, text("queding"),
                       {this, &FindFriendPopup::onConfirmCreateRoomWinHandler});
    const Ref<CustomButton> cancel =
        putButton(*this, CustomButton::RED48, text("quxiao"), {this, [this] { removeFromParent(); }});
    placeAnswers(*_btnOk, *cancel, 60, 32, 150);
    createTextInput();
}

void FindFriendPopup::onAddedToStage() {
    Popup::onAddedToStage();
    _tpPlayerName->awaitTyping();
}

void FindFriendPopup::onRemovedFromStage() {
    createTextInput();
    Popup::onRemovedFromStage();
}

void FindFriendPopup::createTextInput() {
    // Disables the button explicitly, so that an empty name cannot be confirmed whether or not
    // setText reports a change.
    _tpPlayerName->setText({});
    _btnOk->setEnabled(false);
}

void FindFriendPopup::onConfirmCreateRoomWinHandler() {
    // Copied before the popup is removed, because onRemovedFromStage empties the field.
    const std::string name = _tpPlayerName->text();
    removeFromParent();
    // The event does not bubble, so it can be sent after the removal, but listeners must sit on
    // the popup itself.
    dispatchEventWith("findFriend", Value::dictionary({{"user_name", name}}));
}

}
