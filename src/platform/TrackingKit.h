#pragma once

#include "core/Engine.h"

namespace game {

/// The two services that tell the publisher where players come from and what they spend.
class TrackingKit : public RefCounted {
public:
    /// For the first service, by the tokens that it has issued.
    virtual void event(const std::string& token) = 0;
    virtual void revenue(const std::string& token, int cents) = 0;
    /// For the second service.
    virtual void registration() = 0;
    virtual void purchase(double amount, const std::string& currency) = 0;
};

}
