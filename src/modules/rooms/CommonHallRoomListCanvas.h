#pragma once

#include "engine/lists/List.h"
#include "modules/rooms/RoomRecords.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The rooms of a hall, nine to a page.
///
/// Event, bubbling: "findRoomRequest" with {room_id, room_pass} for a tapped room. A room with a password is asked for
/// without one; the server's answer decides.
class CommonHallRoomListCanvas : public Control {
public:
    CommonHallRoomListCanvas() { _noRooms->setVisible(false); }
    void setData(const std::vector<Ref<RoomUnitVO>>& rooms);

protected:
    void initialize() override;

private:
    void onTapped(const Ref<RoomUnitVO>& room);

    const Ref<Collection> _rooms = make<Collection>();
    const Ref<CustomLabel> _noRooms = make<CustomLabel>(CustomLabel::FONT32);
};

}
