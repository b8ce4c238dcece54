/*
 * Lays the hall and the room over each other at the same spot and shows one of them at a time. The
 * model decides which comes first; later calls of showHall and showRoom switch between them.
 */
#include "modules/rooms/RoomsView.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void RoomsView::addParts(const Ref<Control>& hall, const Ref<Window>& room) {
    const double left = centered(width(), GameConfig::winWidth);
    const double top = centered(height(), GameConfig::winHeight);
    _hall = put(*this, hall, left, top);
    _room = put(*this, Ref<Control>(room), left, top);
    show(model()->room()->isEntered() ? _room : _hall);
    // The window's wish to close is only passed on; the room stays visible until showHall is
    // called.
    room->addEventListener("Close", this, [this] { dispatchEventWith("closeRoom"); });
    // Where the room has its own.
    closeButton()->setPosition(left + GameConfig::winWidth - closeButton()->width() - 8, top + 6);

    const auto chat = putButton(*this, "", {}, {this, &RoomsView::openChat});
    chat->setSkin(getTexture("chat-button-up-skin", "scene"));
    chat->setPosition(left + 28, top + 546);
    chat->setName("chat");
}

void RoomsView::show(const Ref<Control>& part) {
    // Null means that addParts has not run yet, so neither _hall nor _room could be used below.
    if (!part)
        return;
    _hall->setVisible(part == _hall);
    _room->setVisible(part == _room);
}

void RoomsView::openSearch() {
    CustomPopUpManager::addDimmed(_search, this);
}

void RoomsView::openChat() {
    ModuleManager::openByName("chat", false);
}

}
