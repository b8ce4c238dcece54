#pragma once

#include "ui/windows/SmallWindow.h"

namespace game {

/// What the first posts earn, and the button to post an invitation.
class FacebookShareView : public SmallWindow {
protected:
    void initialize() override;
};

}
