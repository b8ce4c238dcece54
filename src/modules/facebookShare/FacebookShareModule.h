#pragma once

#include "core/Module.h"
#include "modules/facebookShare/FacebookShareView.h"

namespace game {

/// Invites the player's friends by a post. It has nothing to ask of the game server.
class FacebookShareModule : public ModuleOf<void, FacebookShareView> {
public:
    static constexpr const char* NAME = "facebookShare";
};

}
