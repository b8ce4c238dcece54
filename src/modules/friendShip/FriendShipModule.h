#pragma once

#include "core/Module.h"
#include "modules/friendShip/FriendShipController.h"

namespace game {

/// The player's friends, those who want to be, and those who might. It asks for them when it is created, so that the
/// city can tell of applicants at once.
///
/// For other features: "friendShipAddRequest" with {user_name} on the view asks that player for friendship.
class FriendShipModule : public ModuleOf<FriendShipModel, FriendShipView, FriendShipController> {
public:
    static constexpr const char* NAME = "friendShip";
};

}
