/*
 * Shows the places of a room and one button whose label and request depend on the room's state and
 * on who owns it. A change of the room only invalidates the data, and the label follows at the
 * next draw. The request is chosen at the tap itself, from the state that the room has then.
 */
#include "modules/rooms/CommonRoomWin.h"

#include "core/ResourceManager.h"
#include "modules/rooms/CommonRoomPlayerListCanvas.h"
#include "ui/controls/Parts.h"

namespace game {

CommonRoomWin::CommonRoomWin(Ref<Room> room, const Requests& requests, const char* title)
    : Window(title), _room(std::move(room)), _requests(requests) {
    _room->addEventListener("change", this, [this] { invalidate(Invalid::Data); });
}

void CommonRoomWin::initialize() {
    Window::initialize();
    put(*this, make<CommonRoomPlayerListCanvas>(_room->places()), pictureArea.x,
        pictureArea.y + pictureArea.height + 8);
    _btnAction = putButton(*this, CustomButton::YELLOW80, {}, {this, &CommonRoomWin::onAction});
    _btnAction->setSize(180, 70);
    _btnAction->setPosition(width() - 28 - 180, 546);
    _btnAction->setName("action");
}

void CommonRoomWin::draw() {
    Window::draw();
    if (!isInvalid(Invalid::Data))
        return;
    const RoomSmallJingVO& room = *_room->data();
    _btnAction->setLabel(text(room.state ? "quxiao" : room.isOwner ? "kaizhan" : "zhunbei"));
}

const char* CommonRoomWin::action() const {
    const RoomSmallJingVO& room = *_room->data();
    if (room.isOwner)
        return room.state ? _requests.cancelStart : _requests.start;
    return room.state ? _requests.cancelReady : _requests.ready;
}

void CommonRoomWin::onAction() {
    // A null request means that there is nothing to ask for, as for an owner who has started and
    // cannot cancel; the tap then has no effect.
    if (const char* const event = action())
        dispatchEventWith(event, true);
}

}
