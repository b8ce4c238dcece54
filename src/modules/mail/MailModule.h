#pragma once

#include "core/Module.h"
#include "modules/mail/MailController.h"

namespace game {

/// The player's mailbox. It looks for post when it is created, so that the city can tell of it at once.
class MailModule : public ModuleOf<MailModel, MailView, MailController> {
public:
    static constexpr const char* NAME = "mail";
};

}
