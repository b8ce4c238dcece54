#pragma once

#include "core/Module.h"
#include "modules/loginRaward/LoginRawardController.h"

namespace game {

/// The rewards of the first seven days on which the player comes.
class LoginRawardModule : public ModuleOf<LoginRawardModel, LoginRawardView, LoginRawardController> {
public:
    static constexpr const char* NAME = "loginRaward";
};

}
