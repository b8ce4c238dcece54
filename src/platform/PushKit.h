#pragma once

#include "core/Engine.h"

namespace game {

/// The system's messages to a player who is not in the game.
class PushKit : public RefCounted {
public:
    /// Asks the player's leave. The handler hears the address of this device, each time that it changes; never where
    /// there are no such messages.
    virtual void subscribe(Callback<const std::string&> onToken) = 0;
};

}
