#pragma once

#include "platform/PushKit.h"

namespace game {

/// A desktop gets no messages.
class DesktopPush : public PushKit {
public:
    void subscribe(Callback<const std::string&>) override { log("Push: subscribe"); }
};

}
