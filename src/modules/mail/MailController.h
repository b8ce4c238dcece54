#pragma once

#include "core/Controller.h"
#include "modules/mail/MailModel.h"
#include "modules/mail/MailView.h"

namespace game {

/// Looks for post at the start, and asks for the letters whenever the player comes to read them.
class MailController : public ControllerOf<MailView, MailModel> {
protected:
    void initialize() override;
};

}
