#pragma once

#include "engine/controls/CheckBox.h"
#include "engine/controls/TextInput.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks for the number of a room, and for its password where rooms have one. Each time it opens empty.
///
/// Event: "findRoomRequest" with {room_id, room_pass, is_quick}.
class CommonFindRoomWin : public Popup {
public:
    CommonFindRoomWin();

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    void addPassword();
    void onConfirm();

    Ref<TextInput> _number;
    Ref<CheckBox> _hasPassword;
    Ref<TextInput> _password;
};

}
