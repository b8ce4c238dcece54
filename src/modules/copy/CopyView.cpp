#include "modules/copy/CopyView.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// Of the chat's channels, the one to the world.
constexpr int worldTab = 1;

}

CopyRoomWin* CopyView::room() {
    if (!_room)
        _room = make<CopyRoomWin>(*static_cast<CopyModel*>(model()));
    return _room.get();
}

void CopyView::initialize() {
    FullWindow::initialize();
    const double left = centered(width(), 960);
    const double top = centered(height(), 640);
    put(*this, hall, left, top);
    put(*this, Ref<CopyRoomWin>(room()), left, top);
    _room->setVisible(static_cast<CopyModel*>(model())->room()->isEntered());
    hall->setVisible(!_room->isVisible());
    // Where the room has its own.
    closeButton()->setPosition(left + hall->width() - closeButton()->width() - 8, top + 6);

    const auto chat = putButton(*this, "", {}, {this, &CopyView::openChat});
    chat->setSkin(ResourceManager::instance().getTexture("chat-button-up-skin", "scene"));
    chat->setPosition(left + 28, top + 546);
    chat->setName("chat");

    hall->addEventListener("openCreateCopyWin", this, &CopyView::openChoice);
    hall->addEventListener("openFindCopyWin", this, [this] { CustomPopUpManager::addDimmed(_search, this); });
    hall->addEventListener("openFastJoinCopyWin", this, &CopyView::joinQuickly);
    const auto join = [this](const Value& room) { dispatchEventWith("findCopyRoomRequest", room); };
    hall->addEventListener("findRoomRequest", this, join);
    _search->addEventListener("findRoomRequest", this, join);
    _room->addEventListener("changeCopy", this, &CopyView::openChoice);
    _room->addEventListener("Close", this, [this] { dispatchEventWith("closeRoom"); });
    _choice->addEventListener("closeCopyCreateRoomWin", this, &CopyView::closeChoice);
    _choice->addEventListener("openCopyRoomWin", this, [this](std::int32_t copyId) {
        dispatchEventWith("createCopyRoomRequest", Value::dictionary({{"copy_id", copyId}, {"room_pass", ""}}));
    });
}

void CopyView::show(const Control& part) {
    closeChoice();
    hall->setVisible(&part == hall.get());
    room()->setVisible(&part == room());
}

void CopyView::openChoice() {
    CustomPopUpManager::addDimmed(_choice, this);
}

void CopyView::joinQuickly() {
    const Ref<RoomBigJingVO>& known = static_cast<CopyModel*>(model())->hall();
    if (known && known->curActiveNum == CopyHallCanvas::freeRuns)
        return void(CustomAlert::show(ResourceManager::getLanguage("copy_jinrifubencishuyiyongwan")));
    const Value request = Value::dictionary({{"room_pass", ""}, {"is_quick", 1}});
    if (const Ref<CopyData> copy = CopyCreateRoomWin::suitableCopy())
        request.asDictionary()->set("copy_id", copy->id);
    dispatchEventWith("findCopyRoomRequest", request);
}

void CopyView::openChat() {
    Module* const chat = ModuleManager::openByName("chat", false);
    if (chat && room()->isVisible())
        if (auto* const window = dynamic_cast<Window*>(chat->view()))
            window->setTabIndex(worldTab);
}

void CopyView::setLuckyDraw(const Ref<CardRollVO>& roll, std::int32_t roomId) {
    if (isOnStage())
        CustomPopUpManager::addPopUp(drawCardsWin, this);
    else
        CustomPopUpManager::addDimmed(drawCardsWin, LayerManager::window());
    drawCardsWin->setData(roll, roomId);
}

}
