#pragma once

#include "core/Module.h"
#include "modules/levyActivity/LevyActivityController.h"

namespace game {

/// The race of those who mine silver.
class LevyActivityModule : public ModuleOf<LevyActivityModel, LevyActivityView, LevyActivityController> {
public:
    static constexpr const char* NAME = "levyActivity";
};

}
