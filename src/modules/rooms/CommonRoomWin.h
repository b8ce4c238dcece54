#pragma once

#include "modules/rooms/Room.h"
#include "ui/windows/Window.h"

namespace game {

/// The window of the room in which the player waits: the two places, and the button with which he gets ready or
/// starts. A feature puts what it has to tell around them and draws it whenever `Invalid::Data` says so, since the
/// window follows the room by itself.
///
/// Events: "Close"; what the button asks for, bubbling. The places bubble theirs.
class CommonRoomWin : public Window {
protected:
    /// What the button asks for. Where there is nothing to cancel, the owner who has started can only wait.
    struct Requests {
        const char* start;
        const char* cancelStart;
        const char* ready;
        const char* cancelReady;
    };
    /// Where the feature's picture lies.
    static constexpr Rectangle pictureArea{28, 70, 450, 226};
    /// The space beside the picture and the places.
    static constexpr Rectangle sideArea{490, 70, 442, 439};

    CommonRoomWin(Ref<Room> room, const Requests& requests, const char* title = "");

    void initialize() override;
    void draw() override;

    const Ref<Room> _room;
    Ref<CustomButton> _btnAction;

private:
    const char* action() const;
    void onAction();

    const Requests _requests;
};

}
