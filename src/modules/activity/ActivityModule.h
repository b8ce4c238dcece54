#pragma once

#include "core/Module.h"
#include "modules/activity/ActivityController.h"

namespace game {

/// The page of every event that has no feature of its own, and of the exchange codes.
class ActivityModule : public ModuleOf<ActivityModel, ActivityView, ActivityController> {
public:
    static constexpr const char* NAME = "activity";
};

}
