/*
 * Connects the chat's view and model with the events of other modules. Lines typed in the view and
 * lines that other modules want said take the same way into the model. Changes in the model come
 * back as events that scroll the view or turn it to the private tab.
 */
#include "modules/chat/ChatController.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "data/ModuleEvents.h"

namespace game {

void ChatController::initialize() {
    const auto say = [this](Event&, const Value& line) {
        model()->talking(line["msg"].toText(), line["channelID"].toInt());
    };
    view()->addEventListener("talking", this, say);
    owner()->addEventListener(ModuleEvents::SAY, this, say);
    view()->addEventListener("BeFriend", this, [](Event&, const Value& name) {
        // The request goes out from the friends module's own view; without that module the tap has
        // no effect.
        if (Module* const friends = ModuleManager::registerModule("friendShip"))
            friends->view()->dispatchEventWith("friendShipAddRequest", true, Value::dictionary({{"user_name", name}}));
    });

    model()->addEventListener("updateChatText", view(), &ChatView::showNewest);
    model()->addEventListener("UpdateRoomID", view(), &ChatView::showNewest);
    model()->addEventListener("UpdatePrivateChatName", view(), &ChatView::turnToPrivateChat);

    owner()->addEventListener(ModuleEvents::OPEN_CHAT, this, &ChatController::open);
    owner()->addEventListener(ModuleEvents::PRIVATE_CHAT, this,
                              [this](Event&, const Value& name) { model()->setPrivateChatName(name.toText()); });
    owner()->addEventListener(ModuleEvents::ROOM_CHAT, this,
                              [this](Event&, const Value& room) { model()->setRoomID(room.toText()); });
}

// Opening a window that is already shown closes it, so the view is released as a window before it
// becomes a pop-up.
void ChatController::open() {
    // As a window it may lie unseen beneath a battle, from where its strip has called it.
    if (ModuleManager::showingWindow() == view())
        ModuleManager::openByView(view());
    CustomPopUpManager::addDimmed(view(), LayerManager::chat());
}

}
