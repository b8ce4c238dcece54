#pragma once

#include "core/Controller.h"
#include "modules/friendShip/FriendShipModel.h"
#include "modules/friendShip/FriendShipView.h"

namespace game {

/// Asks for the lists at the start, and whenever the player comes to look at them.
class FriendShipController : public ControllerOf<FriendShipView, FriendShipModel> {
protected:
    void initialize() override;
};

}
