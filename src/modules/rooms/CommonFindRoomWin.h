#pragma once

#include "modules/rooms/RoomPassword.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks for the number of a room, and for its password where rooms can have one. Each time it opens empty.
///
/// Event, bubbling: "findRoomRequest" with {room_id, room_pass, is_quick}.
class CommonFindRoomWin : public Popup {
public:
    explicit CommonFindRoomWin(bool hasPasswords);

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    void onConfirm();

    const bool _hasPasswords;
    Ref<TextInput> _number;
    const Ref<RoomPassword> _password = make<RoomPassword>();
};

}
