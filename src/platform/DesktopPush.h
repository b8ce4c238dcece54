#pragma once

#include "platform/PushKit.h"

namespace game {

/// A desktop gets no messages.
class DesktopPush : public PushKit {
public:
    void subscribe(Callback<const std::string&> onToken) override {
        log("Push: subscribe");
        if (!_token.empty())
            onToken(_token);
    }

    /// For tests: the address that this device has from now on.
    void setToken(std::string token) { _token = std::move(token); }

private:
    std::string _token;
};

}
