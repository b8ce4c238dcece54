#pragma once

#include "platform/SocialKit.h"

namespace game {

/// Posts to the player's feed, and asks the game server for the reward that a post may earn.
class Sharing : public RefCounted {
public:
    /// {name, caption, description, link, picture}. The player logs in to the network first where that is needed.
    void share(const Value& parameters);
    /// Asks whether a success is to be posted: the post with this id, with the places of its text filled.
    void offer(const std::string& question, const std::string& post, const std::vector<Value>& values);
    /// Posts that the player's friends should play, too.
    void invite();

private:
    void post();
    void onPosted(SocialKit::Outcome outcome);

    /// What will be posted when the player has logged in.
    Value _pending;
};

}
