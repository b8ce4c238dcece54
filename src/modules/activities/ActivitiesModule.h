#pragma once

#include "core/Module.h"
#include "modules/activities/ActivitiesController.h"

namespace game {

/// One window for everything that is going on, with a tab for each event.
class ActivitiesModule : public ModuleOf<ActivitiesModel, ActivitiesView, ActivitiesController> {
public:
    static constexpr const char* NAME = "activities";
};

}
