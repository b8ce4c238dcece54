#pragma once

#include "core/Module.h"
#include "modules/onlineActivity/OnlineActivityController.h"

namespace game {

/// The race for sapphires, and the notice that tells when the next one begins.
class OnlineActivityModule : public ModuleOf<OnlineActivityModel, OnlineActivityView, OnlineActivityController> {
public:
    static constexpr const char* NAME = "onlineActivity";
};

}
