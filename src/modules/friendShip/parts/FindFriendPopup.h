#pragma once

#include "engine/controls/TextInput.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks for a player's name. Event: "findFriend" with {user_name}. Other features that ask for one derive from it and
/// replace what OK does.
class FindFriendPopup : public Popup {
public:
    FindFriendPopup();

protected:
    void initialize() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;
    /// Empties the field.
    void createTextInput();
    /// What OK does. A special pop-up sends the name elsewhere, and then closes as this one does.
    virtual void onConfirmCreateRoomWinHandler();

    Ref<TextInput> _tpPlayerName;

private:
    Ref<CustomButton> _btnOk;
};

}
