#pragma once

#include "core/Module.h"
#include "modules/explore/ExploreController.h"

namespace game {

/// The hunt for treasures, with boxes for those who hunt a lot.
class ExploreModule : public ModuleOf<ExploreModel, ExploreView, ExploreController> {
public:
    static constexpr const char* NAME = "Explore";
};

}
