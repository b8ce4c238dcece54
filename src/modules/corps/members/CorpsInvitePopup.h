#pragma once

#include "modules/friendShip/parts/FindFriendPopup.h"

namespace game {

/// Asks whom to invite into the guild. Event: "inviteUserRequest" with {nickname}; it bubbles.
class CorpsInvitePopup : public FindFriendPopup {
protected:
    void onConfirmCreateRoomWinHandler() override {
        dispatchEventWith("inviteUserRequest", true, Value::dictionary({{"nickname", _tpPlayerName->text()}}));
        removeFromParent();
    }
};

}
