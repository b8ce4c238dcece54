#pragma once

#include "modules/rooms/CommonFindRoomWin.h"
#include "modules/rooms/RoomModel.h"
#include "ui/windows/FullWindow.h"
#include "ui/windows/Window.h"

namespace game {

/// The screen of a feature with rooms: the hall, or the room in which the player is.
///
/// Event: "closeRoom" when the player wants to leave his room. Those of the hall, the room and the pop-ups bubble.
class RoomsView : public ViewOf<FullWindow, RoomModel> {
public:
    /// Before the screen was first seen there is nothing to show; it then begins with what the player has.
    void showHall() { show(_hall); }
    void showRoom() { show(_room); }

protected:
    /// `hasPasswords` where players can lock their rooms.
    explicit RoomsView(bool hasPasswords = false) : _search(make<CommonFindRoomWin>(hasPasswords)) {}
    /// Called once, when the screen is built.
    void addParts(const Ref<Control>& hall, const Ref<Window>& room);
    virtual void show(const Ref<Control>& part);
    /// Asks for the number of a room.
    void openSearch();

    virtual void openChat();

private:
    Ref<Control> _hall;
    Ref<Control> _room;
    const Ref<CommonFindRoomWin> _search;
};

}
