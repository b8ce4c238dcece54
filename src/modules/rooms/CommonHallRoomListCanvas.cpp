/*
 * Shows the rooms in a paged grid with a page indicator, and a notice when there are none. setData
 * works before as well as after initialize, because the collection and the notice exist from
 * construction on and initialize only attaches them. A tap on a cell becomes a bubbling request
 * for that room.
 */
#include "modules/rooms/CommonHallRoomListCanvas.h"

#include "engine/lists/ListPageIndicator.h"
#include "engine/lists/TiledLayout.h"
#include "modules/rooms/CommonHallRoomItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void CommonHallRoomListCanvas::initialize() {
    constexpr double gap = 9;
    // A gap is counted for every cell, the last included: a page is 3 * (290 + 9) = 897 wide and 3
    // * (138 + 9) = 441 high.
    constexpr double pageWidth = 3 * (CommonHallRoomItemRenderer::WIDTH + gap);
    constexpr double pageHeight = 3 * (CommonHallRoomItemRenderer::HEIGHT + gap);
    const auto list = putList<CommonHallRoomItemRenderer>(
        *this, make<TiledRowsLayout>(gap, Align::Start, Paging::Horizontal), {0, 0, pageWidth, pageHeight});
    list->setSnapToPages(true);
    list->setScrollBarDisplay(ScrollBarDisplay::None);
    list->setDataProvider(_rooms);
    list->addEventListener("itemTapped", this, &CommonHallRoomListCanvas::onTapped);
    setSize(pageWidth, pageHeight + 24);

    const auto indicator = put(*this, make<ListPageIndicator>(list), 0, pageHeight - 8);
    indicator->setWidth(pageWidth);

    put(*this, _noRooms, 0, pageHeight / 2 - 26);
    _noRooms->setText(text("copy_hallDesc"));
    centerAcross(*_noRooms, pageWidth);
}

void CommonHallRoomListCanvas::setData(const std::vector<Ref<RoomUnitVO>>& rooms) {
    _rooms->setItems(rooms);
    _noRooms->setVisible(rooms.empty());
}

void CommonHallRoomListCanvas::onTapped(const Ref<RoomUnitVO>& room) {
    dispatchEventWith("findRoomRequest", true, Value::dictionary({{"room_id", room->id}, {"room_pass", ""}}));
}

}
