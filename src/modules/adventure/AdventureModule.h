#pragma once

#include "core/Module.h"
#include "modules/adventure/AdventureController.h"

namespace game {

/// A small window that gathers the features beside the main road.
class AdventureModule : public ModuleOf<AdventureModel, AdventureView, AdventureController> {
public:
    static constexpr const char* NAME = "adventure";
};

}
