/*
 * Connects the hall, the room and the choice of a dungeon: their events open or close the choice,
 * or leave this view as requests. One choice window serves both the hall and the room, and
 * "createCopyRoomRequest" goes out in either case. The draw after a victory can be shown even when
 * this view is not on the stage.
 */
#include "modules/copy/CopyView.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void CopyView::initialize() {
    RoomsView::initialize();
    const auto room = make<CopyRoomWin>(*model());
    addParts(hall, room);

    hall->addEventListener("openCreateCopyWin", this, &CopyView::openChoice);
    hall->addEventListener("openFindCopyWin", this, &CopyView::openSearch);
    hall->addEventListener("openFastJoinCopyWin", this, &CopyView::joinQuickly);
    room->addEventListener("changeCopy", this, &CopyView::openChoice);
    _choice->addEventListener("closeCopyCreateRoomWin", this, &CopyView::closeChoice);
    _choice->addEventListener("openCopyRoomWin", this, [this](std::int32_t copyId) {
        dispatchEventWith("createCopyRoomRequest", Value::dictionary({{"copy_id", copyId}, {"room_pass", ""}}));
    });
}

void CopyView::show(const Ref<Control>& part) {
    // Otherwise the choice could stay open over a part it was not opened from.
    closeChoice();
    RoomsView::show(part);
}

void CopyView::openChat() {
    RoomsView::openChat();
    constexpr int worldTab = 1;
    // The cast gives null if there is no chat or it is not a Window; then no tab is chosen.
    auto* const chat = dynamic_cast<Window*>(ModuleManager::getViewByName("chat"));
    if (chat && model()->room()->isEntered())
        chat->setTabIndex(worldTab);
}

void CopyView::openChoice() {
    CustomPopUpManager::addDimmed(_choice, this);
}

void CopyView::joinQuickly() {
    // Before the hall's data has come there is no count to check, and the request goes out
    // regardless.
    const Ref<RoomBigJingVO>& known = model()->hall();
    if (known && known->curActiveNum == CopyHallCanvas::freeRuns)
        return void(CustomAlert::show(text("copy_jinrifubencishuyiyongwan")));
    const Value request = Value::dictionary({{"room_pass", ""}, {"is_quick", 1}});
    // If no dungeon suits the player's level, the request goes out without a copy_id.
    if (const Ref<CopyData> copy = CopyCreateRoomWin::suitableCopy())
        request.asDictionary()->set("copy_id", copy->id);
    dispatchEventWith("findRoomRequest", request);
}

void CopyView::setLuckyDraw(const Ref<CardRollVO>& roll, std::int32_t roomId) {
    // Its time runs, so nothing may lie over it: not the chat either, which the player may have opened while he waited.
    CustomPopUpManager::removePopUpsOf(LayerManager::chat());
    if (isOnStage()) {
        if (View* const window = ModuleManager::showingWindow())
            ModuleManager::openByView(window);
        CustomPopUpManager::addPopUp(drawCardsWin, this);
    } else {
        // Off the stage this view cannot carry the pop-up, so the window layer does.
        CustomPopUpManager::addDimmed(drawCardsWin, LayerManager::window());
    }
    drawCardsWin->setData(roll, roomId);
}

}
