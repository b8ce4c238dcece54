#pragma once

#include "platform/SocialKit.h"

namespace game {

/// Posts to the player's feed, and asks the game server for the reward that a post may earn.
class Sharing : public RefCounted {
public:
    /// {name, caption, description, link, picture}. The player logs in to the network first where that is needed.
    void share(const Value& parameters);

private:
    void post();
    void onPosted(SocialKit::Outcome outcome);

    /// What will be posted when the player has logged in.
    Value _pending;
};

}
