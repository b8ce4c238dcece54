#pragma once

#include "ui/windows/Window.h"

namespace game {

/// What the first posts earn, and the button to post an invitation.
class FacebookShareView : public Window {
protected:
    void initialize() override;
};

}
