#pragma once

#include "engine/controls/ToggleGroup.h"
#include "modules/rooms/RoomPassword.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks what kind of room the player wants, to make one or to be let into any that is like it. One against one is
/// always a new room.
///
/// Events, bubbling: "createArenaRoomRequest" with {room_name, room_pass, mode, match}; "findRoomRequest" with the same
/// and {is_quick}.
class ArenaEnterRoomWin : public Popup {
public:
    enum class Type { Create, Fast };

    ArenaEnterRoomWin();
    /// Everything is chosen anew.
    void setData(Type type);

protected:
    void initialize() override;

private:
    void addChoices(double y, const char* key, ToggleGroup& group, const std::vector<std::string>& choices);
    void onConfirm();

    Type _type = Type::Create;
    const Ref<RoomPassword> _password = make<RoomPassword>();
    /// All below the password, which only a new room has.
    const Ref<Container> _choices = make<Container>();
    const Ref<ToggleGroup> _modes = make<ToggleGroup>();
    const Ref<ToggleGroup> _sizes = make<ToggleGroup>();
};

}
