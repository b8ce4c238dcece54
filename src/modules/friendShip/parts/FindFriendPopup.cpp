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
    _tpPlayerName->addEventListener("change", this, [this] { _btnOk->setEnabled(!_tpPlayerName->text().empty()); });
    _tpPlayerName->addEventListener("enter", this, [this] {
        if (_btnOk->isEnabled())
            onConfirmCreateRoomWinHandler();
    });
    _btnOk = addButton(CustomButton::BLUE48, "queding", 60, {this, [this] { onConfirmCreateRoomWinHandler(); }});
    addButton(CustomButton::RED48, "quxiao", width() - 60 - 150, {this, [this] { removeFromParent(); }});
    createTextInput();
}

Ref<CustomButton> FindFriendPopup::addButton(const char* style, const char* labelKey, double x, Callback<> onTap) {
    auto button = putButton(*this, style, text(labelKey), std::move(onTap));
    button->setWidth(150);
    button->setPosition(x, 130);
    return button;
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
    _tpPlayerName->setText({});
    _btnOk->setEnabled(false);
}

void FindFriendPopup::onConfirmCreateRoomWinHandler() {
    const std::string name = _tpPlayerName->text();
    removeFromParent();
    dispatchEventWith("findFriend", Value::dictionary({{"user_name", name}}));
}

}
