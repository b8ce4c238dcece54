#pragma once

#include "core/Engine.h"

namespace game {

/// The social network of the device: the player's login there, and the feed.
class SocialKit : public RefCounted {
public:
    enum class Outcome { Posted, Cancelled, Failed };

    virtual bool isLoggedIn() = 0;
    /// Hears whether the player is logged in now.
    virtual void logIn(const std::vector<std::string>& permissions, Callback<bool> onDone) = 0;
    /// Lets the player post {name, caption, description, link, picture}.
    virtual void post(const Value& parameters, Callback<Outcome> onDone) = 0;
};

}
