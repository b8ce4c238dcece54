#pragma once

#include "platform/SocialKit.h"

namespace game {

/// Stands in for a social network: the player is asked, and nothing leaves the device.
class DesktopSocial : public SocialKit {
public:
    bool isLoggedIn() override { return _isLoggedIn; }
    void logIn(const std::vector<std::string>& permissions, Callback<bool> onDone) override;
    void post(const Value& parameters, Callback<Outcome> onDone) override;

    /// For tests: the network refuses everything meanwhile.
    void setBroken(bool isBroken) { _isBroken = isBroken; }

private:
    bool _isLoggedIn = false;
    bool _isBroken = false;
};

}
